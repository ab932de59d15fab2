import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { appStrings } from '../../Localisation/appStrings';

/** Shown instead of the screen to users without a number of the operator. Closing it leaves the screen. */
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
      onDismiss={() => {}} // only its buttons and the back key close it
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
