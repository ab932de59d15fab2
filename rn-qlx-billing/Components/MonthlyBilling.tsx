// Used only by the operator's other apps.
import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ErrorScreen, FoundationTheme, QLScreen, translate } from 'rn-qlx-foundation';
import { type CallToAction, ExpansionPanel, PanelPlaceholder, type Subscription } from './Breakdown/ExpansionPanel';
import { Card } from './Card';
import { ContentLoader, Rect } from './ContentLoader';
import { HeadLine, type HeadLineProps } from './HeadLine';
import { Bill_Status } from './helpers';
import { PaymentInfo, type PaymentInfoProps } from './PaymentInfo';
import { QlText } from './QlText';
import { QlView } from './QlView';

const { NEW, ON_HOLD, PARTIALLY_PAID, SENT, SETTLED, VALIDATED } = Bill_Status;

interface Header {
  title?: string;
  /** Signed amount, a space and the currency, such as "-5 €". */
  subTitle?: string;
  loader?: ReactNode;
}

interface Payment extends PaymentInfoProps {
  value?: number | string;
  currency?: string;
  paidValue?: number | string;
}

export interface MonthlyBillingProps<S extends Subscription> extends CallToAction<S> {
  qlScreen?: Partial<ComponentProps<typeof QLScreen>>;
  header?: Header;
  payment?: Payment;
  subscriptions?: {
    data?: readonly S[];
    isLoading?: boolean;
    isError?: boolean;
    onTryAgainPress?: () => void;
    onShowMorePress?: (subscription?: S) => void;
  };
  headline?: HeadLineProps;
  /** Replaces the default panel with a subscription's costs. */
  renderBreakDownItem?: (subscription: S) => ReactNode;
  renderFooter?: () => ReactNode;
  /** Adds padding at the bottom, so that a tray doesn't cover the content. */
  withTray?: boolean;
}

const SPEND_LABELS = new Map<string | undefined, string>([
  ...[SENT, SETTLED, PARTIALLY_PAID].map((status) => [status, 'billing_details_total_spend'] as const),
  ...[NEW, ON_HOLD, VALIDATED].map((status) => [status, 'billing_current_spend'] as const),
]);

/** Returns the text key of the label next to the amount. */
export const renderSubHeaderAfterSubTitle = (status?: string) => SPEND_LABELS.get(status) ?? ' ';

const twoDecimals = (amount: number) => (amount ? amount.toFixed(2) : String(amount));

/** Returns the paid and the remaining amount of a partially paid bill. */
export function renderSubHeaderDesciption({ status, isLoading, value, paidValue, currency = '' }: Payment) {
  if (status !== PARTIALLY_PAID || isLoading) return undefined;
  const paid = Number(paidValue);
  const remainingAmount = `${twoDecimals(Number(value) - paid)}${currency}`;
  return translate('billing_details_partially_paid_remaining', [twoDecimals(paid), remainingAmount]);
}

export const headerLoader = ({ loader }: Header, width: number, y: number) =>
  loader ?? (
    <ContentLoader width={width} height={20}>
      <Rect x={0} y={y} width={width} height={10} />
    </ContentLoader>
  );

export const renderHeaderLoading = (header: Header, payment: Payment, width: number, y: number) =>
  payment.isLoading ? headerLoader(header, width, y) : undefined;

export const expansionPanelLoader = (count: number) =>
  Array.from({ length: count }, (_, position) => (
    <Card key={position} style={styles.place}>
      <PanelPlaceholder />
    </Card>
  ));

/** One month's bill: the amount, the payment and the costs of each subscription. */
export function MonthlyBilling<S extends Subscription>({
  qlScreen,
  header,
  payment,
  subscriptions,
  headline,
  renderBreakDownItem,
  renderFooter,
  withTray = false,
  ...action
}: MonthlyBillingProps<S>) {
  const { textColorThree: color } = FoundationTheme.useTheme().colors;
  return (
    <QLScreen {...qlScreen} {...subHeader(header, payment)} withHeaderSpace>
      <ScrollView
        testID="MonthlyBillingScroll"
        tabIndex={0}
        bounces={false}
        scrollEnabled={(subscriptions && !subscriptions.isLoading) || (payment && !payment.isLoading)}
        contentContainerStyle={[styles.content, withTray && styles.aboveTray]}
      >
        <QlView xs={11} style={styles.column}>
          {payment && (
            <PaymentInfo
              codeLabel="billing_client_code"
              billNumberLabel="billing_bill_number"
              paymentMethodLabel="billing_payment_method"
              billStatusLabel="billing_client_status"
              {...payment}
            />
          )}
          {subscriptions && (
            <QlText
              i18nKey="billing_payment_breakdown_title"
              accessibilityRole="header"
              size="h3"
              weight="bold"
              color={color}
            />
          )}
          {subscriptions && breakdown(subscriptions)}
          {headline && <HeadLine {...headline} />}
          {renderFooter?.()}
        </QlView>
      </ScrollView>
    </QLScreen>
  );

  function breakdown({ data = [], isLoading, isError, onTryAgainPress, onShowMorePress }: typeof subscriptions & {}) {
    if (isError)
      return (
        <ErrorScreen
          iconName="ic_warning_mid"
          text="billing_payment_breakdown_error_text"
          textButton="billing_payment_breakdown_error_try_again_button"
          onPress={onTryAgainPress}
          backgroundStyle={styles.failure}
          iconStyle={styles.failureIcon}
        />
      );
    if (isLoading) return expansionPanelLoader(2);
    if (renderBreakDownItem) return data.map(renderBreakDownItem);
    return data.map((subscription, position) => (
      <ExpansionPanel
        key={position}
        buttonTitleOpen="billing_payment_breakdown_btn_more"
        buttonTitleClose="billing_payment_breakdown_btn_less"
        {...action}
        subscription={subscription}
        {...subscription}
        onShowMorePress={onShowMorePress}
        showMoreTestID={`showMoreTestID${position}`}
      />
    ));
  }
}

function subHeader(header?: Header, payment?: Payment): Partial<ComponentProps<typeof QLScreen>> {
  const loading = (width: number) => () =>
    header && payment && !payment.isError ? renderHeaderLoading(header, payment, width, 5) : undefined;
  const isCredit = Number((header?.subTitle ?? '0 €').split(' ')[0]) < 0;
  return {
    withSubHeader: header !== undefined,
    closeButtonTestID: 'CloseButtonTestID',
    backButtonTestID: 'BackButtonTestID',
    ...(header && {
      subHeaderTitle: `${header.title} bill`,
      renderSubHeaderTitle: loading(150),
      subHeaderSubTitle: header.subTitle,
      subHeaderSubTitleStyle: isCredit && { color: '#333333' },
      renderSubHeaderSubTitle: loading(60),
    }),
    ...(payment && {
      subHeaderAfterSubTitle: renderSubHeaderAfterSubTitle(payment.status),
      subHeaderDescription: renderSubHeaderDesciption(payment),
      renderDescriptionInfo: payment.status === PARTIALLY_PAID ? loading(60) : undefined,
    }),
  };
}

const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingBottom: 24 },
  aboveTray: { paddingBottom: 124 },
  column: { alignSelf: 'center', gap: 16 },
  failure: { height: 'auto', minHeight: 250, paddingBottom: 16 },
  failureIcon: { width: 40, height: 40, marginTop: 48 },
  place: { alignItems: 'center', paddingVertical: 16 },
});
