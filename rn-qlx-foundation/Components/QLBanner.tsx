import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors, Fonts, Images, useTheme } from './FoundationTheme';
import { Icon, type IconProps } from './Icon';
import { IconButton } from './IconButton';
import { labels } from './labels';
import { QLButton } from './QLButton';
import { QLText } from './QLText';

/** `close` hides the banner. */
type BannerButtonHandler = (close: () => void, event: GestureResponderEvent) => void;

interface Props {
  /** Gradient from left to right. */
  backgroundColors?: [string, string, ...string[]];
  title: string;
  description: string;
  primaryButtonTitle: string;
  onPrimaryButtonPress?: BannerButtonHandler;
  withSecondaryButton?: boolean;
  secondaryButtonTitle?: string;
  onSecondaryButtonPress?: BannerButtonHandler;
  leftIconType?: IconProps['type'];
  leftIcon?: IconProps['name'];
  leftIconSize?: number;
  closeIconSize?: number;
  setIsPageBannerVisible?: (isVisible: boolean) => void;
  containerViewStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  primaryButtonViewStyle?: StyleProp<ViewStyle>;
  textPrimaryButtonStyle?: StyleProp<TextStyle>;
}

/** Once closed, it stays hidden until it is mounted again. */
export function QLBanner({
  backgroundColors = [Colors.darkRedTwo, Colors.qlRed, Colors.red],
  title,
  description,
  primaryButtonTitle,
  onPrimaryButtonPress,
  withSecondaryButton = false,
  secondaryButtonTitle = '',
  onSecondaryButtonPress,
  leftIconType,
  leftIcon,
  leftIconSize,
  closeIconSize = 20,
  setIsPageBannerVisible,
  containerViewStyle,
  titleStyle,
  descriptionStyle,
  primaryButtonViewStyle,
  textPrimaryButtonStyle,
}: Props) {
  const color = useTheme().colors.text.secondary;
  const [isVisible, setVisible] = useState(true);
  const close = () => {
    setVisible(false);
    setIsPageBannerVisible?.(false);
  };

  if (!isVisible) return null;
  return (
    <LinearGradient
      colors={backgroundColors}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={[styles.banner, containerViewStyle]}
    >
      <View style={styles.titleRow}>
        {leftIcon !== undefined && <Icon type={leftIconType} name={leftIcon} size={leftIconSize} />}
        <QLText i18nKey={title} style={[styles.title, { color }, titleStyle]} />
        <IconButton label={labels.close} image={Images.ic_small_close_white} size={closeIconSize} onPress={close} />
      </View>
      <QLText i18nKey={description} style={[styles.description, { color }, descriptionStyle]} />
      <View style={styles.buttons}>
        <QLButton
          type="quinary"
          title={primaryButtonTitle}
          onPress={(event) => onPrimaryButtonPress?.(close, event)}
          style={[styles.button, withSecondaryButton && styles.first, primaryButtonViewStyle]}
          textStyle={[styles.buttonText, textPrimaryButtonStyle]}
        />
        {withSecondaryButton && (
          <QLButton
            type="quinary"
            title={secondaryButtonTitle}
            onPress={(event) => onSecondaryButtonPress?.(close, event)}
            style={styles.button}
            textStyle={styles.buttonText}
          />
        )}
      </View>
    </LinearGradient>
  );
}

const isIOS = Platform.OS === 'ios';
const fontSize = isIOS ? 16.6 : 16;

const styles = StyleSheet.create({
  banner: { marginTop: 16.7, marginHorizontal: 16, padding: 17, borderRadius: 6.2 },
  titleRow: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { flex: 1, marginBottom: 8.3, ...Fonts.type.bold, fontSize, lineHeight: 22.9 },
  description: { marginBottom: 16.6, fontSize: isIOS ? 14.6 : 14, lineHeight: 18.7 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  button: { minHeight: 32, paddingHorizontal: 17 },
  first: { marginRight: 16.6 },
  buttonText: { ...Fonts.type.bold, fontSize },
});
