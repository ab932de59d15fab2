import { Image } from 'expo-image';
import { useState } from 'react';
import type { Element } from './parseHtml';

/** As big as its text asks for, else as it is; never wider than the text around it. */
export function HtmlPicture({ src, alt = '', width, height }: Omit<Element, 'children'>) {
  const [own, setOwn] = useState<{ width: number; height: number }>();
  const aspectRatio = width && height ? width / height : own && own.width / own.height;
  const wide = width ?? (height && aspectRatio ? height * aspectRatio : own?.width);
  return (
    <Image
      source={{ uri: src }}
      accessibilityLabel={alt}
      contentFit="contain"
      onLoad={({ source }) => source.height > 0 && setOwn(source)}
      style={aspectRatio ? { width: wide, maxWidth: '100%', aspectRatio } : { width: '100%', height: height ?? 1 }}
    />
  );
}
