// Used only by the operator's other apps.
import { Image } from 'expo-image';
import { View } from 'react-native';
import { Colors, getThemeImages, useTheme } from './FoundationTheme';
import { QLHeader, type QLHeaderProps } from './Header/QLHeader';
import type { ImageSource } from './Icon';
import { useScreenWidth } from './useScreenWidth';

export function ImageHeader({ image, ...header }: QLHeaderProps & { image: ImageSource }) {
  const width = useScreenWidth();
  const { header_image_overlay } = getThemeImages(useTheme().name);
  const size = { width, height: 214 };
  return (
    <>
      <QLHeader headerStyle={{ backgroundColor: Colors.transparent, borderBottomWidth: 0 }} {...header} />
      <View style={size}>
        <Image source={image} contentFit="cover" style={size} />
        <Image source={header_image_overlay} contentFit="fill" style={[size, { position: 'absolute' }]} />
      </View>
    </>
  );
}
