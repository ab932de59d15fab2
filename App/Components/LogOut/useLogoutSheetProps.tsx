import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { trayTagging } from '../../Analytics/trayTagging';
import { useUser } from '../../Store/hooks';
import { typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import type { BottomSheetModalProps } from '../Sheets/BottomSheetModal';
import { logOut } from './logOut';
import { logoutTexts } from './logoutTexts';

export interface LogoutSheetOptions {
  onClose: () => void;
  username?: string;
  phoneNumber?: string;
  /** The feature that requires signing in with a password. */
  needToSilverLoginScreenName?: string;
  needToSilverLoginScreenTitle?: string;
}

/** Returns the logout question as props, so that a sheet that is already open can switch to it. */
export function useLogoutSheetProps({
  onClose,
  username = '',
  phoneNumber = '',
  needToSilverLoginScreenName: feature = '',
  needToSilverLoginScreenTitle = '',
}: LogoutSheetOptions): BottomSheetModalProps {
  const user = useUser();
  const isSeamless = user?.isSeamless ?? false;
  const texts = logoutTexts(isSeamless, { feature, title: needToSilverLoginScreenTitle, phoneNumber });

  const [isLoggingOut, setLoggingOut] = useState(false);
  const confirm = () => {
    setLoggingOut(true);
    if (isSeamless) trayTagging.onLogoutSeamlessConfirmButtonClick(feature);
    else trayTagging.onLogoutConfirmButtonClick();
    logOut();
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

  return {
    type: 'secondary',
    title: texts.title,
    toggleModal: close,
    onDismiss: () => {}, // only the buttons and the back key close the sheet
    onBackButtonPress: onClose,
    swipeDirection: null,
    minHeight: 0,
    children: (
      <>
        <Text style={styles.greeting}>{user && username ? `Salut ${username},` : 'Salut,'}</Text>
        <Text style={styles.message}>{texts.message}</Text>
        <ActionButton text={texts.confirm} loading={isLoggingOut} loadingText={texts.confirm} onPress={confirm} />
        <ActionButton type="default" text={texts.cancel} onPress={cancel} marginTop={12} />
      </>
    ),
  };
}

const styles = StyleSheet.create({
  greeting: typography.heading,
  message: { ...typography.body, marginTop: 8 },
});
