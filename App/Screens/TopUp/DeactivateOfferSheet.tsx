import { useLayoutEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { costControlTagging } from '../../Analytics/costControlEvents';
import { BoldText } from '../../Components/Controls/BoldText';
import { Notice } from '../../Components/Notices/Notice';
import { SheetSpinner } from '../../Components/Sheets/SheetSpinner';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { WhiteSheet } from '../../Components/Sheets/WhiteSheet';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import type { OfferDeactivation } from './DeactivateButton';
import { isMainOffer } from './grouping';

const texts = appStrings.TOP_UP_OPTION;

function deactivateOffer({ offer, isRenewalOnly }: OfferDeactivation) {
  const { customerType, qlPhoneNumber, sid } = store.getState().auth.user?.legacyRole ?? {};
  const { offerId, offerName, startDate, instanceId } = offer;
  const data = { customerType, qlPhoneNumber, sid, offerId, offerName, startDate, instanceId };
  if (!isRenewalOnly) return store.dispatch(TopUpActions.deactivatePrepaidOfferRequest(data));
  store.dispatch(TopUpActions.stopRecurrencePrepaidOfferRequest(data));
  if (isMainOffer(offer)) costControlTagging.onConfirmDeactivateRecurrenceClick(offer);
  else costControlTagging.onConfirmDeactivateExtraoptionRecurrenceClick(offer);
}

function trackCancel({ offer, isRenewalOnly }: OfferDeactivation) {
  if (!isRenewalOnly) return;
  if (isMainOffer(offer)) costControlTagging.onQuitDeactivateRecurrenceClick();
  else costControlTagging.onQuitDeactivateExtraoptionRecurrenceClick();
}

interface Props {
  isVisible: boolean;
  deactivation?: OfferDeactivation;
  onClose: () => void;
}

const resetOutcome = () => void store.dispatch(TopUpActions.resetActivationOffer());

export function DeactivateOfferSheet({ isVisible, deactivation, onClose }: Props) {
  useLayoutEffect(() => resetOutcome, []); // a link may close the screen while the sheet is open
  const close = () => {
    onClose();
    resetOutcome();
  };
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={texts.cta2}
      minHeight={IS_SMALL_DEVICE ? '65%' : '55%'}
      toggleModal={close}
      onDismiss={close}
    >
      {deactivation && <Body {...deactivation} isVisible={isVisible} close={close} />}
    </WhiteSheet>
  );
}

function Body({ isVisible, close, ...deactivation }: OfferDeactivation & { isVisible: boolean; close: () => void }) {
  const isRunning = useLastOpenValue(
    isVisible,
    useAppSelector(({ topUp }) => topUp.offerLoadingActivation !== null),
  );
  const status = useLastOpenValue(
    isVisible,
    useAppSelector(({ topUp }) => topUp.offerActivationStatus),
  );
  const { offer, isRenewalOnly } = deactivation;
  if (isRunning)
    return (
      <SheetSpinner
        text={isRenewalOnly ? texts.isDeactivatingRecurrence : texts.isDeactivating}
        style={styles.running}
      />
    );
  const backAction = { text: texts.goBackDeactivate, onPress: close };
  if (status === 'unknown')
    return (
      <Notice
        title={NO_RESPONSE_TITLE}
        text={costControlTexts.checkBeforeRetry[isRenewalOnly ? 'stop' : 'delete']}
        action={backAction}
      />
    );
  if (status)
    return (
      <Notice
        kind="success"
        title={
          <>
            {isRenewalOnly ? texts.youDeactivateRecurrence : texts.youDeactivate}
            {offer.offerName}
          </>
        }
        action={backAction}
      />
    );
  if (status === false)
    return (
      <Notice
        title={isRenewalOnly ? texts.errorDeactivateRecurrenceMessage : texts.errorDeactivateMessage}
        action={backAction}
      />
    );
  return (
    <Notice
      kind="information"
      text={
        <Text style={typography.subheading}>
          {isRenewalOnly ? texts.questionDeactivateRecurrence : texts.questionDeactivate}
          <BoldText>{offer.offerName}</BoldText>?
        </Text>
      }
      action={{
        text: isRenewalOnly ? costControlTexts.confirmStop : costControlTexts.confirmDelete,
        onPress: () => void deactivateOffer(deactivation),
      }}
      secondAction={{
        text: texts.cancel,
        onPress: () => {
          close();
          trackCancel(deactivation);
        },
      }}
    />
  );
}

const styles = StyleSheet.create({
  running: { padding: Spacing.page },
});
