import { use, useEffect, useRef, useState } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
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
  /** The part of the bill that was tried: after a refusal the button pays no other amount than before. */
  const [triedPart, setTriedPart] = useState<number>();
  const turnTo = (activeScreen: PaymentScreen) => setSheet({ isVisible: true, activeScreen });

  /** The press on "pay" whose outcome is waited for. Null once sheet or screen were closed: then it leads nowhere. */
  const awaited = useRef<object>(null);
  useEffect(
    () => () => {
      awaited.current = null;
    },
    [],
  );
  const isCovered = useRef(false);
  isCovered.current = use(IsCoveredContext);

  function pay(userInfo: Payer, billingInfo: BillToPay & BillPayment) {
    if (awaited.current) return;
    const press = {};
    awaited.current = press;
    const isAwaited = () => awaited.current === press;

    function openGateway(payUInfo: PaymentResult) {
      if (isCovered.current) end('CheckOut');
      if (!isAwaited()) return false;
      setSheet({ isVisible: false, activeScreen: 'CheckOut' });
      rootNavigationService.navigate(GATEWAY, { payUInfo, onClose: () => isAwaited() && turnTo('CheckOut') });
      return true;
    }
    function end(outcome: PaymentScreen) {
      if (!isAwaited()) return;
      awaited.current = null;
      if (rootNavigationService.getCurrentRoute()?.name === GATEWAY) rootNavigationService.navigate(returnTo);
      turnTo(outcome);
    }
    setTriedPart(billingInfo.amount === billingInfo.value ? undefined : billingInfo.amount);
    turnTo('Loading');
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

  const hide = () => {
    awaited.current = null;
    setSheet({ ...sheet, isVisible: false });
  };
  return {
    /** The sheet opens for a new payment. */
    show(activeScreen: PaymentScreen) {
      awaited.current = null;
      setTriedPart(undefined);
      turnTo(activeScreen);
    },
    sheet: {
      ...sheet,
      triedPart,
      onHideModal: hide,
      onCheckOut: pay,
      onEditUserInfo: () => turnTo('EditUserInfo'),
      onSubmitUserInfo: () => turnTo('CheckOut'),
      onFailPayment: () => turnTo('CheckOut'),
      onSuccessPayment: () => {
        hide();
        rootNavigationService.navigate('DashboardScreen');
      },
    },
  };
}
