import { Platform, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { createThemedStyles, Fonts, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { QLText } from '../QLText';

export interface HeaderTab {
  index: number;
  tab_key: string;
  placeHolders?: readonly (string | number)[];
  accessibilityLabel?: string;
}

interface Props {
  tab?: HeaderTab;
  handleOnPress: (index: number) => void;
  activeTab: number;
  tabStyle?: StyleProp<ViewStyle>;
  allowFontScaling?: boolean;
  theme?: ThemeOverrides;
}

const NO_TAB: HeaderTab = { index: 0, tab_key: '' };

export function TabItem({ tab = NO_TAB, handleOnPress, activeTab, tabStyle, allowFontScaling, theme }: Props) {
  const styles = tabStyles(useTheme(theme));
  const isActive = tab.index === activeTab;
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={isActive}
      accessibilityLabel={tab.accessibilityLabel}
      onPress={() => handleOnPress(tab.index)}
      style={styles.touch}
    >
      <View style={tabStyle}>
        <QLText
          i18nKey={tab.tab_key}
          placeHolders={tab.placeHolders}
          allowFontScaling={allowFontScaling}
          style={[styles.label, isActive && styles.active]}
        />
      </View>
    </Pressable>
  );
}

const fontSize = Platform.OS === 'ios' ? 16.6 : 16;
const lineHeight = Platform.OS === 'ios' ? 22.9 : 22;

const tabStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    touch: { flex: 1, alignItems: 'center' },
    label: { fontFamily: Fonts.type.QuorvelLt, fontSize, lineHeight, textAlign: 'center', color: colors.textColorTwo },
    active: { ...Fonts.type.bold, color: colors.headerColor },
  }),
);
