import { Image, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Shimmer } from '../Notices/Shimmer';

interface Props extends Pick<ImageProps, 'source' | 'contentFit'> {
  /** There is none, or it can't be had. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A picture of the operator's content, whose place shimmers until it is there. It is stretched unless told
 * otherwise: cut to fit, it would lose letters of the words in it.
 */
export function ContentPicture({ source, onError, contentFit = 'fill', style }: Props) {
  const [isLoading, setLoading] = useState(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once for each picture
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
