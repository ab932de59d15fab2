import { StyleSheet, View } from 'react-native';
import { ContentImage } from '../../../Components/Tiles/ContentImage';
import { getContentImageSource } from '../../../Components/Tiles/getContentImageSource';
import { tileStyles } from '../../../Components/Tiles/tileStyles';

interface Props {
  extraInfo: { image?: string };
  onEmpty?: () => void;
}

/** Card of the discovery area that consists of one image. The parent handles taps. */
export const DiscoveryCard = ({ extraInfo, onEmpty }: Props) => (
  <View style={[tileStyles.tile, styles.card]}>
    <ContentImage source={getContentImageSource(extraInfo.image)} onError={onEmpty} style={styles.image} />
  </View>
);

const styles = StyleSheet.create({
  card: { flex: 1, padding: 0, borderRadius: 10, overflow: 'hidden' },
  image: { flex: 1 },
});
