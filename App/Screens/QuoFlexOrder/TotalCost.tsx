import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '../../Components/Controls/Heading';
import { usePromotions } from '../../Components/Flex/usePromotions';
import { formatEuros, insteadOf, NO_PRICE } from '../../Localisation/amounts';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';
import { PREPAID_TO_FLEX } from '../../Store/quoFlex';
import { typography } from '../../Theme/AppTheme';

export function TotalCost({ deliveryTime }: { deliveryTime: string }) {
  const item = useAppSelector(({ quoFlex }) => quoFlex.cartItems[0]);
  const amount = item?.salePrice?.amount;
  const hasDelivery = useAppSelector(({ quoFlex }) => quoFlex.flowType !== PREPAID_TO_FLEX);
  const { hasFreeMonth } = usePromotions();
  const price = formatEuros(amount);
  const isKnown = amount !== undefined;
  return (
    <View style={styles.costs}>
      <View>
        <Heading>{flexTexts.totalCost}</Heading>
        <Text
          accessibilityLabel={hasFreeMonth && isKnown ? `0€ ${insteadOf(price)}` : ''} // not undefined: Android would keep it
          style={styles.total}
        >
          {item && !isKnown && NO_PRICE}
          {isKnown && (
            <>
              <Text style={hasFreeMonth && styles.struck}>{price}</Text>
              {hasFreeMonth ? '  0€' : <Text style={typography.note}> {flexTexts.withTax}</Text>}
            </>
          )}
        </Text>
      </View>
      {hasFreeMonth && isKnown && <CostRow label={flexTexts.afterFreeMonth} value={`${price} ${flexTexts.withTax}`} />}
      {hasDelivery && <CostRow label={flexTexts.deliveryCost} value={flexTexts.free} />}
      {hasDelivery && <CostRow label={flexTexts.deliveryTime} value={deliveryTime} />}
    </View>
  );
}

const CostRow = ({ label, value }: Record<'label' | 'value', string>) => (
  <View style={styles.line}>
    <Text style={[typography.body, styles.label]}>{label}</Text>
    <Text style={[typography.body, styles.value]}>{value}</Text>
  </View>
);

const { fontFamily } = typography.subheading;

const styles = StyleSheet.create({
  costs: { gap: 12 },
  total: { ...typography.title, minHeight: 30 },
  struck: { ...typography.subheading, fontWeight: 'normal', textDecorationLine: 'line-through' },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  label: { flexShrink: 1 },
  value: { flexShrink: 1, marginLeft: 'auto', textAlign: 'right', fontFamily },
});
