// Used only by the operator's other apps.
import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode, useState } from 'react';
import {
  Animated,
  Easing,
  type LayoutRectangle,
  Platform,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { hasNativeDriver } from './animation';
import { Colors, createThemedStyles, Fonts, Metrics, type ThemeOverrides, useTheme } from './FoundationTheme';
import { useTabIndicator } from './Header/useTabIndicator';
import { LinkButton } from './LinkButton';
import { timing } from './motion';
import { useFontScale } from './textSize';

interface TabRecord {
  label?: string;
  accessibilityLabel?: string;
}

interface PageProps {
  activeTab?: number;
  defaultIndex?: number;
  length?: number;
  children?: ReactNode;
}

interface Props<T extends string | TabRecord> {
  data?: readonly T[];
  initialActiveTab?: number;
  /** Whether the tabs scroll horizontally instead of sharing the width. */
  scrollable?: boolean;
  valueExtractor?: (item: T) => string;
  keyExtractor?: (item: T, index: number) => string;
  renderTab?: (item: T, index: number, data: readonly T[]) => ReactNode;
  onSelectedTab?: (item: T, index: number, data: readonly T[]) => void;
  /** Colour of the bottom edge of the line below the active tab. */
  activeTabColor?: string;
  tabStyle?: StyleProp<ViewStyle>;
  tabsStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  theme?: ThemeOverrides;
}

export function ScrollableTabs<T extends string | TabRecord>({
  data = [],
  initialActiveTab = 0,
  scrollable = false,
  valueExtractor = (item) => (item as TabRecord).label ?? '',
  keyExtractor = (_, index) => `header-tab-${index}`,
  renderTab,
  onSelectedTab,
  activeTabColor = Colors.qlRed,
  tabStyle,
  tabsStyle,
  containerStyle,
  children,
  theme: themeOverrides,
}: Props<T>) {
  const styles = tabsStyles(useTheme(themeOverrides));
  const [active, setActive] = useState(initialActiveTab);
  const { slideTo, onBarLayout, lineStyle } = useTabIndicator(active, data.length);
  const [tabLayouts, setTabLayouts] = useState<Record<number, LayoutRectangle>>({}); // keyed by tab index; only measured with `scrollable`
  const [lineOpacity] = useState(() => new Animated.Value(1));
  const paddingVertical = Math.max(0, 23 - 9 * useFontScale()); // the bar has a fixed height

  const notifySelected = (index: number) => setTimeout(() => onSelectedTab?.(data[index], index, data), 0);
  const slideToTab = (index: number) =>
    slideTo(index, () => {
      setActive(index);
      notifySelected(index);
    });
  const fadeToTab = (index: number) => {
    lineOpacity.setValue(0);
    setActive(index);
    timing(lineOpacity, {
      toValue: 1,
      duration: 200,
      easing: Easing.linear,
      useNativeDriver: hasNativeDriver,
    }).start(({ finished }) => {
      if (finished) notifySelected(index);
    });
  };

  const renderLink = (item: T, index: number, onPress: () => void, minWidth?: number) => (
    <LinkButton
      activeOpacity={1}
      accessibilityRole="tab"
      aria-selected={index === active}
      accessibilityLabel={typeof item === 'string' ? undefined : item.accessibilityLabel}
      title={typeof item === 'string' ? item : valueExtractor(item)}
      onPress={onPress}
      style={{ minWidth }}
      textStyle={[
        styles.label,
        { paddingVertical },
        scrollable && styles.wideLabel,
        index === active && [styles.activeLabel, { fontSize: activeSize(index) }],
      ]}
    />
  );

  // All tabs share one line, because in browsers an animation stops when its value moves to another view.
  const renderStrip = () => (
    <ScrollView horizontal accessibilityRole="tablist" showsHorizontalScrollIndicator={false}>
      {data.map((item, index) => (
        <View
          key={`tab-${index}`}
          style={tabStyle}
          onLayout={({ nativeEvent }) => setTabLayouts((previous) => ({ ...previous, [index]: nativeEvent.layout }))}
        >
          {renderLink(item, index, () => fadeToTab(index), tabLayouts[index]?.width)}
        </View>
      ))}
      <Animated.View
        style={[styles.line, { left: tabLayouts[active]?.x, width: tabLayouts[active]?.width, opacity: lineOpacity }]}
      />
    </ScrollView>
  );

  const renderRow = () => (
    <View accessibilityRole="tablist" style={styles.row} onLayout={onBarLayout}>
      {data.map((item, index) => (
        <View key={keyExtractor(item, index)} style={[styles.tab, tabStyle]}>
          {renderTab ? (
            <Pressable accessibilityRole="tab" aria-selected={index === active} onPress={() => slideToTab(index)}>
              {renderTab(item, index, data)}
            </Pressable>
          ) : (
            renderLink(item, index, () => slideToTab(index))
          )}
        </View>
      ))}
      <Animated.View style={[styles.line, styles.slidingLine, { borderBottomColor: activeTabColor }, lineStyle]} />
    </View>
  );

  return (
    <View style={[styles.box, containerStyle]}>
      <View style={[styles.bar, scrollable && styles.stripBar, tabsStyle]}>
        {scrollable ? renderStrip() : renderRow()}
      </View>
      {Children.map(children, (page, defaultIndex) =>
        isValidElement(page)
          ? cloneElement(page as ReactElement<PageProps>, {
              activeTab: active,
              defaultIndex,
              length: Children.count(children),
            })
          : page,
      )}
    </View>
  );
}

/** Page of one tab. It stays mounted while another tab is active, so that it keeps its state. */
ScrollableTabs.Tab = ({ activeTab = 0, defaultIndex = 0, children }: PageProps) => (
  <View
    aria-hidden={activeTab !== defaultIndex}
    importantForAccessibility={activeTab === defaultIndex ? 'auto' : 'no-hide-descendants'}
    style={[pageStyle, { left: (defaultIndex - activeTab) * Metrics.screenWidth }]}
  >
    {children}
  </View>
);

const pageStyle = { position: 'absolute', top: 48, width: '100%', height: '100%' } as const;

const isAndroid = Platform.OS !== 'ios';
const activeSize = (index: number) => (isAndroid && index > 0 ? 14 : 15);

const tabsStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    box: { flex: 1, overflow: 'hidden' },
    bar: {
      height: 48,
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderColor: colors.horizontalLineColor,
      backgroundColor: colors.transparentColor,
    },
    stripBar: { borderTopColor: colors.transparentColor },
    row: { flex: 1, flexDirection: 'row' },
    tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    label: { fontSize: 16, textAlign: 'center', color: colors.inActiveColorThree },
    wideLabel: { paddingHorizontal: isAndroid ? 20 : 18 },
    activeLabel: { ...Fonts.type.bold, color: colors.headerColor },
    line: { position: 'absolute', left: 0, bottom: 0, height: 3, backgroundColor: colors.activeTabColorTwo },
    slidingLine: { borderTopRightRadius: 1, borderTopLeftRadius: 1, borderBottomWidth: 1 },
  }),
);
