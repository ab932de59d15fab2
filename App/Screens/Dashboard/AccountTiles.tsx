import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isCable, isHybrid, isSignedInNonCustomer } from '../../Customer/kinds';
import { Spacing } from '../../Theme/AppTheme';
import { TILE_HEIGHTS } from '../../Theme/sizes';
import { BannerSlot } from './BannerSlot';
import { ConsumptionSlot } from './ConsumptionSlot';
import { ContentTiles } from './ContentTiles';
import { GameTile } from './GameTile';
import { PaymentTile } from './PaymentTile';
import { ShortcutTiles } from './ShortcutTiles';
import type { TilesProps } from './tilesProps';

/** The tiles depend on the kind of customer. Each loads independently of the others. */
export const AccountTiles = memo(function AccountTiles(props: TilesProps) {
  const { user } = props;
  const hasConsumption = !isCable(user) && !isSignedInNonCustomer(user);
  const paysForOthers = !isCable(user) && (!hasConsumption || isHybrid(user));
  return (
    <>
      {hasConsumption ? <ConsumptionSlot {...props} /> : <BannerSlot {...props} />}
      <View style={styles.row}>
        {paysForOthers ? <GameTile {...props} /> : <PaymentTile {...props} />}
        {paysForOthers ? <ShortcutTiles {...props} /> : <ContentTiles {...props} />}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Spacing.tiles,
    minHeight: TILE_HEIGHTS.payment,
    marginTop: Spacing.tiles / 2,
    paddingHorizontal: Spacing.screen,
  },
});
