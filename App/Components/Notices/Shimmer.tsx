import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Shimmer as BaseShimmer } from 'rn-qlx-foundation/Components/Shimmer';
import { Colors } from '../../Theme/AppTheme';

const { qlDarkerGrey, qlLilyWhite } = Colors;

interface Props {
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * Stands in for content that is loading, so that the layout doesn't jump. Wrap it in a `Placeholder` for screen
 * readers.
 */
export const Shimmer = ({ height, style }: Props) => (
  <BaseShimmer
    autoRun
    duration={1000}
    delay={0}
    shimmerColors={[qlLilyWhite, qlDarkerGrey, qlLilyWhite]}
    style={[styles.place, { height }, style]}
  />
);

const styles = StyleSheet.create({ place: { borderRadius: 6 } });
