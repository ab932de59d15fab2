import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { getThemeColors } from './theme';

interface Props extends ViewProps {
  shadowLevel?: keyof typeof shadows;
  onPress?: () => void;
  children: ReactNode;
}

export function Card({ shadowLevel = 'low', onPress, children, style, accessibilityLabel, ...rest }: Props) {
  const { cardBackgroundColorThree: backgroundColor } = getThemeColors(FoundationTheme.useTheme().name);
  const card = (
    <View {...rest} style={[styles.card, { backgroundColor }, shadows[shadowLevel], style]}>
      {children}
    </View>
  );
  if (!onPress) return card;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {card}
    </Pressable>
  );
}

const styles = StyleSheet.create({ card: { borderRadius: 6 }, pressed: { opacity: 0.7 } });

const shadows = StyleSheet.create({
  none: {},
  low: { boxShadow: '0 3px 8px rgba(34, 34, 34, 0.16)' },
  hight: { boxShadow: '0 4px 10px rgba(34, 34, 34, 0.32)' },
});
