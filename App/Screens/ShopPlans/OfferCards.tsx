import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { NO_PRICE } from '../../Localisation/amounts';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import type { ServicePlan } from '../../Store/productDetails';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { calcHeight } from '../../Theme/sizes';
import { BenefitLines } from './BenefitLines';

interface Props {
  offers: ServicePlan[];
  width: number;
  /** Marks the price as monthly, and shows the plan's benefits. */
  isPlan?: boolean;
  onOpen: (name: string) => void;
}

export const OfferCards = ({ offers, width, isPlan, onOpen }: Props) => (
  <FlatList
    horizontal
    data={offers}
    keyExtractor={({ name, defaultSku }, place) => `${defaultSku?.id ?? name ?? place}`}
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.cards}
    renderItem={({ item }) => {
      const { name = '', salePrice } = item;
      return (
        <Touchable onPress={() => onOpen(name)} style={[styles.card, { width }, isPlan ? styles.plan : styles.centred]}>
          <Text style={[styles.name, !isPlan && styles.centredText]}>{name}</Text>
          <Text style={styles.price}>
            {salePrice && `${salePrice.amount} ${salePrice.currency} `}
            {salePrice && isPlan && <Text style={styles.perMonth}>{texts.perMonth}</Text>}
            {!salePrice && <Text style={styles.perMonth}>{NO_PRICE}</Text>}
          </Text>
          {isPlan && (
            <View style={styles.benefits}>
              <BenefitLines offer={item} />
            </View>
          )}
          <Text style={[styles.details, !isPlan && styles.centredText]}>{texts.details}</Text>
        </Touchable>
      );
    }}
  />
);

const styles = StyleSheet.create({
  cards: { padding: Spacing.screen, gap: Spacing.tiles },
  card: { ...surface, gap: Spacing.box },
  /** At least half a screen high, so that the benefits of all plans line up. */
  plan: { minHeight: calcHeight(55), paddingVertical: Spacing.page },
  benefits: { paddingTop: Spacing.page, borderTopWidth: 1, borderTopColor: Colors.qlBorder },
  centred: { alignItems: 'center' },
  name: { ...typography.heading, color: Colors.qlRed },
  centredText: { textAlign: 'center' },
  price: { ...Fonts.quorvel.bold, fontSize: 28, lineHeight: 34, color: Colors.qlMineshaft },
  perMonth: typography.note,
  details: { ...typography.body, color: Colors.qlRed, marginTop: 'auto' },
});
