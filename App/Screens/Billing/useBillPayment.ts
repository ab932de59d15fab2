import { use, useEffect, useRef, useState } from 'react';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import type { BillToPay } from '../../Components/Billing/CheckOut';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import { BillingActions, type BillPayment, type Payer } from '../../Store/billing';
import type { PaymentResult } from '../../Store/payment';
import type { PaymentScreen } from '../../Store/paymentModule';
import { store } from '../../Store/store';

interface Options {
  /** The screen that the gateway's pages lead back to. */
  returnTo: RouteName;
  onPaid?: () => void;
  /** The gateway's pages were left. The bank may have agreed although its page never came back. */
  onLeft: () => void;
}

/** What the sheet shows from the press on "pay" until a bill is paid. */
export function useBillPayment({ returnTo, onPaid, onLeft }: Options) {
  const [sheet, setSheet] = useState({ isVisible: false, activeScreen: 'CheckOut' as PaymentScreen });
  const show = (activeScreen: PaymentScreen) => setSheet({ isVisible: true, activeScreen });

  /** What is waited for. Whoever closes the sheet or the screen has given it up: its answer leads nowhere. */
  const awaited = useRef<object>(undefined);
  const hide = () => {
    awaited.current = undefined;
    setSheet({ ...sheet, isVisible: false });
  };
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
      awaited.current = undefined;
    },
    [],
  );
  const isCovered = useRef(false);
  isCovered.current = use(IsCovered);

  const paid = () => {
    show('SuccessPayment');
    onPaid?.();
  };

  function pay(userInfo: Payer, billingInfo: BillToPay & BillPayment) {
    if (awaited.current) return; // the second of two presses
    const payment = {};
    awaited.current = payment;
    const once = (end: () => void) => {
      if (awaited.current !== payment) return;
      awaited.current = undefined;
      end();
    };
    show('Loading');
    store.dispatch(
      BillingActions.payBill(
        userInfo,
        billingInfo,
        (result) => once(() => (isCovered.current ? show('CheckOut') : openGateway(result))),
        paid,
        () => once(() => show('FailurePayment')),
      ),
    );
  }

  function openGateway(payUInfo: PaymentResult) {
    let isPaid = false;
    setSheet({ isVisible: false, activeScreen: 'CheckOut' });
    rootNavigationService.navigate('PaymentWebView', {
      payUInfo,
      returnTo,
      onSuccessPayment: () => {
        isPaid = true;
        paid();
      },
      onClose: () => {
        if (!isPaid && isOpen.current) onLeft();
      },
    });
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
