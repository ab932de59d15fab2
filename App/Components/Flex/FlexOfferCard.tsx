import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { NO_PRICE } from '../../Localisation/amounts';
import type { Benefit, FlexOffer } from '../../Store/quoFlex';
import { Colors, RED_GRADIENT, Spacing, surface, typography } from '../../Theme/AppTheme';
import { BoldText } from '../Controls/BoldText';
import { Touchable } from '../Controls/Touchable';
import { flexImages } from './flexImages';
import { parseBenefitName } from './flexOffer';
import { PlanHeading } from './PlanHeading';

interface Props extends Pick<FlexOffer, 'name' | 'retailPrice' | 'salePrice' | 'productAttributes'> {
  /** Whether the benefits are visible. */
  toggleDetails?: boolean;
  onPress: () => void;
  /** "secondary" is the user's current plan, white on red. */
  type?: 'primary' | 'secondary';
}

const ROAMING = 'Roaming';
const BENEFIT_ICONS: Partial<Record<string, number>> = {
  Internet: flexImages.internet,
  National: flexImages.minutes,
  International: flexImages.international,
};

export function FlexOfferCard({
  name,
  retailPrice,
  salePrice,
  productAttributes = [],
  toggleDetails = false,
  onPress,
  type = 'primary',
}: Props) {
  const isOwn = type === 'secondary';
  const color = isOwn ? Colors.qlWhite : Colors.qlMineshaft;
  const accent = isOwn ? Colors.qlWhite : Colors.qlRed;
  const tiles = productAttributes.filter((benefit) => !parseBenefitName(benefit).kind.startsWith(ROAMING));
  const roaming = productAttributes.find((benefit) => parseBenefitName(benefit).kind === ROAMING);
  const { amount, currency = 'EUR' } = retailPrice ?? salePrice ?? {};
  return (
    <Touchable onPress={onPress} pressedStyle={{ opacity: isOwn ? 0.2 : 0.9 }} style={styles.card}>
      {isOwn && (
        <LinearGradient colors={RED_GRADIENT} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.ground} />
      )}
      <View style={styles.top}>
        <PlanHeading
          name={name}
          price={amount === undefined ? NO_PRICE : `${amount}${currency === 'EUR' ? '€' : currency}`}
          offer={{ productAttributes }}
          hasRoaming={roaming !== undefined}
          arrow="arrow-right"
          isOnRed={isOwn}
        />
      </View>
      <Expandable isOpen={toggleDetails}>
        <View style={[styles.details, isOwn && styles.detailsOnRed]}>
          <View style={[styles.tiles, useFontScale() > MAX_FONT_SCALE_FOR_COLUMNS && styles.rows]}>
            {tiles.map((benefit) => (
              <Tile key={benefit.attributeName} benefit={benefit} color={color} accent={accent} />
            ))}
          </View>
          {roaming && (
            <View style={styles.roaming}>
              <Image source={flexImages.roaming} tintColor={accent} style={styles.mark} />
              <Text style={[styles.roamingText, { color }]}>
                <BoldText>{parseBenefitName(roaming).label}</BoldText> {roaming.attributeValue}
              </Text>
            </View>
          )}
        </View>
      </Expandable>
    </Touchable>
  );
}

function Tile({ benefit, color, accent }: { benefit: Benefit; color: string; accent: string }) {
  const isLarge = useFontScale() > MAX_FONT_SCALE_FOR_COLUMNS;
  const { kind, label } = parseBenefitName(benefit);
  const icon = BENEFIT_ICONS[kind];
  return (
    <View style={isLarge ? styles.row : styles.tile}>
      {icon !== undefined && <Image source={icon} tintColor={accent} style={styles.mark} />}
      <Text style={[styles.label, { color }]}>{label.toUpperCase()}</Text>
      <Text style={[styles.value, { color }]}>{benefit.attributeValue}</Text>
    </View>
  );
}

const MAX_FONT_SCALE_FOR_COLUMNS = 1.2;

const styles = StyleSheet.create({
  card: { ...surface, padding: 0 },
  ground: { ...StyleSheet.absoluteFill, borderRadius: 6 },
  top: { padding: Spacing.box },
  mark: { width: 24, height: 24 },
  details: {
    gap: Spacing.box,
    marginHorizontal: Spacing.box,
    paddingVertical: Spacing.box,
    borderTopWidth: 1,
    borderTopColor: Colors.qlSlightGrey,
  },
  detailsOnRed: { borderTopColor: Colors.qlWhite30 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, rowGap: 8 },
  rows: { flexDirection: 'column', flexWrap: 'nowrap' },
  tile: { flexGrow: 1, flexBasis: 90, alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  label: { ...typography.caption, textAlign: 'center' },
  value: { ...typography.body, textAlign: 'center' },
  roaming: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  roamingText: { ...typography.body, flex: 1 },
});
