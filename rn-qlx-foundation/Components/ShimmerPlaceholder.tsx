import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ThemeOverrides, useTheme } from './FoundationTheme';
import { Shimmer, type ShimmerProps } from './Shimmer';
import {
  type Shape,
  type Shapes,
  type ShimmerRow,
  type ShimmerSettings,
  shimmerPlaceholderConfig as usualSettings,
} from './shimmerConfig';

interface Props {
  config?: readonly ShimmerRow[];
  shimmerPlaceholderConfig?: ShimmerSettings;
  theme?: ThemeOverrides;
}

/** Rows of grey shapes, shown while content loads. */
export function ShimmerPlaceholder({ config = [], shimmerPlaceholderConfig = usualSettings, theme }: Props) {
  const { shimmerEdgesColor, shimmerCenterColor } = useTheme(theme).colors;
  const settings: ShimmerProps = {
    autoRun: false,
    duration: 600,
    delay: 300,
    shimmerColors: [shimmerEdgesColor, shimmerCenterColor, shimmerEdgesColor],
    ...shimmerPlaceholderConfig,
  };
  return config.map(({ left, main, right, style, containerStyle }, row) => (
    <View key={`Config-Shape-${row}`} style={[containerStyle, styles.row]}>
      <View style={[styles.inner, style, styles.row]}>
        <View>{renderShapes(settings, left)}</View>
        <View style={styles.main}>{renderShapes(settings, main)}</View>
        <View>{renderShapes(settings, right)}</View>
      </View>
    </View>
  ));
}

function renderShapes(settings: ShimmerProps, specification: Shapes | undefined): ReactNode {
  if (!specification) return null;
  if ('type' in specification) return renderCopies(settings, specification);
  const [direction] = specification;
  return (
    <View style={{ flexDirection: typeof direction === 'string' ? direction : 'column' }}>
      {specification.map((shape) => typeof shape === 'object' && renderCopies(settings, shape))}
    </View>
  );
}

const renderCopies = (settings: ShimmerProps, shape: Shape) =>
  Array.from({ length: shape.count ?? 0 }, (_, position) => (
    <Shimmer key={position} {...settings} style={shapeStyle(shape)} />
  ));

function shapeStyle({ type, dimension = 0, style }: Shape) {
  if (type === 'circle') return [{ width: dimension, aspectRatio: 1, borderRadius: 1000 }, style];
  return type === 'line' ? [style, { width: dimension }] : style;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  inner: { flexGrow: 1, flexShrink: 1 },
  main: { flex: 1 },
});
