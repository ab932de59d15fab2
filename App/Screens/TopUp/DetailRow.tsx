import { StyleSheet, Text, View } from 'react-native';
import { dateFormatter } from '../../Localisation/dates';
import { Fonts, Spacing, typography } from '../../Theme/AppTheme';

export const formatShortDate = (date: string) => dateFormatter(date, 'DD.MM.YYYY');

/** Renders nothing without a value. */
export const DetailRow = ({ label, value }: { label: string; value?: string | false }) =>
  value ? (
    <View style={styles.fact}>
      <Text style={typography.body}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  /** Wraps with large fonts. */
  fact: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: Spacing.tiles },
  value: { ...typography.body, ...Fonts.quorvel.bold, flexShrink: 1 },
});
