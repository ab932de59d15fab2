import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const HIDE_BELOW_OFFSET = 200;
const SHOW_ABOVE_OFFSET = 10;
/** Points that a header takes at most. It leaves only above a list that can still be scrolled afterwards. */
const MAX_HEADER_HEIGHT = 200;

/**
 * For a list whose header makes room while one reads on: `<ScrollView {...hideHeaderOnScroll(isShown, setShown)}>`, the
 * header above it in `<Collapsible isOpen={isShown}>`.
 */
export const hideHeaderOnScroll = (isShown: boolean, setShown: (isShown: boolean) => void) => ({
  scrollEventThrottle: 16,
  onScroll({
    nativeEvent: { contentOffset, contentSize, layoutMeasurement },
  }: NativeSyntheticEvent<NativeScrollEvent>) {
    const end = contentSize.height - layoutMeasurement.height;
    if (isShown && contentOffset.y > HIDE_BELOW_OFFSET && end > MAX_HEADER_HEIGHT + SHOW_ABOVE_OFFSET) setShown(false);
    if (!isShown && contentOffset.y < SHOW_ABOVE_OFFSET) setShown(true);
  },
});
