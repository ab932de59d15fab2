import { View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { useIsSettled } from '../../Components/Frame/useIsSettled';
import type { Tile } from '../../Customer/dashboardContent';
import { isNoConsumer } from '../../Customer/kinds';
import { useAppSelector } from '../../Store/hooks';
import { SessionSelectors } from '../../Store/session';
import { CardComponent } from './CardComponent';
import { getContentImageSource } from './getContentImageSource';
import { ImageTile } from './ImageTile';
import { layoutStyles } from './layout';
import { MissingContent } from './MissingContent';
import { TilePlaceholder } from './Placeholders';
import type { TilesProps } from './tilesProps';

export function ContentTiles({ user, content, isContentMissing, openTarget, openTile }: TilesProps) {
  // Digital sales signs in again whenever a line is selected. The tile then stays.
  const isShopReady = useIsSettled(useAppSelector(SessionSelectors.selectPrimeLoading));
  const { isSeamless, legacyRole: profile = {} } = user;

  const openServices = () => {
    if (isSeamless && profile.crmCustomerSegment === 'Corporate Customer') return openTarget({ signInFor: 'Servicii' });
    dashboardEvents.onServiceTaleClick();
    openTarget({ host: 'bonusesAndOptions' });
  };

  if (isContentMissing)
    return (
      <View style={layoutStyles.column}>
        <MissingContent />
      </View>
    );
  return (
    <View style={layoutStyles.column}>
      {content ? (
        <ImageTile tile={content.gamification} onPress={isNoConsumer(user) ? openServices : openTile} />
      ) : (
        <TilePlaceholder />
      )}
      {content && isShopReady ? <ShopTile tile={content.eShop} onPress={openTile} /> : <TilePlaceholder />}
    </View>
  );
}

function ShopTile({ tile, onPress }: { tile?: Tile; onPress: (tile: Tile) => void }) {
  if (tile?.imageURL) return <ImageTile tile={tile} onPress={onPress} />;
  if (!tile?.navigation) return null;
  return (
    <CardComponent
      tileType="eshop"
      title={tile.title}
      subTitle={tile.subTitle}
      Icon={getContentImageSource(tile.icon)}
      handleNavigation={() => onPress(tile)}
      itemContainer={layoutStyles.half}
    />
  );
}
