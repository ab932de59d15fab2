import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Spacing, typography } from '../../App/Theme/AppTheme';

export interface PartProps {
  name: string;
  /** What it looks like, by the name of each state. */
  states: Record<string, ReactNode>;
  /** Small ones stand beside each other. */
  isInRow?: boolean;
  isOnDark?: boolean;
}

/** A component under its name, in each of its states. */
export const Part = ({ name, states, isInRow, isOnDark }: PartProps) => (
  <View style={styles.part}>
    <Text accessibilityRole="header" style={[styles.name, isOnDark && styles.onDark]}>
      {name}
    </Text>
    <View style={isInRow ? styles.row : styles.column}>
      {Object.entries(states).map(([state, sample]) => (
        <View key={state} style={styles.state}>
          <Text style={[styles.stateName, isOnDark && styles.onDark]}>{state}</Text>
          {sample}
        </View>
      ))}
    </View>
  </View>
);

interface StageProps {
  /** Without it, as high as what stands there, with some room around it. */
  height?: number | 'auto';
  color?: string;
  children: ReactNode;
}

/** A piece of screen from edge to edge, for what fills one or stands on another ground. */
export const Stage = ({ height, color = '#ffffff', children }: StageProps) => (
  <View style={[styles.stage, { height, padding: height ? 0 : Spacing.screen, backgroundColor: color }]}>
    {children}
  </View>
);

interface WithStateProps<T> {
  initial: T;
  children: (value: T, setValue: (value: T) => void) => ReactNode;
}

/** Keeps a value for a component that leaves this to its screen. */
export function WithState<T>({ initial, children }: WithStateProps<T>) {
  const [value, setValue] = useState(initial);
  return children(value, (next) => setValue(() => next));
}

export const BodyText = ({ children, color }: { children: ReactNode; color?: string }) => (
  <Text style={[typography.body, color ? { color } : null]}>{children}</Text>
);

export const noop = () => {};

const styles = StyleSheet.create({
  part: { gap: 12 },
  name: { ...typography.subheading, color: Colors.qlSteel },
  column: { gap: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  state: { gap: 6 },
  stateName: { ...typography.caption, color: Colors.qlSteel },
  onDark: { color: '#b0b0b0' },
  stage: { marginHorizontal: -Spacing.screen, overflow: 'hidden' },
});
