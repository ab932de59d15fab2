import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { getCartImageSource } from '../../Components/Shop/skuDetails';
import { toNationalNumber } from '../../Customer/msisdn';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import {
  hasKnownPrices,
  hasUnlistedCosts,
  type OrderItem,
  type Purchase,
  planPriceOf,
  totalOf,
} from '../../Store/orderItems';
import { getCartNote, getOtherNumberInCart, needsCartReview, selectCartPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { LastOrderNote } from './LastOrderNote';
import { NumberQuestion } from './NumberQuestion';
import { PriceLine } from './PriceLine';
import { formatPhoneName, formatPrice } from './purchaseText';
import { Voucher } from './Voucher';

const SIM_CARD = require('../../Images/Eshop/SimReplacement/cartele-icon.svg');
const ROUTER = require('../../Images/Eshop/Mifi/router.svg');

type Props = { purchase: Purchase };
type Price = OrderItem['totalPrice'];

export function CartContent({ purchase }: Props) {
  const isRefreshing = useAppSelector(({ cart }) => cart.isRefreshing);
  const otherNumber = useAppSelector(getOtherNumberInCart);
  const needsReview = useAppSelector(needsCartReview);
  const hasHiddenItems = useAppSelector(({ cart }) => hasUnlistedCosts(cart.orderItems));
  const { kind, item } = purchase;
  const acceptsVoucher = kind === 'phone' || kind === 'router';
  return (
    <>
      <View style={[surface, styles.item]}>
        <Picture {...purchase} />
        <Description purchase={purchase} />
        <IconButton
          label={texts.remove}
          onPress={() => store.dispatch(CartActions.removeFromCart({ product: item, pricePlan: purchase.plan }))}
          style={styles.bin}
        >
          <LineGlyph name="bin" color={Colors.qlMineshaft} />
        </IconButton>
      </View>
      <View style={surface}>
        <Text accessibilityRole="header" style={[typography.subheading, styles.heading]}>
          {texts.summary}
        </Text>
        {getPriceLines(purchase).map(([name, price]) => (
          <PriceLine key={name} name={name} price={formatPrice(price)} />
        ))}
        <PriceLine isTotal name={texts.total} price={formatPrice(totalOf(purchase))} />
      </View>
      {!hasHiddenItems && <NumberQuestion />}
      <View style={styles.foot}>
        {acceptsVoucher && <Voucher />}
        <FormMessage isVisible={hasHiddenItems} message={texts.holdsMore} />
        <LastOrderNote />
        <FormMessage isVisible={otherNumber !== undefined} message={texts.isForNumber(toNationalNumber(otherNumber))} />
        <ActionButton
          text={texts.continue}
          disabled={needsReview || !hasKnownPrices(purchase)}
          loading={isRefreshing}
          marginTop={0}
          onPress={() => handleContinue(purchase)}
        />
      </View>
    </>
  );
}

/**
 * Opens the vetting form for a plan or a router. For a phone with a plan, the vetting came before the cart. But if the
 * cart was filled elsewhere, the form still has to ask whether a ported number is prepaid.
 */
function handleContinue({ kind }: Purchase) {
  const { navigate } = rootNavigationService;
  const state = store.getState();
  const isPortIn =
    state.flow.appFlow === 'MNP' && getCartNote(state)?.isAnswer && !selectCartPurchase(state).isNewNumber;
  if (kind === 'plan' || kind === 'router' || isPortIn) navigate('VettingScreen', { stage: 'serviceOnlyVetting' });
  else navigate('CollectShippingAddressScreen');
}

function Picture({ kind, item }: Purchase) {
  const source = kind === 'phone' ? getCartImageSource(item) : kind === 'router' ? ROUTER : SIM_CARD;
  return <Image source={source} contentFit="contain" accessibilityLabel={item.title} style={styles.image} />;
}

function Description({ purchase: { kind, item, plan, installment } }: Props) {
  if (kind === 'plan' || kind === 'sim')
    return (
      <View style={styles.texts}>
        <Text style={typography.note}>{kind === 'plan' ? texts.plan : texts.sim}</Text>
        <Text style={styles.name}>{item.name}</Text>
      </View>
    );
  return (
    <View style={styles.texts}>
      <Text style={typography.body}>
        {kind === 'phone' ? formatPhoneName(item) + (item.color ? `,  ${item.color}` : '') : item.name}
      </Text>
      {plan && (
        <View>
          <Text style={typography.note}>{texts.withPlan}</Text>
          <Text style={styles.name}>{plan.name}</Text>
        </View>
      )}
      {installment && <Text style={typography.note}>{texts.installments(formatPrice(installment.salePrice))}</Text>}
    </View>
  );
}

function getPriceLines(purchase: Purchase): [name: string, price: Price][] {
  const { kind, item, plan } = purchase;
  const total = totalOf(purchase);
  const planPrice = planPriceOf(purchase);
  if (kind === 'plan') return [[texts.planForTwoYears, item.salePrice]];
  if (kind === 'sim') return [[texts.sim, item.salePrice]];
  if (kind === 'phone' && !plan) return [[texts.phonePrice, total]];
  return kind === 'phone'
    ? [
        [texts.phoneAdvance, total],
        [texts.planForTwoYears, planPrice],
      ]
    : [
        [texts.routerAdvance, total],
        [texts.plan, planPrice],
      ];
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: Spacing.tiles, paddingRight: 4 },
  image: { width: 72, height: 88 },
  texts: { flex: 1, gap: 4 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
  bin: { marginTop: -10 },
  heading: { marginBottom: 8 },
  foot: { gap: Spacing.screen, paddingTop: 4 },
});
