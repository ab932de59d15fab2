import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { appStrings } from '../../Localisation/appStrings';
import type { BillInfo } from '../../Store/billing';
import { Colors } from '../../Theme/AppTheme';

const { billing, payment } = appStrings;

interface Props extends BillInfo {
  testID: string;
  /** Shown above the button, and only together with it. */
  line?: ReactNode;
}

/** Disabled, with the label "paid", if nothing is due. */
export function PayBillButton({ value, togglePayBill, testID, line }: Props) {
  const isDue = Number(value) > 0;
  if (isDue && !togglePayBill) return null;
  return (
    <>
      {line}
      <QLButton
        title={isDue ? billing.payNow : payment.billPaid}
        disabled={!isDue}
        disabledTextStyle={styles.paid}
        onPress={togglePayBill}
        testID={testID}
      />
    </>
  );
}

const styles = StyleSheet.create({ paid: { color: Colors.qlMineshaft } });
