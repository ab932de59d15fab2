import { Platform, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from './FoundationTheme';
import { QLText, type QLTextProps } from './QLText';

export const BadgeTypes = { POSITIVE: 'positive', NEUTRAL: 'neutral', CRITICAL: 'critical' } as const;
export type BadgeType = (typeof BadgeTypes)[keyof typeof BadgeTypes];
export const BadgeTypesList: readonly BadgeType[] = Object.values(BadgeTypes);

interface Props extends Omit<QLTextProps, 'type' | 'style' | 'i18nKey'> {
  type?: BadgeType;
  text: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export const Badge = ({ type, text, style, textStyle, ...rest }: Props) => (
  <View style={[styles.badge, type && styles[type], style]}>
    <QLText {...rest} i18nKey={text} style={[styles.text, textStyle]} />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 12,
    paddingTop: Platform.OS === 'ios' ? 5 : 3,
    paddingBottom: 3,
    borderRadius: 20.8,
  },
  positive: { backgroundColor: Colors.success },
  neutral: { backgroundColor: Colors.tangerine },
  critical: { backgroundColor: Colors.qlRed },
  text: { fontSize: 14.6, color: Colors.white },
});
