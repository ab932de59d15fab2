import { type LogoutSheetOptions, useLogoutSheetProps } from '../../Components/LogOut/useLogoutSheetProps';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';

interface Props extends LogoutSheetOptions {
  isVisible: boolean;
}

/** Asks the user to confirm the logout or, if they signed in without a password, invites them to sign in with one. */
export function LogoutOverlay({ isVisible, ...options }: Props) {
  const sheet = useLogoutSheetProps(options);
  return <BottomSheetModal {...sheet} isModalVisible={isVisible} />;
}
