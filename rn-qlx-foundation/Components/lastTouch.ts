/** Milliseconds within which the second press of a double one follows the first, however slow the finger. */
export const SLOW_DOUBLE = 700;

let last = 0;

/** Given to a view, these note each touch within it, whether it presses anything or not. */
export const notingTouch = {
  onStartShouldSetResponderCapture() {
    last = Date.now();
    return false; // only looks on
  },
};

/** In milliseconds. `Math.abs`: else a touch would last for hours after the phone's clock was set back. */
export const timeSinceTouch = () => Math.abs(Date.now() - last);
