import { StyleSheet, View, type ViewStyle } from 'react-native';

export type StepState = 'done' | 'current' | 'upcoming';

interface Props {
  state: StepState;
  color: string;
  upcomingColor: string;
  style?: ViewStyle;
}

export const StepDot = ({ state, color, upcomingColor, style }: Props) => {
  const dot = <View style={[styles.dot, { backgroundColor: state === 'upcoming' ? upcomingColor : color }]} />;
  return <View style={[state === 'current' && [styles.ring, { borderColor: color }], style]}>{dot}</View>;
};

const styles = StyleSheet.create({
  dot: { width: 18, height: 18, borderRadius: 9 },
  ring: { width: 24, height: 24, borderRadius: 12, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
});
