import { memo, type Ref, useImperativeHandle, useState } from 'react';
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
  ref: Ref<PayBillHandle>;
}

export const PayBill = memo(function PayBill({ loadBill, ref }: Props) {
  const bill = useAppSelector(selectCurrentBill);
  const invoiceNo = useAppSelector(selectInvoiceNumber);
  const [payer] = useState(() => getBillPayer(store.getState().auth.user ?? {}));
  const { show, sheet } = useBillPayment('BillingScreen');
  useImperativeHandle(ref, () => ({ show }));

  const { value = 0, currency = 'lei', startDate } = bill ? toCurrentBillInfo(bill) : {};
  const isNumberMissing = useAppSelector(({ dashboard }) => !dashboard.paymentLoading) && !invoiceNo;
  const activeScreen = sheet.activeScreen === 'CheckOut' && isNumberMissing ? 'FailurePayment' : sheet.activeScreen;
  const hasNothingToPay = sheet.activeScreen === 'CheckOut' && !(value > 0);
  return (
    <PayBillSheet
      {...sheet}
      activeScreen={activeScreen}
      isVisible={sheet.isVisible && !hasNothingToPay}
      onFailPayment={() => {
        if (isNumberMissing) loadBill();
        sheet.onFailPayment();
      }}
      billInfo={{
        value,
        unit: currency,
        timePeriod: startDate && billPaymentTexts.bill(DateFormatters.getMonthWithYear(startDate)),
        invoiceNo,
      }}
      paymentUserInfo={payer}
    />
  );
});
