import { Image } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';
import type { Element } from './parseHtml';

/** Uses the size given in the HTML, or the image's own size. Never wider than the text around it. */
export function HtmlImage({ src, alt = '', width, height }: Omit<Element, 'children'>) {
  const [naturalSize, setNaturalSize] = useState<{ width: number; height: number }>();
  const aspectRatio = width && height ? width / height : naturalSize && naturalSize.width / naturalSize.height;
  const displayWidth = width ?? (height && aspectRatio ? height * aspectRatio : naturalSize?.width);
  return (
    // Limited by a view around it, because phones would derive the height from the full width.
    <View style={{ width: aspectRatio ? displayWidth : '100%', maxWidth: '100%' }}>
      <Image
        source={{ uri: src }}
        accessibilityLabel={alt}
        contentFit="fill" // otherwise Android reports the displayed size, and reloads the image when it changes
        onLoad={({ source }) => source.height > 0 && setNaturalSize(source)}
        style={{ width: '100%', ...(aspectRatio ? { aspectRatio } : { height: height ?? 1 }) }}
      />
    </View>
  );
}
