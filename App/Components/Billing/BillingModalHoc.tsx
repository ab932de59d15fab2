import { BottomSheetModal, type BottomSheetModalProps } from '../Sheets/BottomSheetModal';

/** The sheet around what concerns a bill: on every phone as high as it is told. */
export const BillingModalHoc = (props: BottomSheetModalProps) => <BottomSheetModal keepsHeight {...props} />;
