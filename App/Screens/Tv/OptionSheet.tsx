import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { LottieSpinner } from '../../Components/Notices/LottieSpinner';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { useWhileOpen } from '../../Components/Sheets/useWhileOpen';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { tvOptionTexts as texts } from '../../Localisation/tvTexts';
import { useStoreState } from '../../Store/hooks';
import { type QtvModalContent, type QtvOffer, QuorvelTvActions } from '../../Store/quorvelTv';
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
      {isLoading ? (
        <View style={styles.spinner}>
          <LottieSpinner spinnerColor="white" spinnerStyles={SPINNER} />
        </View>
      ) : (
        <Body content={content} offer={offer} />
      )}
    </BottomSheetModal>
  );
}

function Body({ content, offer }: { content: QtvModalContent | null; offer?: QtvOffer }) {
  const isOutcomeUnknown = useStoreState(({ quorvelTv }) => quorvelTv.serverError?.isOutcomeUnknown);
  if (content === 'activateOffer' && offer)
    return (
      <Notice
        isOnRed
        kind="information"
        picture={<Image source={Images.television} style={styles.television} />}
        title={texts.question}
        text={texts.summary(offer.offerShortDescription ?? offer.offerName, offer.offerPrice)}
        action={{ text: texts.goOn, onPress: () => store.dispatch(QuorvelTvActions.activateOfferAttempt(offer)) }}
      />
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

const SPINNER = { width: 180, height: 180 };

const styles = StyleSheet.create({
  spinner: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  television: { width: 192, height: 192 },
});
