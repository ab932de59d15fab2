import { StyleSheet, View } from 'react-native';
import { Dots } from '../../Components/Controls/Dots';
import type { Tile, VisibleContent } from '../../Customer/dashboardContent';
import { Spacing, surface } from '../../Theme/AppTheme';
import { ImageTile } from './ImageTile';
import { layoutStyles } from './layout';
import { MissingContent } from './MissingContent';
import { ConsumptionPlaceholder } from './Placeholders';
import { TileCarousel } from './TileCarousel';
import type { TilesProps } from './tilesProps';

/** The banners come as the first discovery item. Those without an image are left out. */
const bannersOf = ({ discoveryItems: [first] }: VisibleContent): Tile[] =>
  ((first && 'images' in first && first.images) || []).filter(({ imageURL }) => imageURL);

export function BannerSlot({ content, isContentMissing, openTile }: TilesProps) {
  if (!content) return <ConsumptionPlaceholder />;
  if (isContentMissing)
    return (
      <View style={layoutStyles.page}>
        <MissingContent />
      </View>
    );
  const banners = bannersOf(content);
  return (
    <TileCarousel
      items={banners}
      renderPage={(banner, page) => (
        <>
          <ImageTile tile={banner} testID="dashboard-banner" onPress={openTile} />
          {banners.length > 1 && (
            <View style={styles.dots}>
              <Dots isOnImage count={banners.length} activeIndex={page} />
            </View>
          )}
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  dots: {
    position: 'absolute',
    top: Spacing.tiles / 2 + 12,
    left: Spacing.screen + 12,
    elevation: surface.elevation, // otherwise, Android draws the tile on top
  },
});
