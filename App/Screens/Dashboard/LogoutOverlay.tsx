import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { trayTagging } from '../../Analytics/trayTagging';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { useStoreState } from '../../Store/hooks';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { logOut } from './logOut';
import { logoutTexts } from './logoutTexts';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  username?: string;
  phoneNumber?: string;
  /** The feature that asked for a sign-in with a password. */
  needToSilverLoginScreenName?: string;
  needToSilverLoginScreenTitle?: string;
}

/** Asks whether to end the session; without a password, whether to begin one with it. */
export function LogoutOverlay({ isVisible, onClose, username = '', phoneNumber = '', ...wish }: Props) {
  const user = useStoreState(({ auth }) => auth.user);
  const isSeamless = user?.isSeamless ?? false;
  const { needToSilverLoginScreenName: feature = '', needToSilverLoginScreenTitle = '' } = wish;
  const texts = logoutTexts(isSeamless, { feature, title: needToSilverLoginScreenTitle, phoneNumber });

  const [isLeaving, setLeaving] = useState(false);
  const confirm = () => {
    setLeaving(true);
    if (isSeamless) trayTagging.onLogoutSeamlessConfirmButtonClick(feature);
    else trayTagging.onLogoutConfirmButtonClick();
    logOut(user);
  };
  const cancel = () => {
    if (isSeamless) trayTagging.onLogoutSeamlessCancelButtonClick(feature);
    else trayTagging.onLogoutCloseButtonClick();
    onClose();
  };
  const close = () => {
    if (isSeamless) trayTagging.onLogoutSeamlessCloseButtonClick(feature);
    else trayTagging.onLogoutCloseImageClick();
    onClose();
  };

  return (
    <BottomSheetModal
      type="secondary"
      isModalVisible={isVisible}
      title={texts.title}
      toggleModal={close}
      onDismiss={() => {}} // only its buttons and the back key close it
      onBackButtonPress={onClose}
      swipeDirection={null}
      minHeight={0}
    >
      <Text style={styles.greeting}>{user && username ? `Salut ${username},` : 'Salut,'}</Text>
      <Text style={styles.message}>{texts.message}</Text>
      <ActionButton
        type="primary"
        text={texts.confirm}
        loading={isLeaving}
        loadingText={texts.confirm}
        onPress={confirm}
      />
      <ActionButton type="default" text={texts.cancel} onPress={cancel} marginTop={12} />
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  greeting: { ...Fonts.quorvel.bold, fontSize: 20, lineHeight: 28, color: Colors.qlMineshaft },
  message: { ...Fonts.quorvel.regular, marginTop: 8, fontSize: 16, lineHeight: 22, color: Colors.qlMineshaft },
});
