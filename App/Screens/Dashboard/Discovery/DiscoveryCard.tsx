import { StyleSheet, View } from 'react-native';
import { ContentImage } from '../../../Components/Controls/ContentImage';
import { getContentImageSource } from '../getContentImageSource';
import { tileStyles } from '../tileStyles';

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
