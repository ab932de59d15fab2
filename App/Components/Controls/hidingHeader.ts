import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const LEAVES_PAST = 200;
const RETURNS_WITHIN = 10;
/** Points that a header takes at most. It leaves only above a list that can still be scrolled afterwards. */
const HIGHEST = 200;

/**
 * For a list whose header makes room while one reads on: `<ScrollView {...hidingHeader(isShown, setShown)}>`, the
 * header above it in `<Collapsible isOpen={isShown}>`.
 */
export const hidingHeader = (isShown: boolean, setShown: (isShown: boolean) => void) => ({
  scrollEventThrottle: 16,
  onScroll({
    nativeEvent: { contentOffset, contentSize, layoutMeasurement },
  }: NativeSyntheticEvent<NativeScrollEvent>) {
    const end = contentSize.height - layoutMeasurement.height;
    if (isShown && contentOffset.y > LEAVES_PAST && end > HIGHEST + RETURNS_WITHIN) setShown(false);
    if (!isShown && contentOffset.y < RETURNS_WITHIN) setShown(true);
  },
});
