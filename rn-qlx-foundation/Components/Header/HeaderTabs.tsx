import { type ReactNode, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { createThemedStyles, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { type HeaderTab, TabItem } from './TabItem';
import { useTabIndicator } from './useTabIndicator';

interface TabsProps {
  tabs: readonly HeaderTab[];
  activeTab: number;
  handleOnPress: (index: number) => void;
  allowFontScaling?: boolean;
  theme?: ThemeOverrides;
}

export function Tabs({ tabs, activeTab, handleOnPress, allowFontScaling, theme }: TabsProps) {
  const styles = barStyles(useTheme(theme));
  const position = tabs.findIndex(({ index }) => index === activeTab);
  const { onBarLayout, lineStyle } = useTabIndicator(Math.max(0, position), tabs.length);
  return (
    <View accessibilityRole="tablist" style={styles.bar} onLayout={onBarLayout}>
      {tabs.map((tab) => (
        <TabItem
          key={tab.index}
          tab={tab}
          activeTab={activeTab}
          handleOnPress={handleOnPress}
          tabStyle={styles.tab}
          allowFontScaling={allowFontScaling}
          theme={theme}
        />
      ))}
      <Animated.View style={[styles.line, lineStyle]} />
    </View>
  );
}

export interface HeaderTabsSettings {
  tabs: readonly HeaderTab[];
  initialActiveTab?: number;
  onChangeTab?: (index: number) => void;
  /** Whether the screen below the header scrolls. */
  scrollEnabled?: boolean;
}

export function QLHeaderTabs({
  tabs,
  initialActiveTab = tabs[0]?.index ?? 0,
  onChangeTab,
  allowFontScaling,
  theme,
}: HeaderTabsSettings & Pick<TabsProps, 'allowFontScaling' | 'theme'>) {
  const [activeTab, setActiveTab] = useState(initialActiveTab);
  const select = (index: number) => {
    setActiveTab(index);
    if (index !== activeTab) onChangeTab?.(index);
  };
  return (
    <Tabs tabs={tabs} activeTab={activeTab} handleOnPress={select} allowFontScaling={allowFontScaling} theme={theme} />
  );
}

interface TabViewProps {
  index: number;
  activeTab: number;
  tabStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Page of one tab. Unmounts when another tab becomes active. */
export const TabView = ({ index, activeTab, tabStyle, children }: TabViewProps) =>
  index === activeTab && <View style={[{ flex: 1 }, tabStyle]}>{children}</View>;

const barStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      marginTop: 10,
      borderTopWidth: 1,
      borderTopColor: colors.horizontalLineColor,
    },
    tab: { alignItems: 'center', paddingVertical: 15 },
    line: { position: 'absolute', left: 0, bottom: 0, height: 3, backgroundColor: colors.activeTabColorTwo },
  }),
);
