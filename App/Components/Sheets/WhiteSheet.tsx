import { BottomSheetModal, type BottomSheetModalProps } from './BottomSheetModal';

/** For a body that brings its own edges and scrolls by itself, such as `SheetForm` or `Notice`. The finger doesn't pull it down. */
export const WhiteSheet = (props: BottomSheetModalProps) => (
  <BottomSheetModal
    type="secondary"
    swipeDirection={null}
    hasOwnScroll
    applyContentPaddingHorizontal={false}
    {...props}
  />
);
