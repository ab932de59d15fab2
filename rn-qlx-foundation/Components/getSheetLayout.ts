const LEAST_SHARE_ABOVE = 0.05;
const HEADER_AND_PADDING_HEIGHT = 100;

/** Returns the top margin of a sheet that is as high as its content, but never covers the top 5% of the screen. */
export function getSheetLayout(screenHeight: number, contentHeight: number, isKeyboardOpen: boolean) {
  const free = isKeyboardOpen ? 0 : screenHeight - contentHeight - HEADER_AND_PADDING_HEIGHT;
  const least = LEAST_SHARE_ABOVE * screenHeight;
  const isOverflowing = free < least;
  return { marginTop: isOverflowing ? least : free, isOverflowing };
}
