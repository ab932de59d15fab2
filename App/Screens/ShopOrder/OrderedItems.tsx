import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '../../Components/Controls/Heading';
import { toNationalNumber } from '../../Customer/msisdn';
import { NO_PRICE } from '../../Localisation/amounts';
import { PURCHASE_TEXTS, orderTexts as texts } from '../../Localisation/orderTexts';
import { useAppSelector } from '../../Store/hooks';
import { getPurchase, type OrderItem, type Purchase, planPriceOf, totalOf } from '../../Store/orderItems';
import { getCartNote, selectCartPurchase } from '../../Store/purchase';
import type { RootState } from '../../Store/reducers';
import { Fonts, surface, typography } from '../../Theme/AppTheme';
import { PriceLine } from './PriceLine';
import { formatPhoneName, formatPrice } from './purchaseText';

export function OrderedItems() {
  const purchase = getPurchase(useAppSelector(({ cart }) => cart.orderItems));
  if (!purchase) return null;
  const { kind } = purchase;
  return (
    <View style={[surface, styles.card]}>
      <Heading size="subheading">{texts.inCart}</Heading>
      {kind === 'plan' || kind === 'sim' ? (
        <PlanOrSim {...purchase} kind={kind} />
      ) : (
        <Device {...purchase} kind={kind} />
      )}
    </View>
  );
}

function selectNumberText(state: RootState) {
  const { hasContract, isNewNumber } = selectCartPurchase(state);
  if (!hasContract) return undefined;
  return isNewNumber ? PURCHASE_TEXTS.newNumber : toNationalNumber(getCartNote(state)?.number);
}

function NumberLine() {
  const number = useAppSelector(selectNumberText);
  return number && <PriceLine name={PURCHASE_TEXTS.forNumber} price={number} />;
}

function PlanOrSim({ kind, item }: Purchase & { kind: 'plan' | 'sim' }) {
  const { name, value, total } = PURCHASE_TEXTS[kind];
  const price = formatPrice(item.salePrice);
  const ownName = item.name ?? '';
  return (
    <>
      <Text style={typography.body}>{ownName.startsWith(name) ? ownName : `${name} ${ownName}`}</Text>
      <View>
        <NumberLine />
        <PriceLine name={value} price={price} />
        <PriceLine isTotal name={total} price={price} />
      </View>
      <Text style={typography.note}>{texts.notes.plan}</Text>
    </>
  );
}

/** Rounds the result, because 9.99 + 12.5 is 22.490000000000002. */
const sumOf = (amounts: (number | string | undefined)[]) =>
  Math.round(amounts.reduce<number>((sum, amount) => sum + Number(amount ?? 0), 0) * 100) / 100;

/** Returns "9 €", or "9 € + 12.5 lei" if the currencies differ. */
function monthlySum(prices: OrderItem['salePrice'][]) {
  if (prices.includes(undefined)) return NO_PRICE;
  const currencies = [...new Set(prices.map((price) => price?.currency))];
  const totals = currencies.map((currency) => {
    const amounts = prices.filter((price) => price?.currency === currency).map((price) => price?.amount);
    return formatPrice({ amount: sumOf(amounts), currency });
  });
  return totals.join(' + ');
}

function Device({ kind, item, plan, installment }: Purchase & { kind: 'phone' | 'router' }) {
  const { advance, total } = PURCHASE_TEXTS[kind];
  const advancePrice = formatPrice(totalOf({ item }));
  const planPrice = planPriceOf({ item, plan });
  const monthlyPrices = installment ? [planPrice, installment.salePrice] : [planPrice];
  return (
    <>
      <Text style={typography.body}>
        {kind === 'router' ? item.name : [formatPhoneName(item), item.color].filter(Boolean).join(', ')}
      </Text>
      {plan && (
        <View>
          <PriceLine name={advance} price={advancePrice} />
          {installment && <PriceLine name={PURCHASE_TEXTS.rate} price={formatPrice(installment.salePrice)} />}
        </View>
      )}
      {plan && (
        <View>
          <Text style={typography.note}>{PURCHASE_TEXTS.withPlan}</Text>
          <Text style={styles.name}>{plan.name}</Text>
          <NumberLine />
          <PriceLine name={PURCHASE_TEXTS.monthly} price={formatPrice(planPrice)} />
        </View>
      )}
      <View>
        <PriceLine isTotal name={total} price={advancePrice} />
        {plan && <PriceLine isTotal name={PURCHASE_TEXTS.totalMonthly} price={monthlySum(monthlyPrices)} />}
      </View>
      <Text style={typography.note}>{texts.notes.phone}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
});
