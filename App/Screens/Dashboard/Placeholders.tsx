import { StyleSheet, View } from 'react-native';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { Spacing } from '../../Theme/AppTheme';
import { layoutStyles } from './layout';
import { tileStyles } from './tileStyles';

/** `width` is a percentage of the tile. */
const Bar = ({ width, height = 14 }: { width: number; height?: number }) => (
  <Shimmer height={height} style={{ width: `${width}%` }} />
);

/** Each placeholder is as large as the tile that replaces it. Only this one is announced to screen readers. */
export const ConsumptionPlaceholder = () => (
  <Placeholder style={layoutStyles.page}>
    <View style={[tileStyles.tile, layoutStyles.whole, styles.spread]}>
      <Bar width={55} height={20} />
      <Bar width={75} height={30} />
      <Bar width={100} height={7} />
      <Bar width={45} />
    </View>
  </Placeholder>
);

export const PaymentPlaceholder = () => (
  <View style={[tileStyles.tile, tileStyles.small, layoutStyles.whole, styles.spread]}>
    <Bar width={70} height={20} />
    <Bar width={50} />
    <Bar width={85} height={28} />
    <Bar width={75} />
  </View>
);

export const TilePlaceholder = () => (
  <View style={[tileStyles.tile, tileStyles.small, layoutStyles.half]}>
    <Shimmer style={styles.fill} />
  </View>
);

export const DiscoveryPlaceholder = () => (
  <View style={[tileStyles.tile, styles.discovery]}>
    <Bar width={35} height={24} />
    <Bar width={100} height={280} />
  </View>
);

const styles = StyleSheet.create({
  discovery: { gap: Spacing.box, margin: Spacing.screen, marginTop: Spacing.page },
  spread: { justifyContent: 'space-between' },
  fill: { flex: 1 },
});
