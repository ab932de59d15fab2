import { Animated } from 'react-native';
import { type Bar, shouldShowYear } from './bars';

export interface Selection {
  /** Index of the bar whose details are open. */
  current?: number;
  previous?: number;
  /** From 0 (details closed) to 1 (open). */
  progress: Animated.Value;
}

export const createSelection = (): Selection => ({ progress: new Animated.Value(0) });

/** Selects a bar, or deselects it if it is already selected. */
export const toggleSelection = ({ current, progress }: Selection, index: number): Selection =>
  current === index
    ? { previous: current, progress }
    : { current: index, previous: current, progress: new Animated.Value(0) };

const CLOSED = 21;
const OPEN = 95;
/** Wider, because the next bar's year is in the gap as well. */
const OPEN_BEFORE_YEAR = 122;

/** Returns the width of the gap to the right of a bar, where its details appear, and the opacity of the details. */
export function getBillAnimatedStyle({ current, previous, progress }: Selection, bars: readonly Bar[], index: number) {
  const openWidth = index > 0 && index < bars.length - 1 && shouldShowYear(bars, index + 1) ? OPEN_BEFORE_YEAR : OPEN;
  const interpolateProgress = (...outputRange: number[]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  if (index === (current ?? previous))
    return {
      paddingRight: interpolateProgress(CLOSED, openWidth),
      opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] }),
    };
  return { paddingRight: index === previous ? interpolateProgress(openWidth, CLOSED) : CLOSED, opacity: 0 };
}
export type BarStyle = ReturnType<typeof getBillAnimatedStyle>;
