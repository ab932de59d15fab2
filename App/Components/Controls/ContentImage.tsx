import { Image, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Shimmer } from '../Notices/Shimmer';

interface Props extends Pick<ImageProps, 'source' | 'contentFit'> {
  /** Called when there is no image or it fails to load. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * Image from the operator's content, with a shimmer while it loads. Stretched by default, because cropping could cut
 * off text in the image.
 */
export function ContentImage({ source, onError, contentFit = 'fill', style }: Props) {
  const [isLoading, setLoading] = useState(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: call `onError` once for each source
  useEffect(() => {
    if (!source) onError?.();
  }, [source]);
  return (
    <View style={style}>
      {isLoading && <Shimmer style={[StyleSheet.absoluteFill, styles.square]} />}
      <Image
        source={source}
        contentFit={contentFit}
        transition={150}
        onLoadEnd={() => setLoading(false)}
        onError={onError}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ square: { borderRadius: 0 } });
