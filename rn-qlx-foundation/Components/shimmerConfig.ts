import type { StyleProp, ViewStyle } from 'react-native';

export type ShapeType = 'circle' | 'square' | 'line';

type Dimension = number | `${number}%`;

export interface Shape {
  type: ShapeType;
  count?: number;
  /** The diameter of a circle, the width of a line, which may be a share of its place. */
  dimension?: Dimension;
  style?: StyleProp<ViewStyle>;
}

/** One shape, or several with the direction in which they stand in front. */
export type Shapes = Shape | readonly ('row' | 'column' | Shape | undefined)[];

export interface ShimmerRow {
  left?: Shapes;
  main?: Shapes;
  right?: Shapes;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export interface ShimmerSettings {
  autoRun?: boolean;
  /** Milliseconds of one sweep. */
  duration?: number;
  /** Milliseconds of rest before each sweep. */
  delay?: number;
  /** Edge, centre, edge. */
  shimmerColors?: [string, string, string];
}

export const shimmerPlaceholderConfig: ShimmerSettings = { autoRun: true, duration: 600, delay: 300 };

export const setLoadingConfigObject = (
  type: ShapeType,
  count?: number,
  dimension?: Dimension,
  style?: StyleProp<ViewStyle>,
): Shape => ({ type, count, dimension, style });
