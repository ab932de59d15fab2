import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Dots } from '../../Components/Controls/Dots';
import { Touchable } from '../../Components/Controls/Touchable';
import { CardComponent } from '../../Components/Tiles/CardComponent';
import { contentPicture } from '../../Components/Tiles/contentPicture';
import { tileStyles } from '../../Components/Tiles/tileStyles';
import type { Tile } from '../../Customer/dashboardContent';
import { Spacing } from '../../Theme/AppTheme';
import { places } from './layout';
import { Pages } from './Pages';

interface Props {
  tile?: Tile;
  testID?: string;
  onPress: (tile: Tile) => void;
}

/** A picture of the operator's content, on the whole tile; its title where the picture can't be had. */
export function PictureTile({ tile, testID = 'dashboard-GamificationTouchable', onPress }: Props) {
  const [isMissing, setMissing] = useState(false);
  if (!tile?.imageURL) return null;
  return (
    <Touchable
      onPress={() => onPress(tile)}
      testID={testID}
      accessibilityLabel={tile.title}
      style={[tileStyles.tile, places.half, !isMissing && styles.picture]}
    >
      {isMissing ? (
        <Text style={tileStyles.title}>{tile.title}</Text>
      ) : (
        <Image
          source={tile.imageURL}
          contentFit="fill"
          transition={150}
          onError={() => setMissing(true)}
          style={styles.fill}
        />
      )}
    </Touchable>
  );
}

export function ShopTile({ tile, onPress }: Props) {
  if (tile?.imageURL) return <PictureTile tile={tile} onPress={onPress} />;
  if (!tile?.navigation) return null;
  return (
    <CardComponent
      tileType="eshop"
      title={tile.title}
      subTitle={tile.subTitle}
      Icon={contentPicture(tile.icon)}
      handleNavigation={() => onPress(tile)}
      itemContainer={places.half}
    />
  );
}

/** A page for each banner. */
export const BannerStrip = ({ banners, onPress }: { banners: Tile[]; onPress: (tile: Tile) => void }) => (
  <Pages
    items={banners}
    renderPage={(banner, page) => (
      <>
        <PictureTile tile={banner} testID="dashboard-banner" onPress={onPress} />
        {banners.length > 1 && (
          <View style={styles.dots}>
            <Dots isOnPicture count={banners.length} active={page} />
          </View>
        )}
      </>
    )}
  />
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { padding: 0, overflow: 'hidden' },
  dots: { position: 'absolute', top: Spacing.tiles / 2 + 12, left: Spacing.screen + 12 },
});
