import { type ComponentRef, use, useEffect, useMemo, useRef, useState } from 'react';
import type { View } from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { getLastTouch, isNearTouch, SLOW_DOUBLE_TAP_MS, WindowAreaContext } from './lastTouch';
import { useIsLayerVisible } from './openLayers';

/** A tap that comes sooner after a change was aimed at what was there before. */
const REACTION_MS = 250;
/** People who keep tapping pause for less than this. Longer, and it would also ignore those who try again. */
const REPEATED_TAP_MS = 450;

/**
 * Keeps a control closed to taps until the user can have seen it. Otherwise the second tap of a double tap would hit a
 * button that appears where the first one landed, and might pay. So a control in that place waits until the taps there
 * have stopped, and any other one for a moment.
 *
 * `appearance` must change whenever a tap would do something else. Keyboards and screen readers are never blocked.
 */
export function useAccidentalPressGuard(appearance: string, onPress: () => void) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const area = use(WindowAreaContext);
  const isBelowLayer = useIsLayerVisible();
  const isCovered = use(IsCoveredContext) || isBelowLayer;
  /** A new object after each change, so that taps are blocked again even if it changes back. */
  const current = useMemo(() => ({ appearance, isCovered }), [appearance, isCovered]);
  const [seen, setSeen] = useState<object>();
  useEffect(() => {
    if (current.isCovered) return;
    const openUnlessTapped = (touch: ReturnType<typeof getLastTouch>, quietMs: number) => {
      // `Math.abs`, so that setting back the phone's clock doesn't block the control for hours.
      const remaining = quietMs - Math.abs(Date.now() - touch.time);
      if (remaining > 0 && ref.current && isNearTouch(ref.current, area?.current, touch))
        timer = setTimeout(() => openUnlessTapped(getLastTouch(), REPEATED_TAP_MS), remaining);
      else setSeen(current);
    };
    const firstTouch = getLastTouch();
    let timer = setTimeout(() => openUnlessTapped(firstTouch, SLOW_DOUBLE_TAP_MS), REACTION_MS);
    return () => clearTimeout(timer);
  }, [current, area]);
  /** State of the control when the touch began. It may have changed by the time the finger lifts. */
  const touched = useRef<typeof current>(undefined);
  return {
    isOpen: seen === current,
    ref,
    onPressIn() {
      touched.current = current;
    },
    onPress() {
      const intended = touched.current ?? current;
      touched.current = undefined;
      // Not `intended === current`, because screen readers press without a touch, and the last one may have scrolled.
      if (intended.appearance === appearance && intended.isCovered === isCovered) onPress();
    },
  };
}
