import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { Notice } from '../../Components/Notices/Notice';
import { LastPayment } from '../../Components/Payments/LastPayment';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { SheetSpinner } from '../../Components/Sheets/SheetSpinner';
import { useWhileOpen } from '../../Components/Sheets/useWhileOpen';
import { activationTexts } from '../../Localisation/paymentTexts';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { tvOptionTexts as texts } from '../../Localisation/tvTexts';
import { useOwnNumber, useStoreState } from '../../Store/hooks';
import { type QtvModalContent, type QtvOffer, QuorvelTvActions, tvOptionOf } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { closeSheet } from './sheet';

/** Confirms that an option is bought, and says what has come of it. */
export function OptionSheet({ offer }: { offer?: QtvOffer }) {
  // The sheet of a TV screen below this one may be open.
  const isVisible = useStoreState(
    ({ quorvelTv: { isModalVisible, modalContent } }) =>
      isModalVisible && (modalContent ?? '').startsWith('activateOffer'),
  );
  const content = useWhileOpen(
    isVisible,
    useStoreState(({ quorvelTv }) => quorvelTv.modalContent),
  );
  const isLoading = useWhileOpen(
    isVisible,
    useStoreState(({ quorvelTv }) => quorvelTv.loading),
  );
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
  const ownNumber = useOwnNumber();
  const isOutcomeUnknown = useStoreState(({ quorvelTv }) => quorvelTv.isOutcomeUnknown);
  if (content === 'activateOffer' && offer)
    return (
      <Notice
        isOnRed
        kind="information"
        picture={<Image source={Images.television} style={styles.television} />}
        title={texts.question}
        text={texts.summary(offer.offerShortDescription ?? offer.offerName, offer.offerPrice)}
        action={{ text: texts.goOn, onPress: () => store.dispatch(QuorvelTvActions.activateOfferAttempt(offer)) }}
      >
        <LastPayment what={tvOptionOf(offer, ownNumber)} texts={activationTexts} />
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
        title={texts.failed}
        text={isOutcomeUnknown ? topUpTexts.activationUnknown : texts.failedText}
        action={{ text: texts.close, onPress: closeSheet }}
      />
    );
  return null;
}

const styles = StyleSheet.create({
  television: { width: 192, height: 192 },
});
