import { StyleSheet, Text } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { typography } from '../../Theme/AppTheme';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props {
  /** The amount in euro includes the VAT already: none is added to the sum in lei. */
  isVatIncluded?: boolean;
}

/** What the amount above is in lei. Its place is kept while it is converted. */
export function AmountInLei({ isVatIncluded = false }: Props) {
  const lei = useTopUpSheetSelector(({ topUp }) =>
    isVatIncluded ? topUp.euroToRonObj?.amountRon : topUp.euroToRonAmount,
  );
  return (
    <Text accessibilityLiveRegion="polite" style={[typography.body, styles.centred]}>
      {lei == null ? ' ' : texts.lei(lei)}
    </Text>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
