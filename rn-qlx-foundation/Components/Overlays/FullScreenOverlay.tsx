// Used only by the operator's other apps.
import { ImageBackground, type ImageBackgroundProps } from 'expo-image';
import { type ReactNode, use, useEffect, useRef, useState } from 'react';
import { Animated, I18nManager, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { getThemeImages, type ThemeOverrides, useTheme, type Variant } from '../FoundationTheme';
import { Icon, type ImageSource } from '../Icon';
import { IconButton } from '../IconButton';
import { labels } from '../labels';
import { timing } from '../motion';

interface Props extends Omit<ImageBackgroundProps, 'style' | 'source'> {
  type?: Variant;
  children?: ReactNode;
  showHeader?: boolean;
  onClose?: () => void;
  /** Whether the overlay fades briefly when `type` changes its background image. */
  isAnimated?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Replaces the background image of `type`. */
  source?: ImageSource;
  theme?: ThemeOverrides;
}

const AnimatedBackground = Animated.createAnimatedComponent(ImageBackground);

export function FullScreenOverlay({
  type = 'primary',
  children,
  showHeader = false,
  onClose,
  isAnimated = false,
  style = { flex: 1 },
  source,
  theme: themeOverrides,
  ...rest
}: Props) {
  const images = getThemeImages(useTheme(themeOverrides).name).TImages;
  const background = source ?? images.background[type];
  const [shownBackground, setShownBackground] = useState(background);
  const [opacity] = useState(() => new Animated.Value(1));
  const previousType = useRef<Variant>('primary');

  useEffect(() => {
    const hasTypeChanged = previousType.current !== type;
    previousType.current = type;
    if (!hasTypeChanged || !isAnimated) {
      opacity.setValue(1);
      return setShownBackground(background);
    }
    const fadeTo = (toValue: number) => timing(opacity, { toValue, duration: 100, useNativeDriver: false }).start();
    fadeTo(0.7);
    const timer = setTimeout(() => {
      setShownBackground(background);
      fadeTo(1);
    }, 200);
    return () => clearTimeout(timer);
  }, [type, background, isAnimated, opacity]);

  return (
    <AnimatedBackground
      {...rest}
      source={isAnimated ? shownBackground : background}
      style={[style as ViewStyle, { opacity }]}
    >
      {showHeader && (
        <FullScreenOverlayHeader
          type={type === 'secondary' ? 'secondary' : 'primary'}
          images={images}
          onClose={onClose}
        />
      )}
      {children}
    </AnimatedBackground>
  );
}

interface HeaderProps {
  type: 'primary' | 'secondary';
  images: ReturnType<typeof getThemeImages>['TImages'];
  onClose?: () => void;
}

function FullScreenOverlayHeader({ type, images, onClose }: HeaderProps) {
  const statusBar = use(SafeAreaInsetsContext)?.top ?? 0;
  return (
    <View testID="headerView" style={[styles.header, { marginTop: Platform.OS === 'ios' ? statusBar + 20 : 50 }]}>
      <Icon name={images.QLLogo[type]} size={36} testID="qlLogo" />
      <IconButton
        label={labels.close}
        image={images.ic_close[type]}
        onPress={onClose}
        style={{ padding: 7 }}
        testID="EIOcloseButton"
      />
    </View>
  );
}

const [start, end] = I18nManager.isRTL ? (['Right', 'Left'] as const) : (['Left', 'Right'] as const);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    [`margin${start}`]: 20,
    [`margin${end}`]: 13,
  },
});
