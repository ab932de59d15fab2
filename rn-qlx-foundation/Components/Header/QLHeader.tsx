import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { createThemedStyles, getThemeImages, type ThemeOverrides, useTheme } from '../FoundationTheme';
import type { ImageSource } from '../Icon';
import { IconButton } from '../IconButton';
import { labels } from '../labels';
import { QLText } from '../QLText';
import { useFontScale, useFontSizeFactor } from '../textSize';
import { useFirstRowTop } from '../useFirstRowTop';
import { useScreenWidth } from '../useScreenWidth';
import { type HeaderTabsSettings, QLHeaderTabs } from './HeaderTabs';
import { SubHeader, type SubHeaderProps } from './SubHeader';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

export interface HeaderHandle {
  /** Call this when the screen scrolls, so that the header follows. */
  handleAnimationOnScroll: (event: ScrollEvent) => void;
}

export interface QLHeaderProps extends Omit<SubHeaderProps, 'scrolled' | 'isCollapsible' | 'theme'> {
  title?: string;
  titlePlaceholders?: readonly (string | number)[];
  titleStyle?: StyleProp<TextStyle>;
  /** Used as the test ID, like the accessibility labels of the sub-header. */
  titleTextAccessibilityLabel?: string;
  headerStyle?: StyleProp<ViewStyle>;
  hideMainHeader?: boolean;
  showBack?: boolean;
  onBack?: () => void;
  /** An image, or the name of one of this package's images. */
  leftIcon?: ImageSource;
  backButtonAccessibilityLabel?: string;
  backButtonTestID?: string;
  showClose?: boolean;
  onClose?: () => void;
  rightIcon?: ImageSource;
  closeButtonAccessibilityLabel?: string;
  closeButtonTestID?: string;
  withSubHeader?: boolean;
  /** Replaces the sub-header. */
  customHeaderContent?: ReactNode;
  /** With tabs, the sub-header collapses when the screen scrolls. */
  configureHeaderTabs?: HeaderTabsSettings;
  onHeaderHeightChange?: (height: number) => void;
  theme?: ThemeOverrides;
  ref?: Ref<HeaderHandle>;
}

export function QLHeader({
  title,
  titlePlaceholders,
  titleStyle,
  titleTextAccessibilityLabel,
  headerStyle,
  hideMainHeader = false,
  showBack = false,
  onBack,
  leftIcon,
  backButtonAccessibilityLabel,
  backButtonTestID,
  showClose = true,
  onClose,
  rightIcon,
  closeButtonAccessibilityLabel,
  closeButtonTestID,
  withSubHeader = false,
  customHeaderContent,
  configureHeaderTabs,
  onHeaderHeightChange,
  allowFontScaling,
  theme: themeOverrides,
  ref,
  ...subHeader
}: QLHeaderProps) {
  const theme = useTheme(themeOverrides);
  const styles = headerStyles(theme);
  const images = getThemeImages(theme.name);
  const width = useScreenWidth();
  const top = useFirstRowTop();
  const titleHeight = useTitleHeight();
  const buttonTop = top + (titleHeight - TITLE_HEIGHT) / 2;
  const fontSize = 18.7 * useFontSizeFactor(MAX_TITLE_SCALE);
  // An animated value, so that scrolling doesn't re-render the header.
  const [scrolled] = useState(() => new Animated.Value(0));
  useImperativeHandle(ref, () => ({
    handleAnimationOnScroll: ({ nativeEvent }) => scrolled.setValue(nativeEvent.contentOffset.y),
  }));

  return (
    <View
      style={[styles.header, { width }, headerStyle]}
      onLayout={({ nativeEvent }) => onHeaderHeightChange?.(nativeEvent.layout.height)}
    >
      {!hideMainHeader && (
        <View style={[styles.mainRow, { paddingTop: top }]}>
          {showBack && (
            <IconButton
              label={backButtonAccessibilityLabel ?? labels.back}
              image={leftIcon ?? images.ic_arrow_left}
              size={25.2}
              testID={backButtonTestID}
              onPress={onBack}
              style={[styles.back, { top: buttonTop - 5 }]}
            />
          )}
          <View style={[styles.titleBox, { height: titleHeight }]}>
            <QLText
              i18nKey={title}
              placeHolders={titlePlaceholders}
              testID={titleTextAccessibilityLabel}
              allowFontScaling={allowFontScaling}
              accessibilityRole="header"
              numberOfLines={1}
              style={[styles.title, { fontSize }, titleStyle]}
            />
          </View>
          {showClose && (
            <IconButton
              label={closeButtonAccessibilityLabel ?? labels.close}
              image={rightIcon ?? images.ic_close}
              size={25.2}
              testID={closeButtonTestID}
              onPress={onClose}
              style={[styles.close, { top: buttonTop }]}
            />
          )}
        </View>
      )}
      {customHeaderContent}
      {!customHeaderContent && withSubHeader && (
        <SubHeader
          {...subHeader}
          allowFontScaling={allowFontScaling}
          scrolled={scrolled}
          isCollapsible={configureHeaderTabs !== undefined}
          theme={theme}
        />
      )}
      {configureHeaderTabs && (
        <QLHeaderTabs {...configureHeaderTabs} allowFontScaling={allowFontScaling} theme={theme} />
      )}
    </View>
  );
}

const TITLE_BOTTOM_PADDING = 16.5;
/** A larger title doesn't fit between the buttons. */
const MAX_TITLE_SCALE = 1.4;
const TITLE_HEIGHT = 24;
const useTitleHeight = () => TITLE_HEIGHT * useFontScale(MAX_TITLE_SCALE);

/** Returns the height of the title row, including the border below it. */
export const useMainRowHeight = () => useFirstRowTop() + useTitleHeight() + TITLE_BOTTOM_PADDING + 1.1;

const headerStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    header: {
      position: 'absolute',
      top: 0,
      left: 0,
      zIndex: 11,
      backgroundColor: colors.tintColor,
      borderBottomWidth: 1.1,
      borderBottomColor: colors.borderColorThree,
    },
    mainRow: { flexDirection: 'row', alignItems: 'center', paddingBottom: TITLE_BOTTOM_PADDING },
    titleBox: { flex: 1, marginHorizontal: 52, alignItems: 'center' },
    // The line is higher than its box. Without the margin, phones would cut it off, or not show it at all.
    title: { marginBottom: -4, letterSpacing: 0, textAlign: 'center', color: colors.headerColor },
    back: { position: 'absolute', left: 15, paddingVertical: 5, zIndex: 1 },
    close: { position: 'absolute', right: 15 },
  }),
);
