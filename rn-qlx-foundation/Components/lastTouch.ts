let last = Number.NEGATIVE_INFINITY;

/** For a view in which each touch counts, whether it presses anything or not. */
export const notingTouch = {
  onStartShouldSetResponderCapture() {
    last = performance.now();
    return false; // only looks on
  },
};

/** In milliseconds. */
export const timeSinceTouch = () => performance.now() - last;
