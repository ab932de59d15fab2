import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { typography } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { useAppForeground } from '../Frame/useAppForeground';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

interface Props {
  euros: number | string;
  /** Whether the amount in euros already includes VAT. */
  isVatIncluded?: boolean;
}

/** Converts an amount to lei. Keeps its height in the meantime, and never shows the lei of another amount. */
export function AmountInLei({ euros, isVatIncluded = false }: Props) {
  const lei = useTopUpSheetSelector(({ topUp: { convertedEuros, euroToRonAmount, euroToRonObj } }) => {
    if (convertedEuros !== euros) return null;
    return isVatIncluded ? euroToRonObj?.amountRon : euroToRonAmount;
  });
  useEffect(() => {
    const isRequested = store.getState().topUp.convertedEuros === euros;
    if (!isRequested) store.dispatch(TopUpActions.convertEuroToRonAttempt(euros));
  }, [euros]);
  useAppForeground(() => store.dispatch(TopUpActions.convertEuroToRonAttempt(euros))); // the rate changes every day
  return (
    <CompactText accessibilityLiveRegion="polite" style={[typography.body, styles.centred]}>
      {lei == null ? ' ' : texts.lei(lei)}
    </CompactText>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
