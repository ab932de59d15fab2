const LEAST_SHARE_ABOVE = 0.05;
/** For the header and the edges. */
const BESIDES_CONTENT = 100;

/** Where a sheet begins that is as high as its content, but leaves a strip of the screen above it free. */
export function sheetPlace(screenHeight: number, contentHeight: number, isKeyboardOpen: boolean) {
  const free = isKeyboardOpen ? 0 : screenHeight - contentHeight - BESIDES_CONTENT;
  const least = LEAST_SHARE_ABOVE * screenHeight;
  const isCramped = free < least;
  return { marginTop: isCramped ? least : free, isCramped };
}
