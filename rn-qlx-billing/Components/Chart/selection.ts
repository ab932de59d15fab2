import { Animated } from 'react-native';
import { type Bar, shouldShowYear } from './bars';

export interface Selection {
  /** Where the details stand. */
  current?: number;
  /** What was selected before. */
  previous?: number;
  /** From 0 to 1 while a gap opens, and back when nothing is selected any more. */
  progress: Animated.Value;
}

export const createSelection = (): Selection => ({ progress: new Animated.Value(0) });

/** A press on a bar selects it, a second one lets go of it. */
export const toggleSelection = ({ current, progress }: Selection, index: number): Selection =>
  current === index
    ? { previous: current, progress }
    : { current: index, previous: current, progress: new Animated.Value(0) };

const CLOSED = 21;
const OPEN = 95;
/** The next bar's year stands in the gap as well. */
const OPEN_BEFORE_YEAR = 122;

/** The room to the right of a bar, in which its details stand, and how far they have appeared. */
export function getBillAnimatedStyle({ current, previous, progress }: Selection, bars: readonly Bar[], index: number) {
  const open = index > 0 && index < bars.length - 1 && shouldShowYear(bars, index + 1) ? OPEN_BEFORE_YEAR : OPEN;
  const follow = (...outputRange: number[]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  if (index === (current ?? previous))
    return {
      paddingRight: follow(CLOSED, open),
      opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] }),
    };
  return { paddingRight: index === previous ? follow(open, CLOSED) : CLOSED, opacity: 0 };
}
export type BarStyle = ReturnType<typeof getBillAnimatedStyle>;
