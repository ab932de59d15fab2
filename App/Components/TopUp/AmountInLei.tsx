import { StyleSheet } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { typography } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props {
  /** Whether the amount in euros already includes VAT. */
  isVatIncluded?: boolean;
}

/** Shows the amount in lei. Keeps its height while the conversion is loading. */
export function AmountInLei({ isVatIncluded = false }: Props) {
  const lei = useTopUpSheetSelector(({ topUp }) =>
    isVatIncluded ? topUp.euroToRonObj?.amountRon : topUp.euroToRonAmount,
  );
  return (
    <CompactText accessibilityLiveRegion="polite" style={[typography.body, styles.centred]}>
      {lei == null ? ' ' : texts.lei(lei)}
    </CompactText>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
