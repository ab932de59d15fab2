import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Placeholder } from '../Notices/Placeholder';
import { Shimmer } from '../Notices/Shimmer';

interface Props {
  source?: string;
  width: number;
  /** Width divided by height. Used until the image has loaded. */
  defaultAspectRatio: number;
}

/** Image from the operator's content in its own aspect ratio. Takes up no space if it fails to load. */
export function FittedImage({ source, width, defaultAspectRatio }: Props) {
  const [loaded, setLoaded] = useState<{ source?: string; ratio?: number }>({});
  const isLoaded = loaded.source === source;
  if (!source || (isLoaded && !loaded.ratio)) return null;
  return (
    <View style={{ width, height: width / ((isLoaded && loaded.ratio) || defaultAspectRatio) }}>
      {!isLoaded && (
        <Placeholder style={StyleSheet.absoluteFill}>
          <Shimmer style={[StyleSheet.absoluteFill, styles.pale]} />
        </Placeholder>
      )}
      <Image
        source={source}
        contentFit="fill" // otherwise Android reports the displayed size, and reloads the image when it changes
        transition={150}
        onLoad={({ source: image }) => setLoaded({ source, ratio: image.width / image.height })}
        onError={() => setLoaded({ source })}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ pale: { opacity: 0.15 } });
