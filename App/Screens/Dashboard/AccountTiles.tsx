import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { visitorOf } from '../../Analytics/visitor';
import { isCable, isServedAsNonCustomer, type Tile } from '../../Customer/dashboardContent';
import { dashboardTexts as texts } from '../../Localisation/dashboardTexts';
import { useStoreState } from '../../Store/hooks';
import { SessionSelectors } from '../../Store/session';
import { IS_IOS_DEVICE, Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { TILE_HEIGHTS } from '../../Theme/sizes';
import { ConsumptionSlot } from './ConsumptionSlot';
import { BannerStrip, PictureTile, ShopTile } from './ContentTiles';
import { PaymentTile } from './PaymentTile';
import { ConsumptionPlaceholder, PaymentPlaceholder, TilePlaceholder } from './Placeholders';
import { ShortcutTile } from './ShortcutTile';
import type { TilesProps } from './tilesProps';

/** The banners that come first in the content, for customers without consumption. */
const bannersOf = (content: TilesProps['content']): Tile[] => {
  const [first] = content?.discoveryItems ?? [];
  return (first && 'images' in first && first.images) || [];
};

const OF_INVOICE: [string, string] = [texts.invoice, texts.operator];
const OF_PREPAID_CARD: [string, string] = [texts.prepaidCard, texts.operator];

/** Four tiles; the kind of customer decides what they are. */
export function AccountTiles(props: TilesProps) {
  const { user, content, open, openItem } = props;
  const isLoading = useStoreState(({ dashboard }) => dashboard.loading !== false);
  const isPaymentLoading = useStoreState(({ dashboard }) => dashboard.paymentLoading);
  /** The shop's back end is told who the customer is. */
  const isShopOpening = useStoreState(SessionSelectors.selectPrimeLoading);
  const { isSeamless, legacyRole: profile = {} } = user;
  const isHybrid = profile.qlCustomerType?.toLowerCase() === 'hybrid';
  const hasConsumption = !isCable(user) && !isServedAsNonCustomer(user);
  const paysForOthers = !isCable(user) && (!hasConsumption || isHybrid);
  const visitor = visitorOf(user);

  const pay = () => {
    dashboardEvents.onFacturaTileClick(visitor, texts.pay);
    open({ host: isHybrid ? 'getPayBillOption' : 'payAnotherBill' });
  };
  const topUp = () => {
    dashboardEvents.onRechargeTileClick(visitor);
    open({ host: isHybrid || IS_IOS_DEVICE ? 'topup' : 'navigateToTopupToAnother' });
  };

  const openServices = () => {
    if (isSeamless && profile.crmCustomerSegment === 'Corporate Customer') return open({ signInFor: 'Servicii' });
    dashboardEvents.onServiceTaleClick();
    open({ host: 'bonusesAndOptions' });
  };

  let first: ReactNode = <ConsumptionPlaceholder />;
  if (content && !isLoading)
    first = hasConsumption ? (
      <ConsumptionSlot {...props} />
    ) : (
      <BannerStrip banners={bannersOf(content)} onPress={openItem} />
    );

  let second: ReactNode = <PaymentPlaceholder />;
  if (content && !isLoading && !isPaymentLoading)
    second = paysForOthers ? (
      content.gamification?.imageURL && (
        <PictureTile tile={content.gamification} testID="dashboard-PaymentCardTouchable" onPress={openItem} />
      )
    ) : (
      <PaymentTile {...props} />
    );

  let third: ReactNode = <TilePlaceholder />;
  let fourth: ReactNode = <TilePlaceholder />;
  if (content && paysForOthers) {
    third = <ShortcutTile icon={Images.billTileImage} title={texts.pay} notes={OF_INVOICE} onPress={pay} />;
    fourth = <ShortcutTile icon={Images.icTopUp} title={texts.topUp} notes={OF_PREPAID_CARD} onPress={topUp} />;
  } else if (content) {
    const isBusiness = profile.qlCustomerType === 'nonquorvel';
    third = <PictureTile tile={content.gamification} onPress={isBusiness ? openServices : openItem} />;
    if (!isShopOpening) fourth = <ShopTile tile={content.eShop} onPress={openItem} />;
  }

  return (
    <>
      {first}
      <View style={styles.row}>
        {second && <View style={styles.column}>{second}</View>}
        <View style={styles.column}>
          {third}
          {fourth}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Spacing.tiles,
    minHeight: TILE_HEIGHTS.payment,
    marginTop: Spacing.tiles / 2,
    paddingHorizontal: Spacing.screen,
  },
  column: { flex: 1, gap: Spacing.tiles },
});
