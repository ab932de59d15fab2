import { QLButton } from 'rn-qlx-foundation';
import { appStrings } from '../../Localisation/appStrings';
import type { BillInfo } from './bills';

const { billing, payment } = appStrings;

/** Where nothing is due it says so, and takes no press. */
export function PayBillButton({ value, togglePayBill, testID }: BillInfo & { testID: string }) {
  const isDue = Number(value) > 0;
  if (isDue && !togglePayBill) return null;
  return (
    <QLButton
      title={isDue ? billing.payNow : payment.billPaid}
      disabled={!isDue}
      onPress={togglePayBill}
      testID={testID}
    />
  );
}
