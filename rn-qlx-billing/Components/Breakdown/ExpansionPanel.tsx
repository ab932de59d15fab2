// Used only by the operator's other apps.
import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FoundationTheme, QLButton } from 'rn-qlx-foundation';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { Card } from '../Card';
import { Circle, ContentLoader, Rect } from '../ContentLoader';
import { HeadLine, type HeadLineProps } from '../HeadLine';
import { QlText } from '../QlText';
import { QlView } from '../QlView';
import { BillingAnimation } from './BillingAnimation';
import { ExpansionPanelItem, type ExpansionPanelItemProps } from './ExpansionPanelItem';
import { ExpansionPanelTotals, type ExpansionPanelTotalsProps } from './ExpansionPanelTotals';

type Items = readonly ExpansionPanelItemProps[];

/** Costs of one subscription. */
export interface Subscription {
  headlineProps?: HeadLineProps;
  summaryItems?: Items;
  calls?: Items;
  detailsItems?: Items;
  total?: ExpansionPanelTotalsProps;
  /** Whether the closed panel shows the total instead of the summary. */
  showTotalAsSummary?: boolean;
  isShowMoreLoading?: boolean;
}

export interface CallToAction<S> {
  withCTA?: boolean;
  ctaProps?: Omit<ComponentProps<typeof QLButton>, 'onPress'> & { onPress?: (subscription?: S) => void };
}

export interface ExpansionPanelProps<S> extends Subscription, CallToAction<S> {
  buttonTitleOpen: string;
  buttonTitleClose: string;
  showMoreTestID?: string;
  isLoading?: boolean;
  loader?: ReactNode;
  /** Called when the user opens a panel that has no details yet. Omit it if you pass the details from the start. */
  onShowMorePress?: (subscription?: S) => void;
  /** Passed to `onShowMorePress` and to the `onPress` of `ctaProps`. */
  subscription?: S;
}

const NONE: Items = [];

export function ExpansionPanel<S>({ isLoading, loader = <PanelPlaceholder />, ...panel }: ExpansionPanelProps<S>) {
  return (
    <Card>
      <QlView alignItems="center" style={styles.card}>
        {isLoading ? (
          loader
        ) : (
          <QlView xs={11}>
            <Panel {...panel} />
          </QlView>
        )}
      </QlView>
    </Card>
  );
}

function Panel<S>({
  headlineProps,
  summaryItems = NONE,
  calls = NONE,
  detailsItems = NONE,
  total,
  showTotalAsSummary = false,
  buttonTitleOpen,
  buttonTitleClose,
  showMoreTestID,
  isShowMoreLoading = false,
  onShowMorePress,
  subscription,
  withCTA,
  ctaProps,
}: ExpansionPanelProps<S>) {
  const { fillColor: borderColor, showMoreColor, textColorThree: color } = FoundationTheme.useTheme().colors;
  const [isOpen, setOpen] = useState(false);
  const hasDetails = calls.length > 0 || detailsItems.length > 0;

  const [wasLoading, setWasLoading] = useState(isShowMoreLoading);
  if (wasLoading !== isShowMoreLoading) {
    setWasLoading(isShowMoreLoading);
    if (wasLoading && hasDetails) setOpen(true);
  }
  const toggle = () => {
    if (isOpen || hasDetails || !onShowMorePress) setOpen(!isOpen);
    else onShowMorePress(subscription);
  };

  return (
    <>
      <HeadLine {...headlineProps} />
      {total && showTotalAsSummary && !isOpen && (
        <QlView row justify="space-between" style={[styles.total, { borderColor }]}>
          <QlText i18nKey="billing_payment_breakdown_total_title" weight="bold" color={color} />
          <QlText i18nKey={total.totalValue} weight="bold" color={color} />
        </QlView>
      )}
      {!showTotalAsSummary && renderItems(summaryItems, true, isOpen)}
      <Expandable isOpen={isOpen}>
        {showTotalAsSummary && renderItems(summaryItems, true)}
        {renderItems(calls, false)}
        {renderItems(detailsItems, true)}
        <View style={[styles.end, { borderColor }]}>
          {total && (
            <ExpansionPanelTotals
              totalLabel="billing_payment_breakdown_total_pay_title"
              noVatLabel="billing_payment_breakdown_total_before_vat_title"
              vatLabel="billing_payment_breakdown_vat_title"
              {...total}
            />
          )}
          {withCTA && ctaProps && (
            <QLButton
              {...ctaProps}
              type="secondary"
              onPress={() => ctaProps.onPress?.(subscription)}
              style={styles.action}
            />
          )}
        </View>
      </Expandable>
      {isShowMoreLoading ? (
        <BillingAnimation autoPlay loop containerStyle={styles.spinner} />
      ) : (
        <QLButton
          type="secondary"
          title={isOpen ? buttonTitleClose : buttonTitleOpen}
          testID={showMoreTestID}
          aria-expanded={isOpen}
          hitSlop={11}
          onPress={toggle}
          style={styles.more}
          textStyle={{ color: showMoreColor }}
        />
      )}
    </>
  );

  function renderItems(items: Items, isLastBare: boolean, isIndented = true) {
    if (items.length === 0) return null;
    return (
      <View style={[styles.lines, isIndented && styles.indented, { borderColor }]}>
        {items.map((item, position) => (
          <ExpansionPanelItem
            key={`${item.title}${position}`}
            {...item}
            removeBorderBottom={isLastBare && position === items.length - 1}
          />
        ))}
      </View>
    );
  }
}

export const PanelPlaceholder = () => (
  <ContentLoader height={165}>
    <Circle cx={15} cy={15} r={15} />
    <Rect x={45} y={0} width="50%" height={10} />
    <Rect x={45} y={20} width={80} height={10} />
    <Rect x={0} y={50} width="100%" height={2} />
    <Rect x={0} y={75} width={50} height={10} />
    <Rect x="85%" y={75} width="15%" height={10} />
    <Rect x={0} y={105} width="100%" height={2} />
    <Rect x="35%" y={130} width="30%" height={10} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  total: { paddingVertical: 16.5, borderBottomWidth: 1 },
  lines: { paddingVertical: 10, borderBottomWidth: 1 },
  indented: { marginLeft: 48 },
  end: { borderBottomWidth: 1 },
  action: { marginVertical: 25 },
  spinner: { alignItems: 'center', marginTop: 3 },
  more: { minHeight: 22, marginTop: 12, borderWidth: 0 },
});
