import { Image, type ImageProps } from 'expo-image';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Circle, ContentLoader, Rect } from 'rn-qlx-billing/Components/ContentLoader';
import { ErrorScreen } from 'rn-qlx-foundation';
import { CompactText } from '../../Components/Controls/CompactText';
import { IconButton } from '../../Components/Controls/IconButton';
import { Touchable } from '../../Components/Controls/Touchable';
import { amountFormat } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { DateFormatters } from '../../Localisation/dates';
import type { BillInfo } from '../../Store/billing';
import { Colors, Fonts, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { PayBillButton } from './PayBillButton';

const { billing: texts, COMMON } = appStrings;

interface Props extends BillInfo {
  isLoading?: boolean;
  isError?: boolean;
  startDate?: string;
  endDate?: string;
  imageListProp?: readonly ImageProps['source'][];
  /** Describes the images, for screen readers. */
  serviceNames?: string;
  /** Explains why the amount is negative. */
  toggleModal?: () => void;
  onTryAgainPress?: () => void;
  onDetailPress: (bill: BillInfo) => void;
}

export const CurrentBillCard = memo(function CurrentBillCard({
  isLoading = true,
  isError = false,
  onTryAgainPress,
  ...bill
}: Props) {
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" testID="billing_currentBill-title" style={typography.title}>
        {texts.billing_current_bill_title}
      </Text>
      <View testID="billing_currentBill_container" style={surface}>
        {isLoading ? <LoadingPlaceholder /> : isError ? <Failure onRetry={onTryAgainPress} /> : <Content {...bill} />}
      </View>
    </View>
  );
});

function Content({
  startDate = '',
  endDate = '',
  imageListProp = [],
  serviceNames,
  toggleModal,
  onDetailPress,
  ...bill
}: Props) {
  const { value, currency, issueDate = '', dueDate = '', togglePayBill } = bill;
  const { getDueDate, getMonth, getTimePeriod, getYear } = DateFormatters;
  const amount = `${amountFormat(value)} ${currency}`;
  return (
    <View testID="billing_currentBill_currentBillView">
      {startDate ? (
        <Text testID="billing_currentBill_billDateLbl" style={styles.bold}>
          {`${getYear(startDate)} | ${getTimePeriod(startDate, endDate)}`}
        </Text>
      ) : null}
      <CompactText testID="billing_currentBill_billMonthLbl" style={styles.month}>
        {getMonth(issueDate)}
      </CompactText>
      <View testID="billing_currentBill_lineSplitOne" style={styles.line} />
      <View testID="billing_currentBill_servicesContainer" style={styles.services}>
        <Text testID="billing_currentBill_servicesLbl" style={styles.bold}>
          {texts.billing_current_bill_included_services}
        </Text>
        <Touchable
          testID="billing_currentBill_billDetailsBtn"
          accessibilityLabel={serviceNames ? `${texts.billDetails}, ${serviceNames}` : texts.billDetails}
          hitSlop={8}
          onPress={() => onDetailPress(bill)}
          style={styles.row}
        >
          <View testID="billing_currentBill_imageListContainer" style={styles.icons}>
            {imageListProp.map((image, index) => (
              <Image key={String(image)} testID={`logoService ${index}`} source={image} style={styles.icon} />
            ))}
          </View>
          <View testID="billing_currentBill_detailsContainer" style={styles.row}>
            <Text testID="billing_currentBill_detailsLbl" style={styles.details}>
              {texts.details}
            </Text>
            <Image testID="billing_currentBill_arrowIcon" source={Images.ic_chevron_right_red} style={styles.icon} />
          </View>
        </Touchable>
      </View>
      <View testID="billing_currentBill_lineSplitTwo" style={styles.line} />
      <Text testID="billing_currentBill_totalPaymentLbl" style={typography.title}>
        {texts.totalPayment}
      </Text>
      {Number(value) > 0 && dueDate ? (
        <Text testID="billing_currentBill_DueDateLbl" style={typography.body}>
          {`${texts.upTo} ${getDueDate(dueDate)}`}
        </Text>
      ) : null}
      <View testID="billing_currentBill_paymentAmountContainer" style={styles.row}>
        <CompactText testID="billing_currentBill_paymentAmountLbl" style={styles.amount}>
          {amount}
        </CompactText>
        {Number(value) < 0 && toggleModal && (
          <IconButton
            label={texts.negativeBillQuestion}
            testID="billing_currentBill_whyNegativeBtn"
            onPress={toggleModal}
          >
            <Image testID="billing_currentBill_infoIcon" source={Images.icInfoRed} style={styles.info} />
          </IconButton>
        )}
      </View>
      <PayBillButton
        value={value}
        togglePayBill={togglePayBill}
        testID="billing_currentBill_payBillBtn"
        line={<View style={styles.gap} />}
      />
    </View>
  );
}

const Failure = ({ onRetry }: { onRetry?: () => void }) => (
  <View testID="billing_currentBill_errorView">
    <ErrorScreen
      iconName="ic_warning_mid"
      text={texts.currentBillErrorMessage}
      textButton={COMMON.tryAgain}
      onPress={onRetry}
      backgroundStyle={styles.error}
      iconStyle={styles.failureIcon}
    />
  </View>
);

const LoadingPlaceholder = () => (
  <ContentLoader testID="billing_currentBill_loadingView" width="100%" height={280}>
    <Rect x={0} y={4} width={130} height={12} />
    <Rect x={0} y={32} width={110} height={22} />
    <Rect x={0} y={74} width="100%" height={1} />
    <Rect x={0} y={94} width={110} height={12} />
    <Circle cx={16} cy={132} r={16} />
    <Circle cx={56} cy={132} r={16} />
    <Rect x="75%" y={124} width="25%" height={16} />
    <Rect x={0} y={164} width="100%" height={1} />
    <Rect x={0} y={184} width={160} height={20} />
    <Rect x={0} y={216} width={120} height={12} />
    <Rect x={0} y={246} width={190} height={34} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  section: { alignSelf: 'center', width: `${(100 * 11) / 12}%`, marginTop: 32, gap: 16 },
  bold: { ...typography.body, ...Fonts.quorvel.bold },
  month: { ...typography.title, ...Fonts.quorvel.light, marginTop: 8 },
  line: { height: 1, marginVertical: 16, backgroundColor: Colors.qlLilyWhite },
  services: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  icons: { flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap', gap: 8 },
  icon: { width: 32, height: 32 },
  details: { ...typography.body, fontSize: 18 },
  amount: {
    ...typography.figure,
    ...Fonts.quorvel.light,
    flexShrink: 1,
    marginTop: 16,
    fontSize: 42,
    lineHeight: 50,
  },
  gap: { height: 16 },
  info: { width: 25, height: 25 },
  error: { height: 'auto', minHeight: 200, backgroundColor: 'transparent' },
  failureIcon: { width: 40, height: 40, marginTop: 24 },
});
