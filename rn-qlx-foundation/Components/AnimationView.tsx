import type { ReactNode } from 'react';
import { Animated, type TextProps, type ViewProps } from 'react-native';
import { type AnimationDescription, useAnimatedStyle } from './animation';
import { AnimatedQLText } from './QLText';

type Props = AnimationDescription & { children?: ReactNode } & (
    | ({ type?: undefined } & Omit<Animated.AnimatedProps<ViewProps>, 'children'>)
    | ({ type: 'text' } & Omit<Animated.AnimatedProps<TextProps>, 'children'>)
  );

/** View that moves, fades or changes its colour. With `type` "text" it is a text. */
export function AnimationView({ type, style, start, ...rest }: Props) {
  const animated = useAnimatedStyle({ start, ...rest });
  // `rest` still contains the animation's other properties, which views ignore. They would read `start` as a position.
  if (type === 'text')
    return <AnimatedQLText {...(rest as TextProps)} style={[style as TextProps['style'], animated]} />;
  return <Animated.View {...(rest as ViewProps)} style={[style as ViewProps['style'], animated]} />;
}
