import { StyleSheet, View } from 'react-native';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { Spacing, surface } from '../../Theme/AppTheme';

export const SectionPlaceholder = ({ height, bars }: { height: number; bars: readonly `${number}%`[] }) => (
  <Placeholder style={layoutStyles.section}>
    <Shimmer height={26} style={styles.title} />
    <View style={[surface, styles.box, { minHeight: height }]}>
      {bars.map((width, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two bars may have the same width
        <Shimmer key={i} height={30} style={{ width }} />
      ))}
    </View>
  </Placeholder>
);

export const OptionsPlaceholder = ({ rows }: { rows: number }) => (
  <Placeholder style={layoutStyles.section}>
    <Shimmer height={28} style={styles.title} />
    {Array.from({ length: rows }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all rows are the same
      <View key={i} style={[surface, styles.row]}>
        <Shimmer height={32} style={styles.square} />
        <View style={styles.bars}>
          <Shimmer height={18} />
          <Shimmer height={16} style={styles.short} />
        </View>
      </View>
    ))}
  </Placeholder>
);

export const layoutStyles = StyleSheet.create({
  scene: { gap: Spacing.page, padding: Spacing.screen, paddingBottom: 60 },
  section: { gap: Spacing.tiles },
});

const styles = StyleSheet.create({
  title: { width: '50%' },
  box: { justifyContent: 'space-evenly', gap: Spacing.tiles },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles, minHeight: 75 },
  square: { width: 32 },
  bars: { flex: 1, gap: 8 },
  short: { width: '30%' },
});
