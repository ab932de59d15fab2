import { Animated } from 'react-native';

/** How long boxes stay plain, in ms. Most content has loaded by then. */
const PLAIN_TIME = 300;
/** Timers may end this much too early, in ms. */
const TIMER_TOLERANCE = 10;

type ShowHighlight = () => void;

/** Animation that all boxes with this duration share. Boxes join it when a sweep starts. */
function createSweep(duration: number) {
  const progress = new Animated.Value(0);
  const loop = Animated.loop(Animated.timing(progress, { toValue: 1, duration, useNativeDriver: true }));
  /** With the time when they were mounted. */
  const plain = new Map<ShowHighlight, number>();
  let highlightCount = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function startSweep() {
    timer = setTimeout(startSweep, duration);
    if (!highlightCount) progress.setValue(0); // so that the first highlights appear outside their boxes
    for (const [showHighlight, time] of plain) {
      if (Date.now() - time < PLAIN_TIME - TIMER_TOLERANCE) continue;
      plain.delete(showHighlight);
      showHighlight();
    }
  }

  function stopTimerIfUnused() {
    if (plain.size || highlightCount) return;
    clearTimeout(timer);
    timer = undefined;
  }

  return {
    /** From 0 to 1. */
    progress,
    /** Returns a function that leaves again. */
    join(showHighlight: ShowHighlight) {
      plain.set(showHighlight, Date.now());
      timer ??= setTimeout(startSweep, PLAIN_TIME);
      return () => {
        plain.delete(showHighlight);
        stopTimerIfUnused();
      };
    },
    /**
     * Call it when a highlight is mounted, not earlier: React Native stops the animation when the last mounted one
     * leaves. Returns a function to call when it is unmounted.
     */
    run() {
      if (highlightCount++ === 0) {
        progress.setValue(0);
        loop.start();
      }
      return () => {
        if (--highlightCount === 0) loop.stop();
        stopTimerIfUnused();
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
