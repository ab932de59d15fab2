import { Image } from 'expo-image';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CardComponent } from '../../Components/CardComponent';
import { contentPicture } from '../../Components/contentPicture';
import { Touchable } from '../../Components/Touchable';
import { tileStyles } from '../../Components/tileStyles';
import type { Tile } from '../../Services/dashboardContent';
import { Colors } from '../../Theme/AppTheme';
import { TILE_HEIGHTS } from '../../Theme/sizes';
import { MARGIN } from './layout';

interface Props {
  tile?: Tile;
  testID?: string;
  onPress: (tile: Tile) => void;
}

/** A picture of the operator's content, on the whole tile. */
export const PictureTile = ({ tile, testID = 'dashboard-GamificationTouchable', onPress }: Props) =>
  tile?.imageURL ? (
    <Touchable
      onPress={() => onPress(tile)}
      testID={testID}
      accessibilityLabel={tile.title}
      style={[tileStyles.tile, styles.picture]}
    >
      <Image source={tile.imageURL} contentFit="fill" transition={150} style={styles.fill} />
    </Touchable>
  ) : null;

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
      itemContainer={styles.fill}
    />
  );
}

/** A page for each banner. */
export function BannerStrip({ banners, onPress }: { banners: Tile[]; onPress: (tile: Tile) => void }) {
  const { width } = useWindowDimensions();
  return (
    <FlatList
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      data={banners}
      keyExtractor={(_, page) => String(page)}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      renderItem={({ item, index }) => (
        <View style={[styles.page, { width }]}>
          <PictureTile tile={item} testID="dashboard-banner" onPress={onPress} />
          {banners.length > 1 && (
            <View style={styles.dots}>
              {banners.map((banner, page) => (
                <View key={banner.imageURL} style={[styles.dot, page === index && styles.active]} />
              ))}
            </View>
          )}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { flex: 1, padding: 0, overflow: 'hidden' },
  page: { height: TILE_HEIGHTS.consumption + MARGIN, paddingHorizontal: MARGIN, paddingVertical: MARGIN / 2 },
  dots: { position: 'absolute', top: MARGIN / 2 + 12, left: MARGIN + 14, flexDirection: 'row', gap: 5 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: Colors.transparentWhite65, opacity: 0.7 },
  active: { backgroundColor: Colors.qlWhite, opacity: 1 },
});
