import { StyleSheet, View } from 'react-native';
import { paymentTexts } from '../../Localisation/paymentTexts';
import { useStanding } from '../../Store/hooks';
import { Spacing } from '../../Theme/AppTheme';
import { InfoCard } from '../Notices/InfoCard';

interface Props {
  /** As the log names it. */
  what: string;
  /** In place of the words for a payment. */
  texts?: Partial<typeof paymentTexts>;
}

/** Stands where one pays: that it was done a few minutes ago, or that nobody knows, and what to check first. */
export function LastPayment({ what, texts }: Props) {
  const standing = useStanding(what);
  if (!standing) return null;
  return (
    <View style={styles.place}>
      <InfoCard type="warning" contentText={{ ...paymentTexts, ...texts }[standing]} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { marginBottom: Spacing.tiles } });
