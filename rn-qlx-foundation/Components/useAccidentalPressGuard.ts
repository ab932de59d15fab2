import { use, useEffect, useRef, useState } from 'react';
import { IsCoveredContext } from './IsCoveredContext';
import { IsInLayerContext } from './Layer';
import { getMsSinceTouch, SLOW_DOUBLE_TAP_MS } from './lastTouch';
import { useIsLayerOpen } from './openLayers';

/** `SLOW_DOUBLE_TAP_MS` of most fingers. Whoever has read what appeared since, quick as they are, takes longer. */
const DOUBLE_TAP_MS = 300;
/** A new button waits at least so long: a finger that comes sooner was on its way to what was there before. */
const MIN_VISIBLE_MS = 400;

/**
 * A finger presses only what it could see. The next step of a sheet has its button where the pressed one stood: a second
 * press by habit would pay there. So it waits for the slowest finger; what is harmless holds up nobody who has read it.
 * A screen reader's press is always meant.
 */
export function useAccidentalPressGuard(label: string, onPress: () => void, allowsQuickPress = false) {
  const isUncovered = !use(IsCoveredContext);
  const isOnTop = !useIsLayerOpen() || use(IsInLayerContext);
  const appearance = [label, isUncovered, isOnTop].join();
  const [seenAppearance, setSeenAppearance] = useState<string>();
  useEffect(() => {
    const [least, double] = allowsQuickPress ? [0, DOUBLE_TAP_MS] : [MIN_VISIBLE_MS, SLOW_DOUBLE_TAP_MS];
    const timer = setTimeout(() => setSeenAppearance(appearance), Math.max(least, double - getMsSinceTouch()));
    return () => {
      clearTimeout(timer);
      setSeenAppearance(undefined); // it may look the same again in a moment
    };
  }, [appearance, allowsQuickPress]);
  /** What the finger went down on: it may be another button by the time it lifts. */
  const touchedAppearance = useRef<string>(undefined);
  return {
    isSeen: seenAppearance === appearance,
    onPressIn() {
      touchedAppearance.current = appearance;
    },
    onPress() {
      const meant = touchedAppearance.current ?? appearance;
      touchedAppearance.current = undefined;
      if (meant === appearance) onPress();
    },
  };
}
