import { type ReactNode, type Ref, type RefObject, useEffect, useState } from 'react';
import {
  BackHandler,
  Platform,
  ScrollView,
  StatusBar,
  type StyleProp,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useTheme } from './FoundationTheme';
import { type HeaderHandle, QLHeader, type QLHeaderProps, type ScrollEvent, useMainRowHeight } from './Header/QLHeader';
import { useBottomEdgeStyle } from './spaceBelow';
import { restoreTranslucency } from './statusBar';
import { useFontScale } from './textSize';

interface Props extends Omit<QLHeaderProps, 'ref' | 'onHeaderHeightChange' | 'titleTextAccessibilityLabel'> {
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of the scrolled content. Only used with header tabs. */
  contentContainerStyle?: StyleProp<ViewStyle>;
  withStatusBar?: boolean;
  /** Whether to restore the previous screen's translucent status bar when this one closes. */
  clearStatusBarEntries?: boolean;
  withHeader?: boolean;
  /** Whether the content starts below the whole header instead of below its title row. */
  withHeaderSpace?: boolean;
  handleOnScroll?: (offset: number) => void;
  getScrollViewRef?: Ref<ScrollView>;
  titleTextHeaderAccessibilityLabel?: string;
  /** Required for the header to follow the scrolling. */
  ref?: RefObject<HeaderHandle | null>;
}

export function QLScreen({
  children,
  containerStyle,
  contentContainerStyle,
  withStatusBar = true,
  clearStatusBarEntries = true,
  withHeader = true,
  withHeaderSpace = false,
  handleOnScroll,
  getScrollViewRef,
  titleTextHeaderAccessibilityLabel,
  onClose,
  theme: themeOverrides,
  ref,
  ...header
}: Props) {
  const { colors, name } = useTheme(themeOverrides);
  const minHeight = useWindowDimensions().height - 100;
  const mainRowHeight = useMainRowHeight();
  const textScale = useFontScale();
  const [headerHeight, setHeaderHeight] = useState(0);
  const shouldRestoreStatusBar = withStatusBar && clearStatusBarEntries;
  useEffect(() => {
    if (!shouldRestoreStatusBar) return;
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      restoreTranslucency(true);
      return false; // let the navigator go back
    });
    return () => listener.remove();
  }, [shouldRestoreStatusBar]);

  return (
    <View style={[{ flex: 1, backgroundColor: colors.backgroundColorFive }, useBottomEdgeStyle(), containerStyle]}>
      {withStatusBar && (
        <StatusBar
          translucent={false}
          backgroundColor={colors.tintColor}
          barStyle={name === 'light' ? 'dark-content' : 'light-content'}
        />
      )}
      {withHeader && (
        <QLHeader
          {...header}
          ref={ref}
          titleTextAccessibilityLabel={titleTextHeaderAccessibilityLabel}
          onHeaderHeightChange={
            withHeaderSpace || header.configureHeaderTabs
              ? (height) => setHeaderHeight((previous) => Math.max(previous, height))
              : undefined
          }
          onClose={() => {
            if (shouldRestoreStatusBar) restoreTranslucency();
            onClose?.();
          }}
          theme={themeOverrides}
        />
      )}
      {body()}
    </View>
  );

  function body() {
    if (!withHeader) return children;
    const { configureHeaderTabs: tabs, hideMainHeader } = header;
    if (!tabs)
      return <View style={{ flex: 1, marginTop: withHeaderSpace ? headerHeight : mainRowHeight }}>{children}</View>;

    const marginTop =
      textScale > 1 ? headerHeight : hideMainHeader ? 170 : withHeaderSpace ? headerHeight : HEADER_WITH_TABS_HEIGHT;
    return (
      <ScrollView
        ref={getScrollViewRef}
        tabIndex={0}
        testID="QLScreenMainScroll"
        scrollEnabled={tabs.scrollEnabled}
        scrollEventThrottle={1}
        onScroll={(event: ScrollEvent) => {
          ref?.current?.handleAnimationOnScroll(event);
          handleOnScroll?.(event.nativeEvent.contentOffset.y);
        }}
        contentContainerStyle={contentContainerStyle}
      >
        <View style={{ minHeight, marginTop }}>{children}</View>
      </ScrollView>
    );
  }
}

const HEADER_WITH_TABS_HEIGHT = Platform.OS === 'ios' ? 260 : 240;
