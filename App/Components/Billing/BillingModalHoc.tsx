import { BottomSheetModal, type BottomSheetModalProps } from '../Sheets/BottomSheetModal';

/** The sheet for everything about a bill. Its `minHeight` holds on iOS as well. */
export const BillingModalHoc = (props: BottomSheetModalProps) => <BottomSheetModal hasExactMinHeight {...props} />;
