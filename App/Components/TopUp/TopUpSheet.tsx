import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { useStoreState } from '../../Store/hooks';
import { PaymentActions } from '../../Store/payment';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { LottieSpinner } from '../Notices/LottieSpinner';
import { BottomSheetModal } from '../Sheets/BottomSheetModal';
import { sheetBodies } from './sheetBodies';
import { openBody, type SheetBody } from './sheetBody';
import { useOpenState } from './useOpenState';
import { type TopUpForm, useTopUpForm } from './useTopUpForm';

const { setTopUpProps } = TopUpActions;
const USUAL_AMOUNT = 5;

function begin(form: TopUpForm) {
  const { modalContent, topUpAmount, euroToRonAmount } = store.getState().topUp;
  store.dispatch(PaymentActions.getCardsAttempt());
  if (sheetBodies[modalContent]?.isPrefilled) form.prefill();
  if (modalContent === 'topUp' && !form.isOtherNumber) store.dispatch(TopUpActions.getRecommendedTopUpValueAttempt());
  else if (euroToRonAmount === null) store.dispatch(TopUpActions.convertEuroToRonAttempt(topUpAmount));
  store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', false));
}

function end(form: TopUpForm) {
  store.dispatch(TopUpActions.showTopUpModal(false));
  store.dispatch(setTopUpProps('isTopUpDataEdit', false));
  const lastCard = store.getState().payment.paymentMethods.at(-1);
  if (lastCard) store.dispatch(PaymentActions.updateSelectedPaymentMethod(lastCard));
  store.dispatch(setTopUpProps('topUpAmount', USUAL_AMOUNT));
  store.dispatch(TopUpActions.convertEuroToRonAttempt(USUAL_AMOUNT));
  form.reset();
  store.dispatch(setTopUpProps('spinnerLoading', true));
  store.dispatch(setTopUpProps('isFixedAmount', false));
  store.dispatch(setTopUpProps('topUpUrl3DS', null));
  store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', false));
}

/** The sheet in which credit is paid for. What it shows stands in `sheetBodies`. */
export function TopUpSheet() {
  const user = useStoreState(({ auth }) => auth.user);
  const isVisible = useStoreState(({ topUp }) => topUp.isModalVisible);
  const isPaying = useStoreState(({ topUp }) => topUp.isPaying);
  const key = useOpenState(({ topUp }) => topUp.modalContent);
  const isLoading = useOpenState(({ topUp }) => topUp.spinnerLoading);

  const current = useTopUpForm(user);
  const shown = useRef(current);
  if (isVisible) shown.current = current;
  const form = shown.current;

  const { Body, minHeight, backTo, isPatient } = sheetBodies[key] ?? NOTHING;
  const now = { isSeamless: user?.isSeamless === true, areContactsOpen: form.areContactsOpen };
  const [small, other] = typeof minHeight === 'function' ? minHeight(now) : minHeight;

  const dismiss = () => end(current);
  /** While something is paid, its answer is waited for; the bank's pages are left for the form that led to them. */
  const leave = () => {
    if (isPaying) return;
    if (backTo) openBody(backTo);
    else dismiss();
  };
  return (
    <BottomSheetModal
      isModalVisible={isVisible}
      type="secondary"
      title={appStrings.TOP_UP_OPTION.topUpSim}
      minHeight={IS_SMALL_DEVICE ? small : other}
      swipeDirection={null}
      hasOwnScroll
      applyContentPaddingHorizontal={false}
      closeIconHidden={isPaying}
      onWillShow={() => begin(current)}
      toggleModal={leave}
      onBackButtonPress={leave}
      onDismiss={() => !backTo && leave()}
    >
      {isLoading && !isPatient ? (
        <View style={styles.spinner}>
          <LottieSpinner spinnerStyles={SPINNER} />
        </View>
      ) : (
        Body && <Body form={form} dismiss={dismiss} />
      )}
    </BottomSheetModal>
  );
}

const NOTHING: Partial<SheetBody> & Pick<SheetBody, 'minHeight'> = { minHeight: ['90%', '90%'] };
const SPINNER = { width: 180, height: 180 };

const styles = StyleSheet.create({ spinner: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' } });
