import { type ComponentRef, createContext, type RefObject } from 'react';
import type { GestureResponderEvent, View } from 'react-native';

type ViewElement = ComponentRef<typeof View>;

/** Even a slow double tap is over after this time. */
export const SLOW_DOUBLE_TAP_MS = 700;
/** How far from the first tap the second one may land, in points. */
const DOUBLE_TAP_DISTANCE = 40;

let lastTouch = { x: 0, y: 0, time: 0 };

/** Props for a view that records all touches inside it without handling them. */
export const touchTrackingProps = {
  onStartShouldSetResponderCapture({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
    lastTouch = { x: pageX, y: pageY, time: Date.now() };
    return false;
  },
};

export const getLastTouch = () => lastTouch;

/** The view that `isNearTouch` measures from: the whole app, or the content of a layer. It must not scroll. */
export const WindowAreaContext = createContext<RefObject<ViewElement | null> | undefined>(undefined);

/**
 * Returns whether a second tap at the place of `touch` could hit the view. Measures from `area`, because the position in
 * the window is wrong while a sheet slides in, and on Android it may not include the status bar, which a touch does.
 */
export function isNearTouch(view: ViewElement, area: ViewElement | null | undefined, { x, y }: typeof lastTouch) {
  const box = view.getBoundingClientRect();
  const origin = area?.getBoundingClientRect();
  const left = box.left - (origin?.left ?? 0) + (area?.offsetLeft ?? 0);
  const top = box.top - (origin?.top ?? 0) + (area?.offsetTop ?? 0);
  return (
    x > left - DOUBLE_TAP_DISTANCE &&
    x < left + box.width + DOUBLE_TAP_DISTANCE &&
    y > top - DOUBLE_TAP_DISTANCE &&
    y < top + box.height + DOUBLE_TAP_DISTANCE
  );
}
