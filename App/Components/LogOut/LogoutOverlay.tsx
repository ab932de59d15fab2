import { BottomSheetModal } from '../Sheets/BottomSheetModal';
import { type LogoutQuestion, useLogoutQuestion } from './useLogoutQuestion';

interface Props extends LogoutQuestion {
  isVisible: boolean;
}

/** Asks whether to end the session; without a password, whether to begin one with it. */
export function LogoutOverlay({ isVisible, ...question }: Props) {
  const sheet = useLogoutQuestion(question);
  return <BottomSheetModal {...sheet} isModalVisible={isVisible} />;
}
