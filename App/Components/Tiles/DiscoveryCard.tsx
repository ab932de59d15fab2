import { StyleSheet, View } from 'react-native';
import { ContentPicture } from './ContentPicture';
import { contentPicture } from './contentPicture';
import { tileStyles } from './tileStyles';

/** A card of the discovery area that is one picture; the frame around it takes the press. */
export const DiscoveryCard = ({ extraInfo }: { extraInfo: { image?: string } }) => (
  <View style={[tileStyles.tile, styles.card]}>
    <ContentPicture source={contentPicture(extraInfo.image)} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  card: { flex: 1, padding: 0, overflow: 'hidden' },
  picture: { flex: 1 },
});
