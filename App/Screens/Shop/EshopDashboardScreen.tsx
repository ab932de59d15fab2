import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { Action } from 'redux';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { CompactText } from '../../Components/Controls/CompactText';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { Notice } from '../../Components/Notices/Notice';
import { getCurrentUserRole, isQuoFlexUserCheck } from '../../Customer/kinds';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import { CartActions } from '../../Store/cart';
import { FlowActions } from '../../Store/flow';
import { useAppSelector, useUser } from '../../Store/hooks';
import { SimOnlyActions } from '../../Store/simOnly';
import { store } from '../../Store/store';
import { SubscriptionActions } from '../../Store/subscription';
import { Colors, Fonts } from '../../Theme/AppTheme';

interface ShopTile {
  caption: string;
  image: number;
  /** Width divided by height. */
  aspectRatio: number;
  entryAction: Action;
}

const PHONES: ShopTile = {
  caption: texts.phonesTile,
  image: require('../../Images/Eshop/EshopDashboard/phone.svg'),
  aspectRatio: 370 / 300,
  entryAction: FlowActions.phoneToServiceEntryPoint(false),
};
const SIM: ShopTile = {
  caption: texts.simTile,
  image: require('../../Images/Eshop/EshopDashboard/sim.svg'),
  aspectRatio: 180 / 250,
  entryAction: SimOnlyActions.simOnlyEntryPoint(),
};
const PLANS: ShopTile = {
  caption: texts.plansTile,
  image: require('../../Images/Eshop/EshopDashboard/abonamente.svg'),
  aspectRatio: 180 / 250,
  entryAction: SubscriptionActions.serviceOnlyEntryPoint(),
};
const ACCESSORIES: ShopTile = {
  caption: texts.accessoriesTile,
  image: require('../../Images/Eshop/EshopDashboard/accesorii.svg'),
  aspectRatio: 370 / 150,
  entryAction: CartActions.mifiEntryPoint(),
};

function useShopTiles() {
  const user = useUser();
  const offers = useAppSelector(({ flexLanding }) => flexLanding.data.eshopConfig) ?? {};
  const role = getCurrentUserRole(user);
  const isFlex = isQuoFlexUserCheck(user?.legacyRole);
  const getTileIfOffered = (tile: ShopTile, isOn = false, roles: string[] = []) =>
    isOn && role && roles.includes(role) ? tile : undefined;
  return {
    phones: getTileIfOffered(PHONES, offers.showPhonesTab, offers.phonesTabRoles),
    sim: getTileIfOffered(SIM, offers.showPrepaidSimTab, offers.prepaidSimTabRoles),
    plans: getTileIfOffered(PLANS, offers.showSubscriptionsTab && !isFlex, offers.subscriptionsTabRoles),
    accessories: getTileIfOffered(ACCESSORIES, offers.showAccessoriesTab && !isFlex, offers.accessoriesTabRoles),
  };
}

export const EshopDashboardScreen = withPageTracker(function EshopDashboardScreen() {
  const { phones, sim, plans, accessories } = useShopTiles();
  const isOpening = useAppSelector(({ subscription, simOnly }) => subscription.isOpening || simOnly.isOpening);
  const halfWidthTiles = [sim, plans].filter((tile) => tile !== undefined);
  const isEmpty = !phones && !accessories && halfWidthTiles.length === 0;
  return (
    <>
      <ScreenHeader
        navigation={useNavigation()}
        title={texts.shop}
        titleColor={Colors.qlWhite}
        headerBgColor={Colors.qlShopRed}
        isBackVisibleWhite
        hasBorder={false}
        statusBarStyle="light-content"
        backButtonScreen="DashboardScreen"
      />
      <ScreenContainer isLoading={isOpening}>
        {isEmpty ? (
          <Notice kind="nothing" title={texts.nothingForYou} />
        ) : (
          <PageScrollView contentContainerStyle={styles.page}>
            {phones && <ImageTile tile={phones} />}
            {halfWidthTiles.length > 0 && (
              <View style={styles.row}>
                {halfWidthTiles.map((tile) => (
                  <View key={tile.caption} style={styles.half}>
                    <ImageTile tile={tile} />
                  </View>
                ))}
                {halfWidthTiles.length === 1 && <View style={styles.half} />}
              </View>
            )}
            {accessories && <ImageTile tile={accessories} captionStyle={styles.atLeft} />}
          </PageScrollView>
        )}
      </ScreenContainer>
    </>
  );
}, 'EshopDashboardScreen');

function ImageTile({ tile, captionStyle }: { tile: ShopTile; captionStyle?: StyleProp<TextStyle> }) {
  const { caption, image, aspectRatio, entryAction } = tile;
  return (
    <Touchable onPress={() => store.dispatch(entryAction)} style={[styles.tile, { aspectRatio }]}>
      <Image source={image} contentFit="cover" style={StyleSheet.absoluteFill} />
      <CompactText maxFontScale={1.1} style={[styles.caption, captionStyle]}>
        {caption}
      </CompactText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { padding: 10, paddingBottom: 20, gap: 10 },
  row: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
  tile: {
    width: '100%',
    minWidth: '100%',
    maxHeight: 300,
    borderRadius: 6,
    overflow: 'hidden',
    justifyContent: 'flex-end',
  },
  caption: {
    ...Fonts.quorvel.light,
    fontSize: 22,
    lineHeight: 28,
    color: Colors.qlWhite,
    textAlign: 'center',
    paddingVertical: 20,
    paddingHorizontal: 8,
  },
  atLeft: { textAlign: 'left', paddingHorizontal: 20, marginVertical: 'auto' },
});
