import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Loading } from '../../Components/Notices/Loading';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { PaymentAgreementActions } from '../../Store/paymentAgreement';
import { store } from '../../Store/store';
import { ConfirmationOverlay, FailureOverlay, SuccessOverlay } from './agreementOverlays';
import { SnapBottomSheet } from './SnapBottomSheet';

const { paymentAgreement: texts } = appStrings;

interface Props {
  showBottomSheet: boolean;
  hideBottomSheet: () => void;
  postpone: () => void;
}

/** All steps after the date selection. Some business customers see only this sheet. */
export function PaymentAgreementSheet({ showBottomSheet, hideBottomSheet, postpone }: Props) {
  const { goBack } = useNavigation();
  const activeOverlay = useAppSelector(({ paymentAgreement }) => paymentAgreement.activeOverlay);
  const message = useAppSelector(({ paymentAgreement }) => paymentAgreement.message);
  const isOutcomeUnknown = useAppSelector(({ paymentAgreement }) => paymentAgreement.isOutcomeUnknown);
  const isAgreementAvailable = useAppSelector(({ paymentAgreement }) => paymentAgreement.getPaymentAgreementSuccess);
  const retry = () => {
    if (isAgreementAvailable) return postpone();
    store.dispatch(PaymentAgreementActions.resetPaymentAgreement());
    store.dispatch(PaymentAgreementActions.getPaymentAgreement());
  };
  return (
    <SnapBottomSheet isVisible={showBottomSheet} snapPoints={['50%', '70%']} initialPosition="50%" onBackKey={goBack}>
      {renderContent()}
    </SnapBottomSheet>
  );

  function renderContent() {
    switch (activeOverlay) {
      case 'Confirmation':
        return (
          <ConfirmationOverlay
            title={texts.confirmOverlayTitle}
            message={texts.confirmOverlayMessage}
            confirmTxt={texts.confirm}
            cancelTxt={texts.cancel}
            confirmAction={postpone}
            cancelAction={hideBottomSheet}
          />
        );
      case 'Email':
        return (
          <ConfirmationOverlay
            title={texts.emailOverlayTitle}
            message={texts.emailOverlayMessage}
            confirmTxt={texts.emailConfirm}
            cancelTxt={texts.cancel}
            confirmAction={() => store.dispatch(PaymentAgreementActions.postPaymentAgreement())}
            cancelAction={goBack}
          />
        );
      case 'Loading':
        return (
          <View style={styles.loading}>
            <Loading />
          </View>
        );
      case 'Success':
        return (
          <SuccessOverlay message={message} confirmAction={() => rootNavigationService.navigate('DashboardScreen')} />
        );
      case 'Failure':
        return <FailureOverlay {...{ message, isOutcomeUnknown }} confirmAction={goBack} onRetry={retry} />;
    }
  }
}

const styles = StyleSheet.create({ loading: { flexGrow: 1, justifyContent: 'center' } });
