import { Animated } from 'react-native';

/** How long boxes stay plain, in ms. Most content has loaded by then. */
const PLAIN_TIME = 300;

type ShowHighlight = () => void;

/** Animation that all boxes with this duration share. New boxes join when the next sweep starts. */
function createSweep(duration: number) {
  const progress = new Animated.Value(0);
  const loop = Animated.loop(Animated.timing(progress, { toValue: 1, duration, useNativeDriver: true }));
  const plain = new Set<ShowHighlight>();
  const highlighted = new Set<ShowHighlight>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  function startSweep() {
    timer = setTimeout(startSweep, duration);
    if (!highlighted.size) {
      progress.setValue(0);
      loop.start();
    }
    for (const showHighlight of plain) {
      highlighted.add(showHighlight);
      showHighlight();
    }
    plain.clear();
  }

  return {
    /** From 0 to 1. */
    progress,
    /** Returns a function that leaves again. */
    join(showHighlight: ShowHighlight) {
      plain.add(showHighlight);
      timer ??= setTimeout(startSweep, PLAIN_TIME);
      return () => {
        plain.delete(showHighlight);
        if (highlighted.delete(showHighlight) && !highlighted.size) loop.stop();
        if (plain.size || highlighted.size) return;
        clearTimeout(timer);
        timer = undefined;
      };
    },
  };
}

const sweeps = new Map<number, ReturnType<typeof createSweep>>();

export function getSweep(duration: number) {
  const sweep = sweeps.get(duration) ?? createSweep(duration);
  sweeps.set(duration, sweep);
  return sweep;
}
