import { BottomSheetModal, type BottomSheetModalProps } from './BottomSheetModal';

/**
 * White sheet for content with its own padding and scroll view, such as `SheetForm` or `Notice`. Can't be swiped away.
 */
export const WhiteSheet = (props: BottomSheetModalProps) => (
  <BottomSheetModal
    type="secondary"
    swipeDirection={null}
    hasOwnScroll
    applyContentPaddingHorizontal={false}
    {...props}
  />
);
