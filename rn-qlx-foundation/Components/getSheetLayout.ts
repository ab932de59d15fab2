const LEAST_SHARE_ABOVE = 0.05;
/** For the header and the edges. */
const HEADER_AND_PADDING_HEIGHT = 100;

/** Where a sheet begins that is as high as its content, but leaves a strip of the screen above it free. */
export function getSheetLayout(screenHeight: number, contentHeight: number, isKeyboardOpen: boolean) {
  const free = isKeyboardOpen ? 0 : screenHeight - contentHeight - HEADER_AND_PADDING_HEIGHT;
  const least = LEAST_SHARE_ABOVE * screenHeight;
  const isOverflowing = free < least;
  return { marginTop: isOverflowing ? least : free, isOverflowing };
}
