import { use, useEffect, useRef, useState } from 'react';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import type { BillToPay } from '../../Components/Billing/CheckOut';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import { BillingActions, type BillPayment, type Payer } from '../../Store/billing';
import type { PaymentResult } from '../../Store/payment';
import type { PaymentScreen } from '../../Store/paymentModule';
import { store } from '../../Store/store';

const GATEWAY = 'PaymentWebView';

/** What the sheet shows from the press on "pay" until a bill is paid. The gateway's pages lead back to `returnTo`. */
export function useBillPayment(returnTo: RouteName) {
  const [sheet, setSheet] = useState({ isVisible: false, activeScreen: 'CheckOut' as PaymentScreen });
  const show = (activeScreen: PaymentScreen) => setSheet({ isVisible: true, activeScreen });

  /** Whoever closes the sheet or the screen has given up what they waited for: it leads nowhere. */
  const isWaiting = useRef(false);
  const hide = () => {
    isWaiting.current = false;
    setSheet({ ...sheet, isVisible: false });
  };
  useEffect(
    () => () => {
      isWaiting.current = false;
    },
    [],
  );
  const isCovered = useRef(false);
  isCovered.current = use(IsCovered);

  function openGateway(payUInfo: PaymentResult) {
    if (isCovered.current) end('CheckOut');
    if (!isWaiting.current) return false;
    setSheet({ isVisible: false, activeScreen: 'CheckOut' });
    rootNavigationService.navigate(GATEWAY, { payUInfo, onClose: () => isWaiting.current && show('CheckOut') });
    return true;
  }
  function end(outcome: PaymentScreen) {
    if (!isWaiting.current) return;
    isWaiting.current = false;
    if (rootNavigationService.getCurrentRoute()?.name === GATEWAY) rootNavigationService.navigate(returnTo);
    show(outcome);
  }
  function pay(userInfo: Payer, billingInfo: BillToPay & BillPayment) {
    isWaiting.current = true;
    show('Loading');
    store.dispatch(
      BillingActions.payBill(
        userInfo,
        billingInfo,
        openGateway,
        () => end('SuccessPayment'),
        (isOutcomeUnknown) => end(isOutcomeUnknown ? 'CheckOut' : 'FailurePayment'),
      ),
    );
  }

  return {
    show,
    sheet: {
      ...sheet,
      onHideModal: hide,
      onCheckOut: pay,
      onEditUserInfo: () => show('EditUserInfo'),
      onSubmitUserInfo: () => show('CheckOut'),
      onFailPayment: () => show('CheckOut'),
      onSuccessPayment: () => {
        hide();
        rootNavigationService.navigate('DashboardScreen');
      },
    },
  };
}
