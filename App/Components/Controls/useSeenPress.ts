import { use, useEffect, useRef, useState } from 'react';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import { IsInLayer } from 'rn-qlx-foundation/Components/Layer';
import { isMotionReduced } from 'rn-qlx-foundation/Components/motion';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';

/** Milliseconds in which nobody has read a button yet. The second press of a double one comes within 450. */
const UNREAD = 600;
/** A sheet has needed the other half to slide away. */
const UNCOVERED = 300;

/**
 * A finger presses only what it could see. The next step of a sheet has its button where the pressed one stood: a second
 * press by habit would pay there. A screen reader's press is always meant.
 */
export function useSeenPress(label: string, onPress: () => void) {
  const isUncovered = !use(IsCovered);
  const isOnTop = !useIsLayerOpen() || use(IsInLayer);
  const look = [label, isUncovered, isOnTop].join();
  const [seen, setSeen] = useState<string>();
  const wasBeneath = useRef(false);
  useEffect(() => {
    const timer = setTimeout(() => setSeen(look), wasBeneath.current && !isMotionReduced() ? UNCOVERED : UNREAD);
    wasBeneath.current = !isOnTop;
    return () => clearTimeout(timer);
  }, [look, isOnTop]);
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
