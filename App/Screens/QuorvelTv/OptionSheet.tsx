import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { SheetSpinner } from '../../Components/Sheets/SheetSpinner';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { activationTexts, NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { tvOptionTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector, usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import { type QtvModalContent, type QtvOffer, QuorvelTvActions, tvOptionKey } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { closeSheet } from './sheet';

export function OptionSheet({ offer }: { offer?: QtvOffer }) {
  // `isModalVisible` may belong to the sheet of a TV screen below this one.
  const isVisible = useAppSelector(
    ({ quorvelTv: { isModalVisible, modalContent } }) =>
      isModalVisible && (modalContent ?? '').startsWith('activateOffer'),
  );
  const content = useLastOpenValue(
    isVisible,
    useAppSelector(({ quorvelTv }) => quorvelTv.modalContent),
  );
  const ownNumber = usePhoneNumber();
  const isActivating = usePaymentStatus(offer ? tvOptionKey(offer, ownNumber) : '') === 'running';
  const isLoading = useLastOpenValue(isVisible, useAppSelector(({ quorvelTv }) => quorvelTv.loading) || isActivating);
  return (
    <BottomSheetModal
      type="primary"
      isModalVisible={isVisible}
      title={texts.sheet}
      minHeight={IS_SMALL_DEVICE ? '80%' : '70%'}
      swipeDirection={null}
      applyContentPaddingHorizontal={false}
      onClose={closeSheet}
    >
      {isLoading ? <SheetSpinner color="white" /> : <Body content={content} offer={offer} />}
    </BottomSheetModal>
  );
}

function Body({ content, offer }: { content: QtvModalContent | null; offer?: QtvOffer }) {
  const ownNumber = usePhoneNumber();
  const isOutcomeUnknown = useAppSelector(({ quorvelTv }) => quorvelTv.isOutcomeUnknown);
  if (content === 'activateOffer' && offer)
    return (
      <Notice
        isOnRed
        kind="information"
        image={<Image source={Images.television} style={styles.television} />}
        title={texts.question}
        text={texts.summary(offer.offerShortDescription ?? offer.offerName, offer.offerPrice)}
        action={{ text: texts.continue, onPress: () => store.dispatch(QuorvelTvActions.activateOfferAttempt(offer)) }}
      >
        <PaymentStatusNote
          paymentKey={tvOptionKey(offer, ownNumber)}
          texts={{ ...activationTexts, unanswered: texts.activationUnknown }}
        />
      </Notice>
    );
  if (content === 'activateOfferSuccess')
    return (
      <Notice
        isOnRed
        kind="success"
        title={texts.activated}
        text={texts.activatedText}
        action={{ text: texts.close, onPress: closeSheet }}
      />
    );
  if (content === 'activateOfferError')
    return (
      <Notice
        isOnRed
        title={isOutcomeUnknown ? NO_RESPONSE_TITLE : texts.failed}
        text={isOutcomeUnknown ? texts.unknownText : texts.failedText}
        action={{ text: texts.close, onPress: closeSheet }}
      />
    );
  return null;
}

/** Leaves room for a warning on small phones. */
const IMAGE_SIZE = IS_SMALL_DEVICE ? 80 : 192;

const styles = StyleSheet.create({
  television: { width: IMAGE_SIZE, height: IMAGE_SIZE },
});
