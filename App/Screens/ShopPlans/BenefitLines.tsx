import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { BoldText } from '../../Components/Controls/BoldText';
import { flexImages } from '../../Components/Flex/flexImages';
import type { ServicePlan } from '../../Store/productDetails';
import { Colors, typography } from '../../Theme/AppTheme';

/** If a benefit contains several of these words, the last one in this list determines its icon. */
const BENEFIT_ICONS = [
  ['NELIMITAT', flexImages.plan],
  ['Beneficii', flexImages.gift],
  ['Prioritate', flexImages.priority],
  ['5G', flexImages.fiveG],
  ['internet', flexImages.internet],
  ['roaming', flexImages.roaming],
  ['minute', flexImages.minutes],
  ['NETFLIX', flexImages.television],
] as const;
const getBenefitIcon = (benefit: string) =>
  BENEFIT_ICONS.findLast(([keyword]) => benefit.includes(keyword))?.[1] ?? flexImages.minutes;

export function BenefitLines({ offer }: { offer: ServicePlan }) {
  const benefits = (offer.productAttributes ?? [])
    .filter(({ attributeName }) => attributeName?.startsWith('Benefit'))
    .flatMap(({ attributeValue }) => attributeValue || []);
  if (benefits.length === 0) return null;
  return (
    <View style={styles.lines}>
      {benefits.map((benefit, index) => {
        const [firstWord, ...otherWords] = benefit.split(' ');
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: two benefits may have the same text
          <View key={index} style={styles.line}>
            <Image source={getBenefitIcon(benefit)} tintColor={Colors.qlRed} style={styles.icon} />
            <Text style={styles.text}>
              <BoldText>{firstWord}</BoldText> {otherWords.join(' ')}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 22 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 24, height: 24 },
  text: { ...typography.body, flex: 1 },
});
