import { StyleSheet, Text, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { amountFormat } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { DateFormatters } from '../../Localisation/dates';
import type { BillInfo } from '../../Store/billing';
import { Colors, Fonts, IS_ANDROID_DEVICE, Spacing, surface, typography } from '../../Theme/AppTheme';
import { BillStatus } from './billStatus';
import { PayBillButton } from './PayBillButton';

const { billing: texts } = appStrings;

interface Props {
  bill: BillInfo;
  customerId?: string;
}

export function BillDetailsHeader({ bill, customerId }: Props) {
  const { billNumber, issueDate = '', dueDate = '', value = 0, currency = 'lei', status } = bill;
  const due = DateFormatters.getDueDate(dueDate);
  const total = `${amountFormat(value ?? 0)} ${currency}`;
  return (
    <>
      <View testID="billing_header_dueDateCotainer" style={styles.summary}>
        <Text testID="billing_header_monthLbl" style={typography.subheading}>
          {DateFormatters.getMonthWithYear(issueDate)}
        </Text>
        <View style={styles.total}>
          <CompactText testID="billing_header_totalCostLbl" style={styles.amount}>
            {total}
          </CompactText>
          {Number(value) > 0 && due ? (
            <Text testID="billing_header_dueDatelbl" style={typography.body}>{`${texts.paymentUpTo} ${due}`}</Text>
          ) : null}
        </View>
      </View>
      <View testID="billing_header_paymentContainer" style={styles.card}>
        <View style={styles.numbers}>
          <View
            accessible={IS_ANDROID_DEVICE} // otherwise, TalkBack reads both columns row by row
            style={styles.number}
          >
            <Text testID="billing_header_clientCodeLbl" style={typography.note}>
              {texts.clientCode}
            </Text>
            <Text testID="billing_header_clientCodeVal" style={styles.value}>
              {customerId}
            </Text>
          </View>
          <View accessible={IS_ANDROID_DEVICE} style={[styles.number, styles.end]}>
            <Text testID="billing_header_billNumberLbl" style={[typography.note, styles.atEnd]}>
              {texts.invoiceCode}
            </Text>
            <Text testID="billing_header_billNumberValue" style={styles.value}>
              {billNumber}
            </Text>
          </View>
        </View>
        {status !== BillStatus.PAID && (
          <PayBillButton
            {...bill}
            testID="billing_header_payBillBtn"
            line={<View testID="billing_header_lineSplit" style={styles.line} />}
          />
        )}
      </View>
    </>
  );
}

/** How far the card overlaps the white summary above it. */
const OVERLAP = 30;

const styles = StyleSheet.create({
  summary: {
    paddingTop: Spacing.box,
    paddingHorizontal: Spacing.screen,
    paddingBottom: OVERLAP + Spacing.box,
    gap: 8,
    backgroundColor: Colors.qlWhite,
  },
  total: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 },
  amount: typography.figure,
  card: { ...surface, marginTop: -OVERLAP, marginHorizontal: Spacing.screen, gap: Spacing.box },
  numbers: { flexDirection: 'row', gap: Spacing.box },
  number: { flex: 1, gap: 4 },
  end: { alignItems: 'flex-end' },
  atEnd: { textAlign: 'right' },
  line: { height: 1, backgroundColor: Colors.qlLilyWhite },
  value: { ...typography.body, ...Fonts.quorvel.bold },
});
