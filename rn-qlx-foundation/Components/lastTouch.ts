/** Milliseconds within which the second press of a double one follows the first, however slow the finger. */
export const SLOW_DOUBLE_TAP_MS = 700;

let lastTouchAt = 0;

/** Given to a view, these note each touch within it, whether it presses anything or not. */
export const touchTrackingProps = {
  onStartShouldSetResponderCapture() {
    lastTouchAt = Date.now();
    return false; // only looks on
  },
};

/** In milliseconds. `Math.abs`: else a touch would last for hours after the phone's clock was set back. */
export const getMsSinceTouch = () => Math.abs(Date.now() - lastTouchAt);
