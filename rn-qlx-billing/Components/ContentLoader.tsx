import type { ReactNode } from 'react';
import { Animated, type DimensionValue, View, type ViewProps } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { useAnimatedStyle } from 'rn-qlx-foundation/Components/animation';
import { labels } from 'rn-qlx-foundation/Components/labels';
import { Shimmer } from 'rn-qlx-foundation/Components/Shimmer';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { getThemeColors } from './theme';

const COLUMN = 11 / 12;

interface Props extends ViewProps {
  height: number;
  /** Defaults to the width of a card's content. */
  width?: DimensionValue;
  /** `Rect`s and `Circle`s. */
  children: ReactNode;
}

/** Grey shapes, shown while the content loads. */
export function ContentLoader({ width, height, children, style, ...rest }: Props) {
  const screenWidth = useScreenWidth();
  const fadingIn = useAnimatedStyle({ run: true, duration: 600, effect: 'opacity' });
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel={labels.loading} {...rest} style={style}>
      <Animated.View style={[{ width: width ?? screenWidth * COLUMN * COLUMN, height }, fadingIn]}>
        {children}
      </Animated.View>
    </View>
  );
}

interface RectProps {
  x: DimensionValue;
  y: number;
  width: DimensionValue;
  height: number;
  rx?: number;
}
export function Rect({ x, y, width, height, rx }: RectProps) {
  const { name } = FoundationTheme.useTheme();
  const { loaderContentColor: color, loaderSweepColor: sweep } = getThemeColors(name);
  return (
    <Shimmer
      autoRun
      duration={1000}
      delay={0}
      shimmerColors={[color, sweep, color]}
      style={{ position: 'absolute', left: x, top: y, width, height, borderRadius: rx }}
    />
  );
}

export const Circle = ({ cx, cy, r }: { cx: number; cy: number; r: number }) => (
  <Rect x={cx - r} y={cy - r} width={2 * r} height={2 * r} rx={r} />
);
