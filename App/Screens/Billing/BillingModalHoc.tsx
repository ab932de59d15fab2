import { BottomSheetModal, type BottomSheetModalProps } from '../../Components/Sheets/BottomSheetModal';

/** Bottom sheet for billing. `minHeight` applies unchanged on iOS too. */
export const BillingModalHoc = (props: BottomSheetModalProps) => <BottomSheetModal hasExactMinHeight {...props} />;
