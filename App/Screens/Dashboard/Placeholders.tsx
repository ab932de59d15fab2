import { StyleSheet, View } from 'react-native';
import { shimmerPlaceholderConfig } from 'rn-qlx-foundation';
import { Shimmer } from 'rn-qlx-foundation/Components/Shimmer';
import { tileStyles } from '../../Components/Tiles/tileStyles';
import { SPOKEN } from '../../Localisation/spoken';
import { places } from './layout';

const settings = {
  autoRun: true,
  duration: 600,
  delay: 300,
  ...shimmerPlaceholderConfig,
  shimmerColors: ['#ebebeb', '#f7f7f7', '#ebebeb'] as [string, string, string],
};

/** A bar in the place of a text; widths in per cent of the tile. */
const Bar = ({ width, height = 14 }: { width: number; height?: number }) => (
  <Shimmer {...settings} style={[styles.bar, { width: `${width}%`, height }]} />
);

/** Each as large as the tile that takes its place. This one speaks for all. */
export const ConsumptionPlaceholder = () => (
  <View style={places.page} accessible accessibilityRole="progressbar" accessibilityLabel={SPOKEN.loading}>
    <View style={[tileStyles.tile, places.whole, styles.spread]}>
      <Bar width={55} height={20} />
      <Bar width={75} height={30} />
      <Bar width={100} height={7} />
      <Bar width={45} />
    </View>
  </View>
);

export const PaymentPlaceholder = () => (
  <View style={[tileStyles.tile, places.whole, styles.spread]}>
    <Bar width={70} height={20} />
    <Bar width={50} />
    <Bar width={85} height={28} />
    <Bar width={75} />
  </View>
);

export const TilePlaceholder = () => (
  <View style={[tileStyles.tile, places.half]}>
    <Shimmer {...settings} style={[styles.bar, styles.fill]} />
  </View>
);

const styles = StyleSheet.create({
  spread: { justifyContent: 'space-between' },
  fill: { flex: 1 },
  bar: { borderRadius: 4 },
});
