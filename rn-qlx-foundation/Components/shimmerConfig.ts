import type { StyleProp, ViewStyle } from 'react-native';

export type ShapeType = 'circle' | 'square' | 'line';

type Dimension = number | `${number}%`;

export interface Shape {
  type: ShapeType;
  count?: number;
  /** Diameter of a circle, or width of a line. */
  dimension?: Dimension;
  style?: StyleProp<ViewStyle>;
}

/** One shape, or several. The first element of the array may be their direction. */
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
  /** Duration of one sweep, in ms. */
  duration?: number;
  /** Pause before each sweep, in ms. */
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
