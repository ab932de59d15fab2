import { type ComponentProps, memo, type ReactNode, startTransition, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ErrorScreen, FoundationTheme, QLBanner, QLScreen } from 'rn-qlx-foundation';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { useDelayedCall } from 'rn-qlx-foundation/Components/useDelayedCall';
import { AutoPaymentCard, type AutoPaymentCardProps } from './AutoPaymentCard';
import { BillCard, type BillDates, type BillDisplayOptions, BillPlaceholder, type BillRecord } from './BillCard';
import { Card } from './Card';
import { Chart, type ChartProps } from './Chart/Chart';
import { CurrentBillCard, type CurrentBillCardProps } from './CurrentBillCard';
import { HeadLine, type HeadLineProps } from './HeadLine';
import { NegativeBillQuickAction } from './NegativeBillQuickAction';
import { NoBills } from './NoBills';
import { QlText } from './QlText';
import { QlView } from './QlView';

type PressBill = (bill: BillRecord & BillDates) => void;

interface BillsCards
  extends Pick<BillDisplayOptions, 'withTimePeriodDisplayed' | 'withServicesExtraLabel' | 'servicesExtraLabel'> {
  /** In display order. */
  data?: readonly BillRecord[];
  isLoading?: boolean;
  isError?: boolean;
  onTryAgainPress?: () => void;
  onBillPress?: PressBill;
  /** These three are only used without `internalPagination`, when the caller loads older bills itself. */
  onShowMorePress?: () => void;
  showMoreButton?: boolean;
  monthsRemaining?: number;
}

type CommonDisplayOptions = Pick<
  BillDisplayOptions,
  'isCurrencyFirst' | 'isStartDateBillDate' | 'getYear' | 'getMonth' | 'getTimePeriod'
>;

export interface BillingProps extends CommonDisplayOptions, Pick<ChartProps, 'getShortMonth' | 'getMonthNumber'> {
  qlScreen?: Partial<ComponentProps<typeof QLScreen>>;
  /** Omit it to hide the chart. Its formatters override those passed to `Billing`. */
  chart?: ChartProps;
  /** Rendered between the chart and the bills. If it returns null and there are no bills, the empty state appears. */
  renderHeader?: () => ReactNode;
  /** Shows the package's own card of the current bill. Omit it for none. */
  currentBillCard?: CurrentBillCardProps & {
    /** Payment date, shown next to the title. */
    paymentInfo?: readonly string[];
  };
  billsCards?: BillsCards;
  /** Whether the component shows `billsCards.data` page by page. Otherwise it shows all of it. */
  internalPagination?: boolean;
  billsDisplayedPerPage?: number;
  /** Shown to customers who have no bills yet. */
  nextBillDate?: string;
  /** Adds padding at the bottom, so that a tray doesn't cover the content. */
  withTray?: boolean;
  withAutoPaymentBanner?: boolean;
  billingBannerProps?: ComponentProps<typeof QLBanner>;
  withAutoPaymentCard?: boolean;
  autoPaymentCardProps?: AutoPaymentCardProps;
  headline?: HeadLineProps;
}

/**
 * Returns the bills of all pages up to `page`. The first page alone has one fewer if the current bill has its own card.
 */
export const getDisplayedBills = (
  bills: readonly BillRecord[] = [],
  page: number,
  perPage: number,
  hasCurrentBill = false,
) => bills.slice(0, page * perPage - (hasCurrentBill && page === 1 ? 1 : 0));

const NO_BILLS: readonly BillRecord[] = [];
/** Minimum heights in points, with small text: of a bill's card and the gap below it, and of the chart and the header. */
const CARD_HEIGHT = 180;
const CHART_HEIGHT = 250;
/** Scroll offset from which the header has its own background and border. */
const HEADER_SCROLL_OFFSET = 50;

