import { use, useEffect, useRef, useState } from 'react';
import { IsCoveredContext } from './IsCoveredContext';
import { IsInLayerContext } from './Layer';
import { SLOW_DOUBLE, timeSinceTouch } from './lastTouch';
import { useIsLayerOpen } from './openLayers';

/** `SLOW_DOUBLE` of most fingers. Whoever has read what appeared since, quick as they are, takes longer. */
const DOUBLE = 300;
/** A new button waits at least so long: a finger that comes sooner was on its way to what was there before. */
const UNREAD = 400;

/**
 * A finger presses only what it could see. The next step of a sheet has its button where the pressed one stood: a second
 * press by habit would pay there. So it waits for the slowest finger; what is harmless holds up nobody who has read it.
 * A screen reader's press is always meant.
 */
export function useAccidentalPressGuard(label: string, onPress: () => void, allowsQuickPress = false) {
  const isUncovered = !use(IsCoveredContext);
  const isOnTop = !useIsLayerOpen() || use(IsInLayerContext);
  const look = [label, isUncovered, isOnTop].join();
  const [seen, setSeen] = useState<string>();
  useEffect(() => {
    const [least, double] = allowsQuickPress ? [0, DOUBLE] : [UNREAD, SLOW_DOUBLE];
    const timer = setTimeout(() => setSeen(look), Math.max(least, double - timeSinceTouch()));
    return () => {
      clearTimeout(timer);
      setSeen(undefined); // it may look the same again in a moment
    };
  }, [look, allowsQuickPress]);
  /** What the finger went down on: it may be another button by the time it lifts. */
  const touched = useRef<string>(undefined);
  return {
    isSeen: seen === look,
    onPressIn() {
      touched.current = look;
    },
    onPress() {
      const meant = touched.current ?? look;
      touched.current = undefined;
      if (meant === look) onPress();
    },
  };
}
