import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import type { OfferBenefit } from '../../Store/prepaidOffers';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { formatBenefitAmount, isOwnNetwork } from './amounts';

/** Keyed by `amountTypeId` or `balanceType`. */
export const BENEFIT_ICONS: Record<string, number> = {
  data: Images.dataSharing,
  vas: Images.smsText,
  sms: Images.smsText,
  voice: Images.icLandlineOrCallMinutes,
  cvt: Images.icLandlineOrCallMinutes,
};
const iconOf = (benefit: OfferBenefit) =>
  isOwnNetwork(benefit) ? Images.users : BENEFIT_ICONS[benefit.amountTypeId ?? ''];

/** Remaining allowances of all offers together. */
export const Benefits = ({ benefits }: { benefits: readonly OfferBenefit[] }) => (
  <View style={[surface, styles.card]}>
    {benefits.map((benefit, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the API may return the same id twice
      <View key={i} style={[styles.row, i > 0 && styles.line]}>
        <View style={styles.icon}>{iconOf(benefit) && <Image source={iconOf(benefit)} style={styles.icon} />}</View>
        <View style={styles.texts}>
          <Text style={[typography.body, styles.name]}>{benefit.nameRO}</Text>
          <CompactText maxFontScale={2} style={styles.amount}>
            {formatBenefitAmount(benefit)}
          </CompactText>
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles, minHeight: 52, paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: Colors.qlLilyWhite },
  icon: { width: 24, height: 24 },
  // Wraps with large fonts.
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  name: { flexShrink: 1 },
  amount: { ...typography.body, ...Fonts.quorvel.bold, color: Colors.qlRed },
});
