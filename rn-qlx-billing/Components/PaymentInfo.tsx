// Used only by the operator's other apps.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorScreen, FoundationTheme, QLButton } from 'rn-qlx-foundation';
import { Card } from './Card';
import { ContentLoader, Rect } from './ContentLoader';
import { Bill_Status } from './helpers';
import { QlText } from './QlText';
import { QlView } from './QlView';
import { Tag } from './Tag';

const { NEW, ON_HOLD, PARTIALLY_PAID, SENT, SETTLED, VALIDATED } = Bill_Status;

type StatusPressHandler = (status?: string) => void;

export interface PaymentInfoProps {
  isLoading?: boolean;
  loader?: ReactNode;
  isError?: boolean;
  onTryAgainPress?: () => void;
  /** One of `Bill_Status`. */
  status?: string;
  billStatusLabel?: string;
  /** Days until the due date. */
  remainingDays?: number;
  /** Omit it to hide the payment method. */
  paymentMethodLabel?: string;
  paymentMethod?: string;
  codeLabel?: string;
  codeValue?: string;
  billNumberLabel?: string;
  billNumberValue?: string;
  /** Formatted amount, shown in the button that pays. */
  price?: string;
  /** Values for the text shown when the bill can't be paid, such as the payment date. */
  paymentDatePlaceholder?: readonly string[];
  onPaymentPress?: StatusPressHandler;
  withSecondaryButton?: boolean;
  secondaryButtonTitle?: string;
  onSecondaryButtonPress?: StatusPressHandler;
  withTertiaryButton?: boolean;
  tertiaryButtonTitle?: string;
  onTertiaryButtonPress?: StatusPressHandler;
  renderFooter?: () => ReactNode;
}

export function PaymentInfo({
  isLoading,
  loader = <PaymentInfoPlaceholder />,
  isError,
  onTryAgainPress,
  ...info
}: PaymentInfoProps) {
  return (
    <Card>
      <QlView alignItems="center" style={styles.card}>
        {isLoading ? (
          loader
        ) : isError ? (
          <ErrorScreen
            iconName="ic_warning_mid"
            text="billing_payment_method_error_text"
            textButton="billing_payment_method_error_try_again_button"
            onPress={onTryAgainPress}
            backgroundStyle={styles.failure}
            iconStyle={styles.failureIcon}
          />
        ) : (
          <QlView xs={11}>
            <Info {...info} />
          </QlView>
        )}
      </QlView>
    </Card>
  );
}

function Info({ status, ...info }: PaymentInfoProps) {
  const { fillColor: borderColor } = FoundationTheme.useTheme().colors;
  const { paymentMethodLabel, codeLabel, codeValue, billNumberLabel, billNumberValue } = info;
  return (
    <>
      {status && (
        <QlView row style={[styles.row, styles.first, { borderColor }]}>
          <Cell label={info.billStatusLabel}>
            {status === VALIDATED || status === ON_HOLD ? (
              <Value i18nKey="billing_dashboard_due_in_days" placeHolders={[String(info.remainingDays ?? '')]} />
            ) : (
              <Tag status={status} style={styles.tag} />
            )}
          </Cell>
          {paymentMethodLabel && (
            <Cell label={paymentMethodLabel}>
              <Value i18nKey={info.paymentMethod || 'billing_payment_method_not_saved'} />
            </Cell>
          )}
        </QlView>
      )}
      {(codeLabel || codeValue || billNumberLabel || billNumberValue) && (
        <QlView row style={styles.row}>
          <Cell label={codeLabel}>
            <Value i18nKey={codeValue} />
          </Cell>
          <Cell label={billNumberLabel}>
            <Value i18nKey={billNumberValue} />
          </Cell>
        </QlView>
      )}
      <View style={styles.buttons}>
        <PaymentButton status={status} {...info} />
        {info.withSecondaryButton && (
          <QLButton
            type="secondary"
            title={info.secondaryButtonTitle ?? ''}
            onPress={() => info.onSecondaryButtonPress?.(status)}
          />
        )}
        {info.withTertiaryButton && (
          <QLButton
            type="secondary"
            title={info.tertiaryButtonTitle ?? ''}
            onPress={() => info.onTertiaryButtonPress?.(status)}
          />
        )}
      </View>
      {info.renderFooter?.()}
    </>
  );
}

/** Button that pays the bill. If the bill can't be paid, it is disabled and shows "paid" or the payment date. */
function PaymentButton({ status, price = '', paymentDatePlaceholder = [''], onPaymentPress }: PaymentInfoProps) {
  const { buttons, cardBackgroundColorThree } = FoundationTheme.useTheme().colors;
  if (status === SENT || status === NEW || status === PARTIALLY_PAID)
    return (
      <QLButton
        title={status === PARTIALLY_PAID ? 'billing_details_pay_amount_left' : 'billing_details_pay_bill_now'}
        placeHolders={[price]}
        testID="payBillBtn"
        onPress={() => onPaymentPress?.(status)}
      />
    );
  return (
    <QLButton
      disabled
      title={status === SETTLED ? 'billing_details_bill_paid' : 'billing_credit_card_paid_date'}
      placeHolders={paymentDatePlaceholder}
      disabledStyle={[styles.label, { backgroundColor: buttons.disabledThree }]}
      disabledTextStyle={{ color: cardBackgroundColorThree }}
    />
  );
}

const Cell = ({ label, children }: { label?: string; children: ReactNode }) => (
  <View style={styles.cell}>
    <QlText i18nKey={label} color={FoundationTheme.useTheme().colors.textColorTwo} />
    {children}
  </View>
);

const Value = (text: Pick<Parameters<typeof QlText>[0], 'i18nKey' | 'placeHolders'>) => (
  <QlText {...text} weight="bold" color={FoundationTheme.useTheme().colors.textColorThree} />
);

const PaymentInfoPlaceholder = () => (
  <ContentLoader height={160}>
    {[10, 30].map((y) => [
      <Rect key={`left ${y}`} x={0} y={y} width="30%" height={10} />,
      <Rect key={`right ${y}`} x="50%" y={y} width="30%" height={10} />,
    ])}
    <Rect x={0} y={55} width="100%" height={2} />
    <Rect x={0} y={70} width="55%" height={10} />
    <Rect x={0} y={90} width="55%" height={10} />
    <Rect x={0} y={125} width="100%" height={10} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  row: { paddingVertical: 15 },
  first: { paddingTop: 6, borderBottomWidth: 1 },
  cell: { flex: 1, gap: 6, paddingHorizontal: 7 },
  tag: { alignSelf: 'flex-start' },
  buttons: { gap: 16, marginTop: 6 },
  label: { borderWidth: 1, borderColor: FoundationTheme.Colors.lightGrey },
  failure: { height: 'auto', minHeight: 224, paddingBottom: 16, backgroundColor: 'transparent' },
  failureIcon: { width: 48, height: 48, marginTop: 46 },
});
