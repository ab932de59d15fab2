import { type NativeScrollEvent, type NativeSyntheticEvent, PixelRatio } from 'react-native';

const HIDE_BELOW_OFFSET = 200;
const SHOW_ABOVE_OFFSET = 10;
/**
 * Maximum height of the header at normal text size, in points. It is hidden only if the list can still be scrolled
 * afterwards.
 */
const MAX_HEADER_HEIGHT = 200;

/**
 * Hides the header of a list while the user scrolls down. Spread the result onto the `ScrollView`, and put the header
 * above it into `<Expandable isOpen={isShown}>`.
 */
export const hideHeaderOnScroll = (isShown: boolean, setShown: (isShown: boolean) => void) => ({
  scrollEventThrottle: 16,
  onScroll({
    nativeEvent: { contentOffset, contentSize, layoutMeasurement },
  }: NativeSyntheticEvent<NativeScrollEvent>) {
    const end = contentSize.height - layoutMeasurement.height;
    const minEnd = MAX_HEADER_HEIGHT * PixelRatio.getFontScale() + SHOW_ABOVE_OFFSET;
    if (isShown && contentOffset.y > HIDE_BELOW_OFFSET && end > minEnd) setShown(false);
    if (!isShown && contentOffset.y < SHOW_ABOVE_OFFSET) setShown(true);
  },
});
