import { StyleSheet, View } from 'react-native';
import { ContentPicture } from './ContentPicture';
import { getContentImageSource } from './getContentImageSource';
import { tileStyles } from './tileStyles';

interface Props {
  extraInfo: { image?: string };
  /** The picture can't be had: there is nothing to see. */
  onEmpty?: () => void;
}

/** A card of the discovery area that is one picture; the frame around it takes the press. */
export const DiscoveryCard = ({ extraInfo, onEmpty }: Props) => (
  <View style={[tileStyles.tile, styles.card]}>
    <ContentPicture source={getContentImageSource(extraInfo.image)} onError={onEmpty} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  card: { flex: 1, padding: 0, borderRadius: 10, overflow: 'hidden' },
  picture: { flex: 1 },
});
