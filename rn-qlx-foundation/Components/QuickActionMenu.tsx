import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  Platform,
  ScrollView,
  StatusBar,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors, Fonts, getThemeImages, type ThemeOverrides, useTheme } from './FoundationTheme';
import { getSheetLayout } from './getSheetLayout';
import type { IconProps, ImageSource } from './Icon';
import { IconButton } from './IconButton';
import { Layer } from './Layer';
import { labels } from './labels';
import { QLText } from './QLText';
import { useKeyboardMetrics } from './useBottomInset';

interface Handle {
  initScrollView: () => void;
  toggleModal: () => void;
  closeModal: () => void;
}

interface Props {
  isVisible: boolean;
  /** Called for the back key. Also the default for `closeModal`. */
  toggleModal: () => void;
  closeModal?: () => void;
  children: ReactNode;
  title?: string;
  type?: 'primary' | 'secondary';
  customGradientBackgroundColors?: [string, string, ...string[]];
  withCloseButton?: boolean;
  isBackButton?: boolean;
  backButtonIcon?: ImageSource;
  onBackButtonPress?: () => void;
  quickActionMenuCloseIconTestID?: string;
  TitleAccessibilityLabel?: string;
  closeIconAccessibilityLabel?: string;
  mainViewAccessibilityLabel?: string;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  closeBtnStyle?: IconProps['style'];
  contentContainerStyle?: StyleProp<ViewStyle>;
  allowFontScaling?: boolean;
  onModalWillShow?: () => void;
  onModalWillHide?: () => void;
  onModalShow?: () => void;
  onModalHide?: () => void;
  theme?: ThemeOverrides;
  ref?: Ref<Handle>;
}

/** Bottom sheet that is as high as its content. */
export function QuickActionMenu({
  isVisible,
  toggleModal,
  closeModal = toggleModal,
  children,
  title,
  type = 'primary',
  customGradientBackgroundColors,
  withCloseButton = true,
  isBackButton = false,
  backButtonIcon,
  onBackButtonPress,
  quickActionMenuCloseIconTestID = 'quickActionMenuCloseIcon',
  TitleAccessibilityLabel,
  closeIconAccessibilityLabel,
  mainViewAccessibilityLabel,
  testID,
  containerStyle,
  headerStyle,
  titleStyle,
  closeBtnStyle,
  contentContainerStyle,
  allowFontScaling,
  onModalWillShow,
  onModalWillHide,
  onModalShow,
  onModalHide,
  theme: themeOverrides,
  ref,
}: Props) {
  const { colors, name } = useTheme(themeOverrides);
  const { height: screenHeight } = useWindowDimensions();
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({
    initScrollView: () => scroll.current?.scrollTo({ y: 0, animated: true }),
    toggleModal,
    closeModal,
  }));

  const [contentHeight, setContentHeight] = useState<number>();
  const isKeyboardOpen = useKeyboardMetrics() !== undefined;
  const layout = contentHeight === undefined ? undefined : getSheetLayout(screenHeight, contentHeight, isKeyboardOpen);
  const [isScrollable, setScrollable] = useState(false); // stays true once the content has been too high
  if (layout?.isOverflowing && !isScrollable) setScrollable(true);

  const [isStatusBarTinted, setStatusBarTinted] = useState(false);
  const willHide = () => {
    setTimeout(() => {
      onModalWillHide?.();
      setStatusBarTinted(false);
    }, 90);
    if (Platform.OS === 'android') StatusBar.setBackgroundColor(colors.tintColor, true);
  };

  return (
    <Layer
      isVisible={isVisible}
      onRequestClose={toggleModal}
      onBackdropPress={closeModal}
      swipe={{ direction: 'down', onSwipe: closeModal, canStart: () => !isScrollable }}
      style={{ flex: 1, marginTop: layout?.marginTop }}
      onWillShow={() => {
        onModalWillShow?.();
        setStatusBarTinted(true);
      }}
      onShow={onModalShow}
      onWillHide={willHide}
      onHide={onModalHide}
    >
      {isStatusBarTinted && (
        <StatusBar
          animated
          hidden={false}
          translucent={false}
          backgroundColor={colors.accentColorRGBA(0.7)}
          barStyle={name === 'light' ? 'dark-content' : 'light-content'}
        />
      )}
      <LinearGradient
        accessibilityLabel={mainViewAccessibilityLabel}
        colors={customGradientBackgroundColors ?? colors.quickActionGradientColors[type]}
        start={{ x: 1, y: 0 }}
        end={{ x: 0, y: 1 }}
        style={styles.sheet}
      >
        <View testID={testID} style={[styles.content, containerStyle]}>
          <View style={[styles.header, headerStyle]}>
            <View style={styles.start}>
              {isBackButton && (
                <IconButton
                  label={labels.back}
                  image={backButtonIcon ?? getThemeImages(name).ic_arrow_left}
                  onPress={onBackButtonPress}
                  style={styles.back}
                />
              )}
              <QLText
                i18nKey={title}
                accessibilityRole="header"
                accessibilityLabel={TitleAccessibilityLabel}
                allowFontScaling={allowFontScaling}
                style={[styles.title, type === 'secondary' && { color: colors.headerTitleColor }, titleStyle]}
              />
            </View>
            {withCloseButton && (
              <IconButton
                label={closeIconAccessibilityLabel ?? labels.close}
                image={getThemeImages(name).ic_close}
                onPress={closeModal}
                icon={{
                  testID: quickActionMenuCloseIconTestID,
                  style: closeBtnStyle,
                }}
              />
            )}
          </View>
          <ScrollView
            ref={scroll}
            tabIndex={0}
            scrollEnabled={isScrollable}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.scrolled, contentContainerStyle]}
          >
            <View onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}>{children}</View>
          </ScrollView>
        </View>
      </LinearGradient>
    </Layer>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flex: 1,
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
    boxShadow: `0 -2px 8px ${Colors.lightShadow}`,
  },
  content: { flex: 1, marginHorizontal: 16, marginTop: 20, marginBottom: Platform.OS === 'ios' ? 12 : 30 },
  header: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 16 },
  start: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  back: { marginRight: 16 },
  title: { flexShrink: 1, ...Fonts.type.bold, fontSize: 16.6, letterSpacing: -0.27, color: Colors.white },
  scrolled: { paddingBottom: 60 },
});
