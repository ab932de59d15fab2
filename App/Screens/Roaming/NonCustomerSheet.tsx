import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { appStrings } from '../../Localisation/appStrings';

/** In the place of the screen for whoever has no number of the operator: every way out of it leaves the screen. */
export function NonCustomerSheet() {
  const { goBack } = useNavigation();
  const [isVisible, setVisible] = useState(true);
  const close = () => setVisible(false);
  return (
    <BottomSheetModal
      type="primary"
      title={appStrings.ROAMING.roaming}
      minHeight="50%"
      hasExactMinHeight
      applyContentPaddingHorizontal={false}
      isModalVisible={isVisible}
      onClose={close}
      onDismiss={() => {}} // only its controls and the back key close it
      swipeDirection={null}
      onHide={goBack}
    >
      <Notice
        isOnRed
        text={appStrings.NON_QUORVEL.nonQuorvelMessage}
        action={{ text: appStrings.LOGOUT.confirm, onPress: close }}
      />
    </BottomSheetModal>
  );
}
