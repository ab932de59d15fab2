import { Image, type ImageProps } from 'expo-image';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Shimmer } from '../Notices/Shimmer';

interface Props extends Pick<ImageProps, 'source' | 'onError' | 'contentFit'> {
  style?: StyleProp<ViewStyle>;
}

/**
 * A picture of the operator's content, whose place shimmers until it is there. It is stretched unless told
 * otherwise: cut to fit, it would lose letters of the words in it.
 */
export function ContentPicture({ source, onError, contentFit = 'fill', style }: Props) {
  const [isLoading, setLoading] = useState(true);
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
