// Used only by the operator's other apps.
import { Image, type ImageProps } from 'expo-image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isIPhoneDeviceWithNotch } from '../device';
import { Colors, Fonts, Images, Metrics } from '../FoundationTheme';
import type { ImageSource } from '../Icon';
import { IconButton } from '../IconButton';
import { labels } from '../labels';
import { type ButtonType, QLButton } from '../QLButton';
import { QLText } from '../QLText';
import { useBottomInset } from '../useBottomInset';
import { useFirstRowTop } from '../useFirstRowTop';
import { Background } from './Background';
import { type OverlayType, OverlayTypes } from './OverlayTypes';

export interface OverlayProps {
  title: string;
  description: string;
  image: ImageSource;
  buttonTitle: string;
  onClosePress: () => void;
  onButtonPress: () => void;
  closeIcon?: ImageSource;
  /** Replaces the background colours. */
  backgroundImage?: ImageSource;
  backgroundColors?: string | [string, string, ...string[]];
  containerStyle?: StyleProp<ViewStyle>;
  containerProps?: object;
  imageProps?: ImageProps;
  buttonDisabled?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  buttonType?: ButtonType;
}

/** Background and close button of an overlay. `children` arranges the image, the texts and the button. */
function Sheet({
  props,
  colors,
  closeIcon,
  buttonType,
  texts,
  button,
  children,
}: {
  props: OverlayProps;
  colors: NonNullable<OverlayProps['backgroundColors']>;
  closeIcon?: ImageSource;
  buttonType?: ButtonType;
  texts: { title: TextStyle; description: TextStyle };
  button?: ViewStyle;
  children: (parts: { image: ReactNode; words: ReactNode; action: ReactNode }) => ReactNode;
}) {
  const { title, description, image, imageProps, containerProps, containerStyle } = props;
  return (
    <Background
      {...containerProps}
      image={props.backgroundImage}
      colors={props.backgroundColors ?? colors}
      style={[styles.fill, { paddingBottom: useBottomInset() }, containerStyle]}
    >
      <OverlayCloseButton icon={props.closeIcon ?? closeIcon} onPress={props.onClosePress} />
      {children({
        image: <Image contentFit="contain" style={styles.image} {...imageProps} source={image} />,
        words: (
          <>
            <QLText i18nKey={title} accessibilityRole="header" style={[styles.title, texts.title]} />
            <QLText i18nKey={description} style={[styles.description, texts.description]} />
          </>
        ),
        action: (
          <QLButton
            title={props.buttonTitle}
            onPress={props.onButtonPress}
            disabled={props.buttonDisabled}
            type={props.buttonType ?? buttonType}
            style={[button, props.buttonStyle]}
            textStyle={props.buttonTextStyle}
          />
        ),
      })}
    </Background>
  );
}

const dark = {
  title: { color: Colors.blackTwo },
  description: { textAlign: 'center', color: Colors.blackTwo },
} as const;
const white = { title: { color: Colors.white }, description: { color: Colors.white } };

export const CardOverlay = (props: OverlayProps) => (
  <Sheet props={props} colors={Colors.transparent} texts={dark}>
    {({ image, words, action }) => (
      <>
        <View style={styles.fill} />
        <View style={styles.card}>
          <View style={styles.centred}>{image}</View>
          <View style={styles.words}>{words}</View>
          {action}
        </View>
      </>
    )}
  </Sheet>
);

export const CenteredOverlay = (props: OverlayProps) => (
  <Sheet props={props} colors={[Colors.offWhite, Colors.white]} texts={dark} button={buttonStyle}>
    {({ image, words, action }) => (
      <>
        <View style={[styles.fill, styles.imageBox]}>{image}</View>
        <View style={styles.fill}>
          <View style={[styles.words, { marginHorizontal: 40 }]}>{words}</View>
          {action}
        </View>
      </>
    )}
  </Sheet>
);

export const TopOverlay = (props: OverlayProps) => (
  <Sheet
    props={props}
    colors={Colors.qlRed}
    closeIcon={Images.ic_close_white}
    buttonType="secondary"
    texts={white}
    button={buttonStyle}
  >
    {({ image, words, action }) => (
      <>
        <View style={[styles.fill, styles.topWords]}>{words}</View>
        <View style={styles.corner}>{image}</View>
        {action}
      </>
    )}
  </Sheet>
);

export function getProperOverlayType(type?: OverlayType) {
  if (type === OverlayTypes.Card) return CardOverlay;
  return type === OverlayTypes.Top ? TopOverlay : CenteredOverlay;
}

interface CloseProps {
  icon?: ImageSource;
  onPress: () => void;
}

export const OverlayCloseButton = ({ icon = Images.ic_close, ...rest }: CloseProps) => (
  <IconButton label={labels.close} image={icon} {...rest} style={[styles.close, { top: useFirstRowTop() - 5 }]} />
);

const bottom = isIPhoneDeviceWithNotch() ? 45 : 32;
const image = Math.min(160, 0.19 * Metrics.screenHeight);
const buttonStyle = { marginHorizontal: 16, marginBottom: bottom };

const styles = StyleSheet.create({
  fill: { flex: 1 },
  close: { position: 'absolute', zIndex: 1, right: 15 },
  image: { width: image, height: image },
  title: { ...Fonts.type.bold, marginBottom: 8, fontSize: 28 },
  description: { fontSize: 16, lineHeight: 22 },
  words: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  centred: { alignItems: 'center' },
  card: {
    flex: 1,
    marginHorizontal: 15,
    marginBottom: bottom,
    padding: 15,
    borderRadius: 6,
    backgroundColor: Colors.whiteRGBA(0.7),
  },
  imageBox: { alignItems: 'center', justifyContent: 'flex-end' },
  topWords: { paddingTop: 100, marginHorizontal: 15, alignItems: 'flex-start' },
  corner: { position: 'absolute', right: 0, bottom: 0 },
});
