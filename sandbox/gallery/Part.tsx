/*
 * Building blocks for the gallery pages: a titled list of labelled samples, a full-width stage, a
 * holder for sample state, body text and an empty callback. They share one style sheet, and none
 * of them knows which component it displays.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Spacing, typography } from '../../App/Theme/AppTheme';

export interface PartProps {
  name: string;
  /**
   * The keys are both the visible labels and the React keys. They appear in insertion order,
   * except that integer-like keys would come first.
   */
  states: Record<string, ReactNode>;
  isInRow?: boolean;
  isOnDark?: boolean;
}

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

/**
 * Any truthy height, `'auto'` included, removes the padding.
 */
interface StageProps {
  /** By default the height of the content plus padding. */
  height?: number | 'auto';
  color?: string;
  children: ReactNode;
}

/** Full-width area for components that fill a screen or need another background colour. */
export const Stage = ({ height, color = '#ffffff', children }: StageProps) => (
  <View style={[styles.stage, { height, padding: height ? 0 : Spacing.screen, backgroundColor: color }]}>
    {children}
  </View>
);

interface WithStateProps<T> {
  initial: T;
  children: (value: T, setValue: (value: T) => void) => ReactNode;
}

/** Provides the state for a controlled component. */
export function WithState<T>({ initial, children }: WithStateProps<T>) {
  const [value, setValue] = useState(initial);
  // The value is wrapped in a function so that a `next` which is itself a function gets stored;
  // passed directly, React would call it as an updater.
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
