import { StyleSheet, View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { getUserVisitorType, isHybrid } from '../../Customer/kinds';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { IS_IOS_DEVICE, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { layoutStyles } from './layout';
import { TileHeader } from './TileHeader';
import { tileStyles } from './tileStyles';
import type { TilesProps } from './tilesProps';

export function ShortcutTiles({ user, openTarget }: TilesProps) {
  const pay = () => {
    dashboardEvents.onFacturaTileClick(getUserVisitorType(user), texts.pay);
    openTarget({ host: isHybrid(user) ? 'getPayBillOption' : 'payAnotherBill' });
  };
  const topUp = () => {
    dashboardEvents.onRechargeTileClick(getUserVisitorType(user));
    openTarget({ host: isHybrid(user) || IS_IOS_DEVICE ? 'topup' : 'navigateToTopupToAnother' });
  };
  return (
    <View style={layoutStyles.column}>
      <ShortcutTile
        icon={Images.billTileImage}
        title={texts.pay}
        notes={[texts.invoice, texts.operator]}
        onPress={pay}
      />
      <ShortcutTile
        icon={Images.icTopUp}
        title={texts.topUp}
        notes={[texts.prepaidCard, texts.operator]}
        onPress={topUp}
      />
    </View>
  );
}

interface Props {
  icon: number;
  title: string;
  /** Shown at the bottom: the product and the operator. */
  notes: [string, string];
  onPress: () => void;
}

const ShortcutTile = ({ icon, title, notes, onPress }: Props) => (
  <Touchable
    onPress={onPress}
    testID="dashboard-GamificationTouchable"
    style={[tileStyles.tile, tileStyles.small, layoutStyles.half, styles.tile]}
  >
    <TileHeader icon={icon} title={title} />
    <View style={styles.notes}>
      {notes.map((note) => (
        <CompactText key={note} style={typography.note}>
          {note}
        </CompactText>
      ))}
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  tile: { justifyContent: 'space-between' },
  notes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
});
