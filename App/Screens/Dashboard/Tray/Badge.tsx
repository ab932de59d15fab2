import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Fonts } from 'rn-qlx-foundation/Components/FoundationTheme';
import { QLText } from 'rn-qlx-foundation/Components/QLText';

interface Props {
  text: string;
  containerStyle?: StyleProp<ViewStyle>;
}

export const Badge = ({ text, containerStyle }: Props) => (
  <View style={[styles.pill, containerStyle]}>
    <QLText i18nKey={text} allowFontScaling={false} style={styles.text} />
  </View>
);

/** Returns the width in points. A single digit gets a circle. */
export function getBadgeSize(count: number) {
  const { length } = String(count);
  if (count === 0) return 0;
  return length === 1 ? 20 : 8 * (length + 1);
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: -5,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: Colors.qlRed,
  },
  text: { ...Fonts.type.bold, fontSize: 12.5, lineHeight: 13, color: Colors.white },
});
