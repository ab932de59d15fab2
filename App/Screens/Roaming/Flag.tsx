import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Country } from '../../Store/countries';
import { Colors } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** Shows a globe if there is no flag, or if it fails to load. */
export function Flag({ country: { flagURL }, isRound }: { country: Country; isRound?: boolean }) {
  const [failedUrl, setFailedUrl] = useState<string>();
  if (!flagURL || failedUrl === flagURL) return <Image source={Images.icInternetGlobeCountry} style={styles.globe} />;
  return (
    <View style={[styles.flag, isRound && styles.round]}>
      <Image source={flagURL} onError={() => setFailedUrl(flagURL)} style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({
  globe: { width: 24, height: 24 },
  // The background shows while the image loads. The border separates white stripes from the white row.
  flag: {
    width: 26,
    height: 18,
    borderWidth: 1,
    borderColor: Colors.qlBorder,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: Colors.qlLilyWhite,
  },
  round: { width: 24, height: 24, borderRadius: 12 },
});
