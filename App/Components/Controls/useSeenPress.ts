import { use, useEffect, useRef, useState } from 'react';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import { IsInLayer } from 'rn-qlx-foundation/Components/Layer';
import { timeSinceTouch } from 'rn-qlx-foundation/Components/lastTouch';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';

/** Milliseconds within which the second press of a double one follows the first, whatever has appeared meanwhile. */
const DOUBLE = 700;
/** A new button waits at least so long: a finger that comes sooner was on its way to what stood there before. */
const UNREAD = 400;

/**
 * A finger presses only what it could see. The next step of a sheet has its button where the pressed one stood: a second
 * press by habit would pay there. A screen reader's press is always meant.
 */
export function useSeenPress(label: string, onPress: () => void) {
  const isUncovered = !use(IsCovered);
  const isOnTop = !useIsLayerOpen() || use(IsInLayer);
  const look = [label, isUncovered, isOnTop].join();
  const [seen, setSeen] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen(look), Math.max(UNREAD, DOUBLE - timeSinceTouch()));
    return () => {
      clearTimeout(timer);
      setSeen(undefined); // it may look the same again in a moment
    };
  }, [look]);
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
