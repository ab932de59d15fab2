import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ContentImage } from '../../Components/Controls/ContentImage';
import { Touchable } from '../../Components/Controls/Touchable';
import type { Tile } from '../../Customer/dashboardContent';
import { layoutStyles } from './layout';
import { tileStyles } from './tileStyles';
import { useImageFailure } from './useImageFailure';

interface Props {
  tile?: Tile;
  testID?: string;
  onPress: (tile: Tile) => void;
}

/** Image from the operator's content that fills the tile. Shows the title if the image fails to load. */
export const ImageTile = memo(function ImageTile({ tile, testID = 'dashboard-GamificationTouchable', onPress }: Props) {
  const [hasImageFailed, reportImageFailure] = useImageFailure();
  if (!tile?.imageURL) return null;
  return (
    <Touchable
      onPress={() => onPress(tile)}
      testID={testID}
      accessibilityLabel={tile.title}
      style={[tileStyles.tile, layoutStyles.half, !hasImageFailed && styles.image]}
    >
      {hasImageFailed ? (
        <Text style={tileStyles.title}>{tile.title}</Text>
      ) : (
        <ContentImage source={tile.imageURL} onError={reportImageFailure} style={styles.fill} />
      )}
    </Touchable>
  );
});

const styles = StyleSheet.create({ fill: { flex: 1 }, image: { padding: 0, overflow: 'hidden' } });
