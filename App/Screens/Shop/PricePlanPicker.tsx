import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { getPriceTexts } from '../../Components/Shop/skuDetails';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import type { ServicePlan } from '../../Store/productDetails';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import type { PlanChoice } from './usePlanChoice';

const MAX_BENEFIT_LENGTH = 40;
const shorten = (text: string) =>
  text.length > MAX_BENEFIT_LENGTH ? `${text.slice(0, MAX_BENEFIT_LENGTH).trimEnd()}…` : text;

const benefitsOf = ({ productAttributes = [] }: ServicePlan) =>
  productAttributes
    .slice(0, 4)
    .filter(({ attributeName, attributeValue }) => attributeName?.startsWith('Benefit') && attributeValue)
    .map(({ attributeValue = '' }) => shorten(attributeValue));

export function PricePlanPicker({ plans, plan: selectedPlan, choose }: Pick<PlanChoice, 'plans' | 'plan' | 'choose'>) {
  const width = (useWindowDimensions().width - 55) / 1.25;
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={texts.withContract}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.cards}
    >
      {plans.map((plan) => {
        const { defaultSku = {} } = plan;
        const isChosen = plan === selectedPlan;
        return (
          <Touchable
            key={defaultSku.id ?? plan.name}
            accessibilityRole="radio"
            aria-checked={isChosen}
            onPress={() => choose(plan)}
            style={[styles.card, { width }, isChosen && styles.chosen]}
          >
            <Text style={styles.name}>{defaultSku.name ?? plan.name}</Text>
            <View style={styles.benefits}>
              {benefitsOf(plan).map((benefit) => (
                <Text key={benefit} style={typography.note}>
                  {benefit}
                </Text>
              ))}
            </View>
            <Text style={typography.heading}>{getPriceTexts(defaultSku).price}</Text>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  cards: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen },
  card: {
    minHeight: 180,
    gap: 8,
    padding: Spacing.box,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: Colors.qlBorder,
    backgroundColor: Colors.qlWhite,
  },
  chosen: { borderWidth: 2, padding: Spacing.box - 1, borderColor: Colors.qlBlueLagoon },
  name: { ...typography.subheading, color: Colors.qlRed },
  benefits: { flexGrow: 1, gap: 2 },
});
