import { memo, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { billPaymentTexts } from '../../Localisation/billPaymentTexts';
import { DateFormatters } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import type { PaymentScreen } from '../../Store/paymentModule';
import { store } from '../../Store/store';
import { getBillPayer, selectCurrentBill, selectInvoiceNumber, toCurrentBillInfo } from './bills';
import { PayBillSheet } from './PayBillSheet';
import { useBillPayment } from './useBillPayment';

export interface PayBillHandle {
  show: (screen: PaymentScreen) => void;
}

interface Props {
  /** Reloads the current bill and its invoice number. */
  loadBill: () => void;
  /** Called when a new bill has been issued. Must load it, otherwise the previous amount would be paid for it. */
  onNewInvoice: () => void;
  ref: Ref<PayBillHandle>;
}

export const PayBill = memo(function PayBill({ loadBill, onNewInvoice, ref }: Props) {
  const isBillLoading = useAppSelector(({ billing }) => billing.loadingCurrentBill);
  const hasBillFailed = useAppSelector(({ billing }) => billing.currentBillError !== null);
  /** Stays in the open sheet while a new bill loads, also after an error, but can't be paid. */
  const bill = useLastOpenValue(!isBillLoading && !hasBillFailed, useAppSelector(selectCurrentBill));
  const invoiceNo = useAppSelector(selectInvoiceNumber);
  const lastInvoiceNo = useRef('');
  useLayoutEffect(() => {
    if (!invoiceNo) return; // loading
    if (lastInvoiceNo.current && lastInvoiceNo.current !== invoiceNo) onNewInvoice();
    lastInvoiceNo.current = invoiceNo;
  }, [invoiceNo, onNewInvoice]);
  const [payer] = useState(() => getBillPayer(store.getState().auth.user ?? {}));
  const { show, sheet } = useBillPayment('BillingScreen');
  useImperativeHandle(ref, () => ({ show }));

  const { value = 0, currency = 'lei', startDate } = bill ? toCurrentBillInfo(bill) : {};
  const isNumberMissing = useAppSelector(({ dashboard }) => !dashboard.paymentLoading) && !invoiceNo;
  const isIncomplete = isNumberMissing || hasBillFailed;
  const activeScreen = sheet.activeScreen === 'CheckOut' && isIncomplete ? 'BillFailure' : sheet.activeScreen;
  const hasNothingToPay = sheet.activeScreen === 'CheckOut' && !hasBillFailed && !(value > 0);
  return (
    <PayBillSheet
      {...sheet}
      activeScreen={activeScreen}
      isVisible={sheet.isVisible && !hasNothingToPay}
      onFailPayment={() => {
        if (isIncomplete) loadBill();
        sheet.onFailPayment();
      }}
      billInfo={{
        value,
        unit: currency,
        timePeriod: startDate && billPaymentTexts.bill(DateFormatters.getMonthWithYear(startDate)),
        invoiceNo: isBillLoading ? '' : invoiceNo,
      }}
      paymentUserInfo={payer}
    />
  );
});
