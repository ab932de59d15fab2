// Used only by the operator's other apps.
import { ImageBackground } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ImageSource } from '../Icon';

type Gradient = [string, string, ...string[]];

interface Props {
  image?: ImageSource;
  /** Gradient from top to bottom, or a single colour. Ignored if there is an `image`. */
  colors: string | Gradient;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Background({ image, colors, style, children, ...rest }: Props) {
  if (image)
    return (
      <ImageBackground {...rest} source={image} style={style}>
        {children}
      </ImageBackground>
    );
  return (
    <LinearGradient {...rest} colors={typeof colors === 'string' ? [colors, colors] : colors} style={style}>
      {children}
    </LinearGradient>
  );
}
