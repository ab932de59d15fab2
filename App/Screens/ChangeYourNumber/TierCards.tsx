import { StyleSheet, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { Heading } from '../../Components/Controls/Heading';
import { Touchable } from '../../Components/Controls/Touchable';
import { formatEuros, NO_PRICE } from '../../Localisation/amounts';
import { TIER_TEXTS, changeYourNumberTexts as texts } from '../../Localisation/changeYourNumberTexts';
import { isFree, priceOf, type Tier } from '../../Store/changeYourNumber';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

const TIER_COLORS: Record<string, string> = { Bronze: Colors.bronze, Silver: Colors.silver, Gold: Colors.gold };

interface Props {
  tiers: Tier[];
  /** Name of the selected tier. */
  chosen?: string;
  onChoose: (tier: Tier) => void;
}

export const TierCards = ({ tiers, chosen, onChoose }: Props) => (
  <>
    <Heading>{texts.kind}</Heading>
    <View accessibilityRole="radiogroup" accessibilityLabel={texts.kind} style={styles.tiers}>
      {tiers.map((tier) => {
        const { name, eligible = false, date_next_change_allowed } = tier;
        const price = isFree(tier) ? 0 : priceOf(tier);
        const isOnSale = eligible && price !== undefined;
        return (
          <Touchable
            key={name}
            accessibilityRole="radio"
            aria-checked={name === chosen}
            disabled={!isOnSale}
            onPress={() => onChoose(tier)}
            style={[styles.tier, name === chosen && styles.chosen, !isOnSale && styles.later]}
          >
            <CompactText style={[typography.subheading, { color: TIER_COLORS[name] }]}>{name}</CompactText>
            <CompactText style={[typography.caption, styles.texts]}>
              {eligible ? TIER_TEXTS[name] : texts.availableFrom(date_next_change_allowed)}
            </CompactText>
            <CompactText style={[typography.subheading, styles.price]}>
              {price === undefined ? NO_PRICE : price ? formatEuros(price) : texts.free}
            </CompactText>
          </Touchable>
        );
      })}
    </View>
  </>
);

const styles = StyleSheet.create({
  tiers: { flexDirection: 'row', gap: 8 },
  tier: {
    flex: 1,
    alignItems: 'center',
    gap: 8,
    paddingVertical: Spacing.tiles,
    paddingHorizontal: 6,
    borderWidth: 2,
    borderRadius: 6,
    borderColor: Colors.qlBorder,
    backgroundColor: Colors.qlWhite,
  },
  chosen: { borderColor: Colors.qlBlueLagoon },
  later: { borderColor: Colors.frost, backgroundColor: Colors.frost },
  price: { textAlign: 'center' },
  texts: { flexGrow: 1, textAlign: 'center', color: Colors.qlMineshaft },
});
