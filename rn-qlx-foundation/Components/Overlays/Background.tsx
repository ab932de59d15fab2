// Used only by the operator's other apps.
import { ImageBackground } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Picture } from '../Icon';

type Gradient = [string, string, ...string[]];

interface Props {
  picture?: Picture;
  /** Gradient from top to bottom, or a single colour. Ignored if there is a `picture`. */
  colors: string | Gradient;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Background({ picture, colors, style, children, ...rest }: Props) {
  if (picture)
    return (
      <ImageBackground {...rest} source={picture} style={style}>
        {children}
      </ImageBackground>
    );
  return (
    <LinearGradient {...rest} colors={typeof colors === 'string' ? [colors, colors] : colors} style={style}>
      {children}
    </LinearGradient>
  );
}
