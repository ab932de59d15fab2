import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { appStrings } from '../../Localisation/appStrings';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';

const { serviceStatus: texts, ROAMING } = appStrings;

interface Question {
  title: string;
  message: string;
  image?: number;
  loading: boolean;
  /** A text if there was no response: what to check before trying again. */
  error: boolean | string;
}

interface Props extends Question {
  isVisible: boolean;
  onConfirm: () => void;
  onPressNo?: () => void;
  onCloseModal: () => void;
}

/** Asks for confirmation, then shows the progress, and a retry button if the action failed. */
export function ConfirmationOverlay({ isVisible, onConfirm, onPressNo, onCloseModal, ...question }: Props) {
  const { title, message, image, loading, error } = useLastOpenValue<Question>(isVisible, question);
  return (
    <BottomSheetModal
      type="secondary"
      title={ROAMING.roaming}
      minHeight="80%"
      hasExactMinHeight
      applyContentPaddingHorizontal={false}
      isModalVisible={isVisible}
      onClose={onCloseModal}
    >
      {error ? (
        <Notice
          title={error === true ? texts.confirmationOverlayError : NO_RESPONSE_TITLE}
          text={error === true ? texts.serviceStatusErrorMessage : error}
          action={{ text: texts.serviceStatusErrorButton, onPress: onConfirm }}
        />
      ) : (
        <Notice
          kind="information"
          image={image && <Image source={image} style={styles.image} />}
          title={title}
          text={message}
          action={{ text: texts.confirmationOverlayYESButton, onPress: onConfirm, isBusy: loading }}
          secondAction={{
            text: texts.confirmationOverlayNOButton,
            disabled: loading, // the request has already been sent
            onPress: () => {
              onPressNo?.();
              onCloseModal();
            },
          }}
        />
      )}
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({ image: { width: 96, height: 96 } });
