import { type Ref, use, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { IsCovered } from 'rn-qlx-foundation/Components/IsCovered';
import type { BillToPay } from '../../Components/Billing/CheckOut';
import { PayBillSheet } from '../../Components/Billing/PayBillSheet';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import { DateFormatters } from '../../Localisation/dates';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { BillingActions, type BillPayment, type Payer } from '../../Store/billing';
import { useStoreState } from '../../Store/hooks';
import type { PaymentResult } from '../../Store/payment';
import type { PaymentScreen } from '../../Store/paymentModule';
import { store } from '../../Store/store';
import { currentBillOf, invoiceNumberOf, payerOf, presentBill } from './bills';

export interface PayBillHandle {
  show: (screen: PaymentScreen) => void;
}

interface Props {
  /** Asks for the present bill again. */
  loadBill: () => void;
  ref: Ref<PayBillHandle>;
}

/** The payment of the present bill, from the press on its button until it is paid. */
export function PayBill({ loadBill, ref }: Props) {
  const bill = useStoreState(currentBillOf);
  const invoiceNo = useStoreState(invoiceNumberOf);
  const [payer] = useState(() => payerOf(store.getState().auth.user ?? {}));
  const [sheet, setSheet] = useState({ isVisible: false, screen: 'CheckOut' as PaymentScreen });
  const show = (screen: PaymentScreen) => setSheet({ isVisible: true, screen });
  useImperativeHandle(ref, () => ({ show }));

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
    loadBill();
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
    setSheet({ isVisible: false, screen: 'CheckOut' });
    rootNavigationService.navigate('PaymentWebView', {
      payUInfo,
      onSuccessPayment: () => {
        isPaid = true;
        paid();
      },
      onClose: () => {
        if (isPaid || !isOpen.current) return;
        // The bank may have agreed although its page never came back: only the bill knows what is still due.
        loadBill();
        show('CheckOut');
      },
    });
  }

  const { value = 0, currency = 'lei', startDate } = bill ? presentBill(bill) : {};
  const hasNothingToPay = sheet.screen === 'CheckOut' && !(value > 0);
  return (
    <PayBillSheet
      isVisible={sheet.isVisible && !hasNothingToPay}
      activeScreen={sheet.screen}
      billInfo={{
        value,
        unit: currency,
        timePeriod: startDate && billPaymentTexts.bill(DateFormatters.getMonthWithYear(startDate)),
        invoiceNo,
      }}
      paymentUserInfo={payer}
      onHideModal={hide}
      onCheckOut={pay}
      onEditUserInfo={() => show('EditUserInfo')}
      onSubmitUserInfo={() => show('CheckOut')}
      onFailPayment={() => show('CheckOut')}
      onSuccessPayment={() => {
        hide();
        rootNavigationService.navigate('DashboardScreen');
      }}
    />
  );
}
