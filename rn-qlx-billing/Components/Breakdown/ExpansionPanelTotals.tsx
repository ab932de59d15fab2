// Used only by the operator's other apps.
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { QlText } from '../QlText';
import { QlView } from '../QlView';

export interface ExpansionPanelTotalsProps {
  noVatLabel?: string;
  noVatValue?: string;
  vatLabel?: string;
  vatValue?: string;
  totalLabel?: string;
  totalValue?: string;
  style?: StyleProp<ViewStyle>;
}

export const ExpansionPanelTotals = ({ style, ...totals }: ExpansionPanelTotalsProps) => (
  <View style={style}>
    <Row label={totals.noVatLabel} value={totals.noVatValue} style={styles.apart} />
    <Row label={totals.vatLabel} value={totals.vatValue} />
    <Row isBold label={totals.totalLabel} value={totals.totalValue} style={styles.apart} />
  </View>
);

interface RowProps {
  label?: string;
  value?: string;
  isBold?: boolean;
  style?: StyleProp<ViewStyle>;
}

function Row({ label, value, isBold, style }: RowProps) {
  const { textColorTwo: color } = FoundationTheme.useTheme().colors;
  const textProps = { color, weight: isBold ? ('bold' as const) : undefined };
  return (
    <QlView row justify="space-between" style={[styles.row, style]}>
      <QlText {...textProps} i18nKey={label} style={styles.label} />
      <QlText {...textProps} i18nKey={value} />
    </QlView>
  );
}

const styles = StyleSheet.create({
  row: { gap: 16 },
  apart: { marginVertical: 10 },
  label: { flexShrink: 1 },
});
