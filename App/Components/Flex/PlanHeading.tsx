import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { type GlyphName, LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { NO_PRICE } from '../../Localisation/amounts';
import { flexTexts } from '../../Localisation/flexTexts';
import type { FlexOffer } from '../../Store/quoFlex';
import { Colors, typography } from '../../Theme/AppTheme';
import { flexImages } from './flexImages';
import { flexHave5G, flexHaveRoaming } from './flexOffer';

interface Props {
  name?: string;
  /** Includes the currency. Omitted while loading. */
  price?: string;
  /** Adds icons for 5G and roaming if this offer includes them. */
  offer?: Pick<FlexOffer, 'productAttributes'> | null;
  /** Replaces the search for roaming in the texts of the offer. */
  hasRoaming?: boolean;
  arrow?: GlyphName;
  isOnRed?: boolean;
}

/** Name and price of a plan. */
export function PlanHeading({
  name = '',
  price,
  offer = null,
  hasRoaming = flexHaveRoaming(offer) > 0,
  arrow,
  isOnRed = false,
}: Props) {
  const color = isOnRed ? Colors.qlWhite : Colors.qlMineshaft;
  const accent = isOnRed ? Colors.qlWhite : Colors.qlRed;
  return (
    <View style={styles.heading}>
      <Image source={flexImages.plan} tintColor={accent} style={styles.plan} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[styles.name, { color }]}>{name}</Text>
          {hasRoaming && <Image source={flexImages.roaming} tintColor={accent} style={styles.mark} />}
          {flexHave5G(offer) > 0 && <Image source={flexImages.fiveG} tintColor={color} style={styles.mark} />}
        </View>
        {price !== undefined && (
          <Text style={[typography.subheading, { color }]}>
            {price}
            {price !== NO_PRICE && <Text style={[typography.note, isOnRed && { color }]}>{flexTexts.forMonth}</Text>}
          </Text>
        )}
      </View>
      {arrow && <LineGlyph name={arrow} size={22} color={accent} />}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50 },
  plan: { width: 34, height: 34 },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...typography.subheading, flex: 1 },
  mark: { width: 22, height: 22 },
});
