const MIN_SHARE_ABOVE = 0.05;
const HEADER_AND_PADDING_HEIGHT = 100;

/** Returns the top margin of a sheet that is as high as its content, but never covers the top 5% of the screen. */
export function getSheetLayout(screenHeight: number, contentHeight: number, isKeyboardOpen: boolean) {
  const freeHeight = isKeyboardOpen ? 0 : screenHeight - contentHeight - HEADER_AND_PADDING_HEIGHT;
  const minMargin = MIN_SHARE_ABOVE * screenHeight;
  const isOverflowing = freeHeight < minMargin;
  return { marginTop: isOverflowing ? minMargin : freeHeight, isOverflowing };
}
