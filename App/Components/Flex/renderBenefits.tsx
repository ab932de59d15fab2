import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import type { Benefit } from '../../Store/quoFlex';
import { Colors, typography } from '../../Theme/AppTheme';
import { BoldText } from '../Controls/BoldText';
import { flexImages } from './flexImages';
import { parseBenefitName } from './flexOffer';

/** If a benefit contains several of these words, the first one in this list determines its icon. */
const BENEFIT_ICONS = [
  ['internationale', flexImages.international],
  ['NELIMITAT', flexImages.plan],
  ['Beneficii', flexImages.gift],
  ['Prioritate', flexImages.priority],
  ['5G', flexImages.fiveG],
  ['internet', flexImages.internet],
  ['roaming', flexImages.roaming],
  ['Roaming', flexImages.roaming],
  ['NETFLIX', flexImages.television],
] as const;
const getBenefitIcon = (value: string) =>
  BENEFIT_ICONS.find(([keyword]) => value.includes(keyword))?.[1] ?? flexImages.minutes;

export const renderBenefits = (benefits?: readonly Benefit[]) =>
  benefits?.length ? (
    <View style={styles.list}>
      {benefits.map(
        (benefit) =>
          benefit.attributeValue && (
            <View key={`${benefit.attributeName} ${benefit.attributeValue}`} style={styles.row}>
              <Image
                source={getBenefitIcon(benefit.attributeValue)}
                tintColor={Colors.qlPrimaryGrey}
                style={styles.icon}
              />
              <Text style={styles.text}>
                <BoldText>{parseBenefitName(benefit).label}</BoldText> {benefit.attributeValue}
              </Text>
            </View>
          ),
      )}
    </View>
  ) : null;

const styles = StyleSheet.create({
  list: { gap: 22 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  icon: { width: 24, height: 24 },
  text: { ...typography.body, flex: 1 },
});