/** A customer's bills: a chart, the current bill and the previous ones. */
export function Billing({
  qlScreen,
  chart,
  renderHeader,
  currentBillCard = {},
  billsCards = {},
  internalPagination = true,
  billsDisplayedPerPage = 12,
  nextBillDate = '',
  withTray = false,
  withAutoPaymentBanner = false,
  billingBannerProps,
  withAutoPaymentCard = false,
  autoPaymentCardProps,
  headline,
  getShortMonth,
  getMonthNumber,
  ...displayOptions
}: BillingProps) {
  const { cardBackgroundColorThree, fillColor, showMoreColor, textColorThree, textColorTwo } =
    FoundationTheme.useTheme().colors;
  const [currentPage, setCurrentPage] = useState(1);
  const [isScrolled, setScrolled] = useState(false);
  const [isNegativeBillModalVisible, setNegativeBillModalVisible] = useState(false);
  const hasCurrentBill = Object.keys(currentBillCard).length > 0;
  const isCurrentBillKnown = Object.keys(currentBillCard).some((name) => name !== 'isLoading' && name !== 'onPress');

  const { data = NO_BILLS, isLoading, isError = false, onTryAgainPress, onBillPress, ...cards } = billsCards;
  const { onShowMorePress, showMoreButton, monthsRemaining = 0, ...cardDisplayOptions } = cards;
  const displayedBills = useMemo(
    () => (internalPagination ? getDisplayedBills(data, currentPage, billsDisplayedPerPage, hasCurrentBill) : data),
    [internalPagination, data, currentPage, billsDisplayedPerPage, hasCurrentBill],
  );
  const header = renderHeader ? renderHeader() : isCurrentBillKnown;

  /**
   * The other bills are mounted when the user touches the list or scrolls, and otherwise after a second, for users of a
   * keyboard or a screen reader.
   */
  const listHeight = useWindowDimensions().height - (chart ? CHART_HEIGHT : 0);
  const [areAllMounted, setAllMounted] = useState(false);
  const mountAll = () => startTransition(() => setAllMounted(true));
  useDelayedCall(mountAll, data.length > 0);
  const mountedBills =
    areAllMounted || currentPage > 1 ? displayedBills : displayedBills.slice(0, Math.ceil(listHeight / CARD_HEIGHT));

  return (
    <QLScreen
      title="billing_landing_title"
      headerStyle={
        !isScrolled &&
        data.length > 0 && { backgroundColor: cardBackgroundColorThree, borderBottomColor: 'transparent' }
      }
      {...qlScreen}
    >
      {isLoading || data.length > 0 || isError || header ? (
        content()
      ) : (
        <NoBills
          title="billing_no_bill_title"
          subtitle="billing_no_bill_subtitle"
          subtitlePLaceholder={[nextBillDate]}
        />
      )}
    </QLScreen>
  );

  function content() {
    return (
      <PageScrollView
        testID="BillingScreenScrollView"
        bounces={false}
        scrollEnabled={!currentBillCard.isLoading}
        scrollEventThrottle={20}
        onTouchStart={mountAll}
        onScroll={({ nativeEvent }) => {
          mountAll();
          setScrolled(nativeEvent.contentOffset.y >= HEADER_SCROLL_OFFSET);
        }}
        contentContainerStyle={[styles.content, withTray && styles.aboveTray]}
      >
        {chart && (
          <Chart {...displayOptions} getShortMonth={getShortMonth} getMonthNumber={getMonthNumber} {...chart} />
        )}
        {header}
        <QlView xs={11} style={styles.column}>
          {hasCurrentBill && currentBill()}
          {withAutoPaymentBanner && billingBannerProps && <QLBanner {...billingBannerProps} />}
          {withAutoPaymentCard && autoPaymentCardProps && <AutoPaymentCard {...autoPaymentCardProps} />}
          {(isLoading !== false || isError || data.length > 0) && title('billing_previous_bill_title')}
          {isError && (
            <ErrorScreen
              text="billing_previous_bill_error_text"
              textButton="billing_previous_bill_error_try_again_button"
              iconName="ic_warning_mid"
              onPress={onTryAgainPress}
              backgroundStyle={[styles.error, { backgroundColor: cardBackgroundColorThree }]}
              iconStyle={styles.errorIcon}
            />
          )}
          {isLoading && (
            <Card style={styles.loading}>
              <BillPlaceholder />
            </Card>
          )}
          {!isError &&
            mountedBills.map(
              (bill, position) =>
                bill.value !== null && (
                  <Bill
                    key={bill.id ?? position}
                    bill={bill}
                    position={position}
                    onBillPress={onBillPress}
                    {...displayOptions}
                    {...cardDisplayOptions}
                  />
                ),
            )}
          {!isError && showMore()}
          {headline && (
            <>
              {title('billing_manage_your_spending')}
              <HeadLine title="billing_spend_manager" subtitle="billing_cap_your_monthly_costs" {...headline} />
            </>
          )}
        </QlView>
      </PageScrollView>
    );
  }

  function currentBill() {
    const { paymentInfo, ...card } = currentBillCard;
    return (
      <>
        <QlView row justify="space-between" alignItems="flex-end" style={styles.heading}>
          {title('billing_current_bill_title')}
          {paymentInfo && (
            <QlText i18nKey="billing_credit_card_paid_date" placeHolders={paymentInfo} color={textColorTwo} />
          )}
        </QlView>
        <NegativeBillQuickAction
          isVisible={isNegativeBillModalVisible}
          toggleModal={() => setNegativeBillModalVisible(!isNegativeBillModalVisible)}
          closeModal={() => setNegativeBillModalVisible(false)}
          QAtitle="billing_negative_bill_quick_action_title"
          title="billing_negative_bill_quick_action_question_text"
          description="billing_negative_bill_quick_action_description"
          buttonTitle="billing_negative_bill_quick_action_button_text"
        />
        <CurrentBillCard
          extraChargesText="billing_current_bill_extra_charges"
          {...displayOptions}
          toggleModal={() => setNegativeBillModalVisible(!isNegativeBillModalVisible)}
          {...card}
        />
      </>
    );
  }

  function title(i18nKey: string) {
    return <QlText i18nKey={i18nKey} accessibilityRole="header" size="h3" weight="bold" color={textColorThree} />;
  }

  function showMore() {
    const remainingCount = data.length - displayedBills.length;
    const count = internalPagination ? Math.min(remainingCount, billsDisplayedPerPage) : monthsRemaining;
    if (!(internalPagination ? remainingCount > 0 : showMoreButton)) return null;
    return (
      <View style={[styles.more, { borderColor: fillColor }]}>
        <LinkButton
          testID="ShowMoreTestID"
          title="billing_show_more_title"
          placeHolders={[count]}
          hitSlop={12}
          onPress={internalPagination ? () => startTransition(() => setCurrentPage(currentPage + 1)) : onShowMorePress}
          textStyle={[styles.moreText, { color: showMoreColor }]}
        />
      </View>
    );
  }
}

