import { Image, type ImageProps } from 'expo-image';
import { Animated, type ImageStyle, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { type AnimationDescription, useAnimatedStyle } from './animation';
import { Images } from './FoundationTheme';
import { type GlyphName, LineGlyph } from './LineGlyph';

export const IconTypes = { image: 'image', animatedImage: 'animatedImage', simpleLine: 'simpleLine' } as const;
type IconType = (typeof IconTypes)[keyof typeof IconTypes];
export const IconTypesValues: readonly IconType[] = Object.values(IconTypes);

export type ImageSource = ImageProps['source'];

export interface IconProps extends AnimationDescription {
  type?: IconType;
  /** An image, the name of one of this package's images, or with `simpleLine` the name of a glyph. */
  name?: ImageSource | GlyphName;
  source?: ImageSource;
  size?: number;
  /** Only for `simpleLine`. Images use the `tintColor` in `style`. */
  color?: string;
  /** May contain animated values with `animatedImage`. */
  style?: StyleProp<ImageStyle> | Animated.WithAnimatedValue<StyleProp<ImageStyle>>;
  testID?: string;
  accessibilityLabel?: string;
}

export function Icon({
  type = IconTypes.image,
  name,
  source,
  size = 24,
  color,
  style,
  testID,
  accessibilityLabel,
  ...animation
}: IconProps) {
  const labels = { testID, accessibilityLabel };
  if (type === IconTypes.simpleLine && typeof name === 'string')
    return <LineGlyph name={name as GlyphName} size={size} color={color} style={style as ViewStyle} {...labels} />;

  const image = { source: source ?? getImageByName(name), contentFit: 'contain' as const, ...labels };
  const sizedStyle = [{ width: size, height: size }, style as ImageStyle];
  if (type === IconTypes.animatedImage) return <AnimatedIcon {...image} style={sizedStyle} animation={animation} />;
  return <Image {...image} {...extractTintColor(sizedStyle)} />;
}

const getImageByName = (image: ImageSource) =>
  typeof image === 'string' ? ((Images as unknown as Record<string, ImageSource>)[image] ?? image) : image;

/** expo-image takes the tint colour as a prop, not as a style. */
function extractTintColor(style: StyleProp<ImageStyle>) {
  const { tintColor, ...rest } = StyleSheet.flatten(style);
  return { tintColor: tintColor as string | undefined, style: rest as ImageProps['style'] };
}

const AnimatedImage = Animated.createAnimatedComponent(Image);

function AnimatedIcon({
  animation,
  style,
  ...image
}: ImageProps & { animation: AnimationDescription; style: StyleProp<ImageStyle> }) {
  return <AnimatedImage {...image} {...extractTintColor([style, useAnimatedStyle(animation)])} />;
}
