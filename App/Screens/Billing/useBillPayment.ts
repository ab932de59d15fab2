import { use, useEffect, useRef, useState } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { StandaloneRoute } from '../../Navigation/routeParams';
import { BillingActions, type BillPayment, type Payer } from '../../Store/billing';
import type { PaymentResult } from '../../Store/payment';
import type { PaymentScreen } from '../../Store/paymentModule';
import { store } from '../../Store/store';
import type { BillToPay } from './CheckOut';

const GATEWAY_ROUTE = 'PaymentWebView';

/** State of the payment sheet, from the tap on "pay" to the result. The payment pages return to `returnTo`. */
export function useBillPayment(returnTo: StandaloneRoute) {
  const [sheet, setSheet] = useState({ isVisible: false, activeScreen: 'CheckOut' as PaymentScreen });
  /** Set for a partial payment, so that a retry pays the same amount. */
  const [partialPayment, setPartialPayment] = useState<BillToPay & BillPayment>();
  const showScreen = (activeScreen: PaymentScreen) => setSheet({ isVisible: true, activeScreen });

  /**
   * Identifies the payment in progress. Null after the sheet or the screen has closed, so that a late result is
   * ignored.
   */
  const currentPaymentRef = useRef<object>(null);
  useEffect(
    () => () => {
      currentPaymentRef.current = null;
    },
    [],
  );
  const isCoveredRef = useRef(false);
  isCoveredRef.current = use(IsCoveredContext);

  function pay(userInfo: Payer, billingInfo: BillToPay & BillPayment) {
    if (currentPaymentRef.current) return;
    const payment = {};
    currentPaymentRef.current = payment;
    const isCurrentPayment = () => currentPaymentRef.current === payment;

    function openGateway(payUInfo: PaymentResult) {
      if (isCoveredRef.current) finishPayment('CheckOut');
      if (!isCurrentPayment()) return false;
      setSheet({ isVisible: false, activeScreen: 'CheckOut' });
      rootNavigationService.navigate(GATEWAY_ROUTE, {
        payUInfo,
        onClose: () => isCurrentPayment() && showScreen('CheckOut'),
      });
      return true;
    }
    function finishPayment(outcome: PaymentScreen) {
      if (!isCurrentPayment()) return;
      currentPaymentRef.current = null;
      if (rootNavigationService.getCurrentRoute()?.name === GATEWAY_ROUTE) rootNavigationService.navigate(returnTo);
      showScreen(outcome);
    }
    setPartialPayment(billingInfo.amount === billingInfo.value ? undefined : billingInfo);
    showScreen('Loading');
    store.dispatch(
      BillingActions.payBill(
        userInfo,
        billingInfo,
        openGateway,
        () => finishPayment('SuccessPayment'),
        (isOutcomeUnknown) => finishPayment(isOutcomeUnknown ? 'CheckOut' : 'FailurePayment'),
      ),
    );
  }

  const hide = () => {
    currentPaymentRef.current = null;
    setSheet({ ...sheet, isVisible: false });
  };
  return {
    /** Opens the sheet for a new payment. */
    show(activeScreen: PaymentScreen) {
      currentPaymentRef.current = null;
      setPartialPayment(undefined);
      showScreen(activeScreen);
    },
    sheet: {
      ...sheet,
      partialPayment,
      onHideModal: hide,
      onCheckOut: pay,
      onEditUserInfo: () => showScreen('EditUserInfo'),
      onSubmitUserInfo: () => showScreen('CheckOut'),
      onFailPayment: () => showScreen('CheckOut'),
      onSuccessPayment: () => {
        hide();
        rootNavigationService.navigate('DashboardScreen');
      },
    },
  };
}