interface BillProps extends BillDisplayOptions {
  bill: BillRecord;
  position: number;
  onBillPress?: PressBill;
}

/** Memoized, because the list re-renders when the user scrolls or opens a sheet. */
const Bill = memo(({ bill, position, onBillPress, ...displayOptions }: BillProps) => (
  <View testID={`billItem${position}`}>
    <BillCard
      {...displayOptions}
      {...bill}
      onPress={onBillPress && ((dates) => onBillPress({ ...bill, ...dates }))}
      billCardTestID={`billCard${position}`}
      monthTestID={`month${position}`}
      amountTestID={`amount${position}`}
    />
  </View>
));

const styles = StyleSheet.create({
  content: { alignItems: 'stretch', paddingBottom: 24 },
  aboveTray: { paddingBottom: 124 },
  column: { alignSelf: 'center', marginTop: 24, gap: 16 },
  heading: { flexWrap: 'wrap', columnGap: 16 },
  error: { height: 'auto', minHeight: 250, paddingBottom: 16, borderRadius: 6 },
  errorIcon: { width: 40, height: 40, marginTop: 48 },
  loading: { alignItems: 'center', paddingVertical: 16 },
  more: { alignItems: 'center', paddingTop: 16, borderTopWidth: 1 },
  moreText: { fontSize: 16, lineHeight: 22 },
});
