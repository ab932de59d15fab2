import { StyleSheet, Text } from 'react-native';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isNoConsumer, isPrepaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { activationTexts, NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
import { CHECK_BEFORE_RETRY, topUpTexts } from '../../Localisation/topUpTexts';
import type { RoamingOption } from '../../Store/countries';
import { useAppSelector, usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import { optionKey } from '../../Store/topUp';
import { Colors, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { activateOffer } from './requests';

const { Offers: texts } = appStrings;

interface Props {
  visible: boolean;
  user: AppUser;
  offer: RoamingOption;
  closeModal: () => void;
}

/** Asks to confirm the purchase of an option, then shows the result. */
export const PaymentOverlay = ({ visible, closeModal, ...purchase }: Props) => (
  <BottomSheetModal
    type="primary"
    title={texts.chooseOptionTitle}
    minHeight="80%"
    hasExactMinHeight
    applyContentPaddingHorizontal={false}
    isModalVisible={visible}
    onClose={closeModal}
    closeTestID="Roaming-Payment-Close-Button"
  >
    <Purchase {...purchase} onClose={closeModal} />
  </BottomSheetModal>
);

function Purchase({ user, offer, onClose }: Pick<Props, 'user' | 'offer'> & { onClose: () => void }) {
  const isDone = useAppSelector(({ roamingState }) => roamingState.offerActivationStatus);
  const hasFailed = useAppSelector(({ roamingState }) => roamingState.offerActivationError);
  const reason = useAppSelector(({ roamingState }) => roamingState.activationErrorMessage);
  const paymentKey = optionKey(offer.offerId, usePhoneNumber());
  const isRunning = usePaymentStatus(paymentKey) === 'running';
  // Also true while the active offers are unknown.
  const mayHaveNationalOffer = useAppSelector(
    ({ roamingState }) =>
      roamingState.activeOffersList?.activeOffersList.some(({ isNational }) => isNational) !== false,
  );
  if (isDone)
    return (
      <Notice
        isOnRed
        kind="success"
        title={texts.paymentOverlaySuccessModalTitle}
        text={texts.paymentOverlaySuccessTitle}
        action={{ text: texts.paymentOverlayCloseButton, onPress: onClose, testID: 'Roaming-Payment-Success' }}
      />
    );
  if (hasFailed) {
    const isOutcomeUnknown = reason === topUpTexts.activationUnknown;
    return (
      <Notice
        isOnRed
        title={isOutcomeUnknown ? NO_RESPONSE_TITLE : texts.paymentOverlayErrorTitle}
        text={isOutcomeUnknown ? CHECK_BEFORE_RETRY.option : (reason ?? texts.paymentOverlayErrorSubtitle)}
        action={{ text: texts.paymentOverlayCloseButtonError, onPress: onClose, testID: 'Roaming-Payment-Error' }}
      />
    );
  }

  const { qlCRMRole = '' } = user.legacyRole ?? {};
  const isBusiness = isNoConsumer(user);
  return (
    <Notice
      isOnRed
      kind="information"
      iconOverrides={{ icon: Images.watch }}
      title={texts.paymentOverlayTitle}
      text={offer.offerName}
      action={{
        text: isBusiness && qlCRMRole !== 'Chooser' ? texts.paymentOverlayEBUButton : texts.paymentOverlayButton,
        onPress: () => activateOffer(offer.offerId),
        isBusy: isRunning,
        testID: 'Roaming-Payment-Overlay',
      }}
    >
      <PaymentStatusNote paymentKey={paymentKey} texts={activationTexts} />
      {mayHaveNationalOffer && (isPrepaid(user) || isHybrid(user)) && (
        <Text style={styles.note}>{topUpTexts.endsNationalOffers}</Text>
      )}
      {isBusiness && ['SubUser', 'SubUserMigrated'].includes(qlCRMRole) && (
        <Text style={styles.note}>{texts.paymentEBUAcceptance}</Text>
      )}
    </Notice>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.body, textAlign: 'center', color: Colors.qlWhite },
});
