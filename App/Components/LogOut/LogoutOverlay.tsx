import { BottomSheetModal } from '../Sheets/BottomSheetModal';
import { type LogoutSheetOptions, useLogoutSheetProps } from './useLogoutSheetProps';

interface Props extends LogoutSheetOptions {
  isVisible: boolean;
}

/** Asks whether to end the session; without a password, whether to begin one with it. */
export function LogoutOverlay({ isVisible, ...options }: Props) {
  const sheet = useLogoutSheetProps(options);
  return <BottomSheetModal {...sheet} isModalVisible={isVisible} />;
}
