let last = 0;

/** For a view in which each touch counts, whether it presses anything or not. */
export const notingTouch = {
  onStartShouldSetResponderCapture() {
    last = Date.now();
    return false; // only looks on
  },
};

/** In milliseconds. Either way: a clock that is set back makes no touch last for hours. */
export const timeSinceTouch = () => Math.abs(Date.now() - last);
