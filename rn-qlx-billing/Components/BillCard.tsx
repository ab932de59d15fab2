import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FoundationTheme, translate } from 'rn-qlx-foundation';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { Card } from './Card';
import { Circle, ContentLoader, Rect } from './ContentLoader';
import { Bill_Status, DateFormatters, type DateLike, ServiceToImageMapper } from './helpers';
import { ImageList, type ImageListProps } from './ImageList';
import { QlText } from './QlText';
import { QlView } from './QlView';
import { Tag } from './Tag';

export interface BillRecord {
  id?: string;
  /** `Billing` doesn't show bills whose value is null. */
  value?: number | null;
  currency?: string;
  /** One of `Bill_Status`. */
  status?: string;
  paidValue?: number;
  startDate: DateLike;
  endDate: DateLike;
  /**
   * Its month and year are the bill's title. Defaults to the end date, or to the start date with `isStartDateBillDate`.
   */
  issueDate?: DateLike;
  /** Icons of the billed services: pass either their codes as `services`, or your own `images`. */
  imageListProp?: ImageListProps & { services?: readonly string[] };
  loader?: ReactNode;
}

export interface BillDates {
  isStartDateBillDate: boolean;
  year: number | string;
  month: string;
  timePeriod: string;
}

export interface BillDisplayOptions {
  isCurrencyFirst?: boolean;
  /** Whether bills without an issue date are named after their start date instead of their end date. */
  isStartDateBillDate?: boolean;
  getYear?: (date: DateLike) => number | string;
  getMonth?: (date: DateLike) => string;
  getTimePeriod?: (startDate: DateLike, endDate: DateLike) => string;
  withTimePeriodDisplayed?: boolean;
  withServicesExtraLabel?: boolean;
  servicesExtraLabel?: string;
}

interface Props extends BillRecord, BillDisplayOptions {
  isLoading?: boolean;
  onPress?: (dates: BillDates) => void;
  billCardTestID?: string;
  monthTestID?: string;
  amountTestID?: string;
}

/** Card of a previous bill. */
export function BillCard({
  value,
  currency = '',
  status,
  paidValue,
  startDate,
  endDate,
  issueDate,
  imageListProp,
  loader = <BillPlaceholder />,
  isCurrencyFirst = false,
  isStartDateBillDate = false,
  getYear = DateFormatters.getYear,
  getMonth = DateFormatters.getMonth,
  getTimePeriod = DateFormatters.getTimePeriod,
  withTimePeriodDisplayed = false,
  withServicesExtraLabel = false,
  servicesExtraLabel,
  isLoading = false,
  onPress,
  billCardTestID,
  monthTestID,
  amountTestID,
}: Props) {
  const { fillColor, textColorThree: color, textColorTwo } = FoundationTheme.useTheme().colors;
  const factor = useFontSizeFactor(1.5); // otherwise long amounts don't fit on a line
  const monthStyle = { fontSize: 25 * factor };
  const amountStyle = { fontSize: 29.1 * factor };
  const date = issueDate ?? (isStartDateBillDate ? startDate : endDate);
  const [year, month, timePeriod] = [getYear(date), getMonth(date), getTimePeriod(startDate, endDate)];
  const amount = Number(value).toFixed(2);
  const price = isCurrencyFirst ? [currency.trim(), amount] : [amount, currency.trim()];
  return (
    <Card
      accessibilityLabel={isLoading ? '' : `${month} ${year}, ${price.join(' ')}`}
      onPress={onPress && (() => onPress({ isStartDateBillDate, year, month, timePeriod }))}
    >
      <QlView testID={billCardTestID} alignItems="center" style={styles.body}>
        {isLoading ? loader : <QlView xs={11}>{content()}</QlView>}
      </QlView>
    </Card>
  );

  function content() {
    return (
      <>
        <QlView row justify="space-between" alignItems="center">
          <QlText
            i18nKey={withTimePeriodDisplayed ? `${year} | ${timePeriod}` : year}
            weight="bold"
            color={color}
            style={styles.year}
          />
          <Tag status={status} />
        </QlView>
        <QlView row justify="space-between" style={styles.main}>
          <QlText testID={monthTestID} i18nKey={month} weight="light" color={color} style={monthStyle} />
          <QlView row style={styles.price}>
            <QlText i18nKey={price[0]} weight="light" color={color} style={amountStyle} />
            <QlText testID={amountTestID} i18nKey={price[1]} weight="light" color={color} style={amountStyle} />
          </QlView>
        </QlView>
        {paidValue && status === Bill_Status.PARTIALLY_PAID
          ? formatPartialPayment(paidValue, Number(value)).map((line) => (
              <QlText key={line} i18nKey={line} align="right" color={textColorTwo} />
            ))
          : null}
        {imageListProp && (
          <>
            <View style={[styles.line, { backgroundColor: fillColor }]} />
            <ImageList
              showTitle={withServicesExtraLabel}
              title={servicesExtraLabel}
              images={ServiceToImageMapper(imageListProp)}
              {...imageListProp}
            />
          </>
        )}
      </>
    );
  }
}

/** Splits "10.00 paid (5.00 left)" into two lines. */
function formatPartialPayment(paid: number, value: number) {
  const values = [paid.toFixed(2), (value - paid).toFixed(2)];
  return translate('billing_details_partially_paid_remaining', values).split(/ (?=\()/);
}

export const BillPlaceholder = () => (
  <ContentLoader height={120}>
    <Rect x={0} y={10} width={100} height={10} />
    <Rect x={0} y={35} width={120} height={18} />
    <Rect x="70%" y={35} width="30%" height={18} />
    <Rect x={0} y={70} width="100%" height={2} />
    {[16, 56].map((cx) => (
      <Circle key={cx} cx={cx} cy={100} r={15} />
    ))}
  </ContentLoader>
);

const styles = StyleSheet.create({
  body: { paddingVertical: 16 },
  year: { flexShrink: 1, fontSize: 16.6 },
  main: { flexWrap: 'wrap', alignItems: 'baseline', columnGap: 16, marginTop: 15 },
  price: { alignItems: 'baseline', gap: 7, marginLeft: 'auto' },
  line: { height: 1, marginVertical: 16 },
});
