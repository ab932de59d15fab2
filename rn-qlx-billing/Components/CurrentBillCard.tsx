import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ErrorScreen, FoundationTheme, Icon, translate } from 'rn-qlx-foundation';
import type { BillDates, BillDisplayOptions, BillRecord } from './BillCard';
import { Card } from './Card';
import { Circle, ContentLoader, Rect } from './ContentLoader';
import { DateFormatters, ServiceToImageMapper } from './helpers';
import { ImageList } from './ImageList';
import { getThemeImages } from './images';
import { QlText } from './QlText';
import { QlView } from './QlView';

export interface Charge {
  title: string;
  /** Amount and currency, such as "7.5 lei", or the other way round with `isCurrencyFirst`. */
  price: string;
}

type Dates = Pick<BillDisplayOptions, 'isStartDateBillDate' | 'getYear' | 'getMonth' | 'getTimePeriod'>;

export interface CurrentBillCardProps extends Partial<Omit<BillRecord, 'status' | 'paidValue'>>, Dates {
  isLoading?: boolean;
  isError?: boolean;
  onTryAgainPress?: () => void;
  isCurrencyFirst?: boolean;
  extraChargesText?: string;
  chargesList?: readonly Charge[];
  /** Opens the sheet that explains a negative amount. */
  toggleModal?: () => void;
  /** Rendered next to the year, instead of the link that explains a negative amount. */
  renderHelperView?: (bill: object) => ReactNode;
  /** Called with the bill's props and formatted dates. */
  onPress?: (bill: Partial<BillRecord & BillDates>) => void;
}

export function CurrentBillCard({
  loader = <CurrentBillPlaceholder />,
  onTryAgainPress,
  isStartDateBillDate = false,
  getYear = DateFormatters.getYear,
  getMonth = DateFormatters.getMonth,
  getTimePeriod = DateFormatters.getTimePeriod,
  toggleModal,
  renderHelperView,
  onPress,
  ...bill
}: CurrentBillCardProps) {
  const { colors, name } = FoundationTheme.useTheme();
  const { isLoading, isError, startDate = '', endDate = '', issueDate, value, currency = '', isCurrencyFirst } = bill;
  const { extraChargesText, chargesList, imageListProp } = bill;
  const date = issueDate ?? (isStartDateBillDate ? startDate : endDate);
  const dates = { year: getYear(date), month: getMonth(date), timePeriod: getTimePeriod(startDate, endDate) };
  const color = colors.textColorThree;
  return (
    <Card onPress={onPress && (() => onPress({ ...bill, ...dates }))}>
      <QlView alignItems="center" style={styles.card}>
        <QlView xs={11} testID="CurrentBillCard">
          {isLoading ? loader : isError ? <Failure onPress={onTryAgainPress} /> : content()}
        </QlView>
      </QlView>
    </Card>
  );

  function content() {
    const amount = typeof value === 'number' && (
      <QlText
        key="amount"
        testID="PriceTextId"
        i18nKey={value.toFixed(2)}
        weight="light"
        color={color}
        style={styles.amount}
      />
    );
    const unit = <QlText key="currency" i18nKey={currency} size="h2" weight="light" color={color} />;
    return (
      <>
        <View style={[styles.top, { borderColor: colors.fillColor }]}>
          <QlView row justify="space-between" alignItems="center">
            <QlText i18nKey={dates.year} weight="bold" color={color} />
            {renderHelperView ? renderHelperView({ ...bill, isStartDateBillDate }) : Number(value) < 0 && credit()}
          </QlView>
          <QlText i18nKey={dates.month} size="h3" weight="light" color={color} />
          <QlView row alignItems="baseline" style={styles.price}>
            {isCurrencyFirst ? [unit, amount] : [amount, unit]}
          </QlView>
        </View>
        {(extraChargesText || chargesList) && (
          <View style={styles.block}>
            {extraChargesText && (
              <QlText testID="ExtraChargesId" i18nKey={extraChargesText} weight="bold" color={color} />
            )}
            {chargesList?.map(({ title, price }, position) => (
              <QlView key={`${title}${position}`} row justify="space-between" style={styles.charge}>
                <QlText i18nKey={title} color={color} style={styles.title} />
                <QlText i18nKey={formatPrice(price, isCurrencyFirst)} color={color} />
              </QlView>
            ))}
          </View>
        )}
        {imageListProp && (
          <View style={styles.block}>
            <ImageList
              images={ServiceToImageMapper(imageListProp)}
              {...imageListProp}
              title="billing_current_bill_included_services"
            />
          </View>
        )}
      </>
    );
  }

  function credit() {
    return (
      <Pressable
        testID="NegativeBalanceTestID"
        accessibilityRole="link"
        accessibilityLabel={translate('billing_negative_bill_quick_action_question_text')}
        hitSlop={10}
        onPress={toggleModal}
        style={styles.note}
      >
        <QlText i18nKey="billing_negative_value_note" color={colors.showMoreColor} style={styles.noteText} />
        <Icon source={getThemeImages(name).icInfoRed} size={22} />
      </Pressable>
    );
  }
}

/** "7.5 lei" → "7.50 lei" */
function formatPrice(price: string, isCurrencyFirst?: boolean) {
  const [first, second = ''] = price.split(' ');
  return isCurrencyFirst ? `${first} ${Number(second).toFixed(2)}` : `${Number(first).toFixed(2)} ${second}`;
}

const Failure = ({ onPress }: { onPress?: () => void }) => (
  <ErrorScreen
    iconName="ic_warning_mid"
    text="billing_current_bill_error_text"
    textButton="billing_current_bill_error_try_again_button"
    onPress={onPress}
    backgroundStyle={styles.failure}
    iconStyle={styles.failureIcon}
  />
);

const CurrentBillPlaceholder = () => (
  <ContentLoader width="100%" height={280}>
    <Rect x={0} y={0} width={30} height={10} />
    <Rect x={0} y={20} width={100} height={10} />
    <Rect x={0} y={50} width={80} height={30} />
    <Rect x={0} y={100} width="100%" height={1} />
    <Rect x={0} y={120} width={190} height={10} />
    {[150, 170].map((y) => [
      <Rect key={`title ${y}`} x={0} y={y} width={150} height={10} />,
      <Rect key={`price ${y}`} x="80%" y={y} width="20%" height={10} />,
    ])}
    <Rect x={0} y={200} width="100%" height={1} />
    <Rect x={0} y={220} width={190} height={10} />
    {[16, 56, 96, 136].map((cx) => (
      <Circle key={cx} cx={cx} cy={260} r={16} />
    ))}
  </ContentLoader>
);

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  /** Makes the border wider than the text. */
  top: { marginHorizontal: -16, paddingHorizontal: 16, paddingBottom: 16, borderBottomWidth: 1 },
  price: { flexWrap: 'wrap', columnGap: 8, marginTop: 8 },
  amount: { fontSize: 42 },
  note: { flexDirection: 'row', alignItems: 'center' },
  noteText: { marginRight: 12, fontSize: 16.6 },
  block: { marginTop: 16 },
  charge: { gap: 16, marginTop: 8 },
  title: { flexShrink: 1 },
  failure: { height: 'auto', minHeight: 280, paddingBottom: 16, backgroundColor: 'transparent' },
  failureIcon: { width: 40, height: 40, marginTop: 80 },
});
