// Used only by the operator's other apps.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { surface } from '../../../Theme/AppTheme';

interface Props {
  dashboardMainCards: ReactNode[];
  hasShadow?: boolean;
}

/** A wide card above a square one and two small ones. */
export const MainCardsGrid = ({ dashboardMainCards: [main, square, ...small], hasShadow = true }: Props) => (
  <View style={styles.grid}>
    <View style={[hasShadow && surface, styles.main]}>{main}</View>
    <View style={styles.row}>
      {square}
      <View style={styles.column}>{small}</View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  grid: { alignItems: 'center', gap: 17 },
  main: { padding: 0 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'stretch' },
  column: { justifyContent: 'space-between' },
});
