import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CompactText } from '../../Components/Controls/CompactText';
import { Heading } from '../../Components/Controls/Heading';
import { IconCheckBox } from '../../Components/Controls/IconCheckBox';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { DescriptionSections } from '../../Components/Shop/DescriptionSections';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { useAddToCart } from '../../Components/Shop/useAddToCart';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { formatEuros, NO_PRICE } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { ProfileSelectors } from '../../Store/profile';
import { store } from '../../Store/store';
import { parseAmount } from '../../Store/tools/schema';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { BenefitLines } from './BenefitLines';

const loadOffer = () => store.dispatch(CartActions.getMifiDataAttempt());

/** Callers start loading the offer before they open this screen. */
export const MifiScreen = withPageTracker(function MifiScreen() {
  const { loadingMifi, mifiProduct, mifiService } = useAppSelector(({ cart }) => cart);
  const hasOffer = mifiProduct ?? mifiService;
  return (
    <>
      <WhiteHeader title={texts.routers} />
      <ScreenContainer isLoading={loadingMifi}>
        {hasOffer && (
          <HideOnScrollView contentContainerStyle={[styles.page, { paddingBottom: TAB_BAR_HEIGHT }]}>
            <Router />
            <OrbClientCheckbox />
            <DescriptionSections longDescription={mifiProduct?.longDescription} />
          </HideOnScrollView>
        )}
        {!hasOffer && !loadingMifi && (
          <Notice
            text={ALERT_ERRORS.alert_all_data_not_loaded}
            action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: loadOffer }}
          />
        )}
      </ScreenContainer>
    </>
  );
}, 'MifiScreen');

function Router() {
  const { mifiProduct, mifiService } = useAppSelector(({ cart }) => cart);
  const { add, isAdding } = useAddToCart();
  const { upfrontValue, salePrice } = mifiService?.defaultSku ?? {};
  const isPriced = parseAmount(upfrontValue) !== undefined && salePrice !== undefined;
  return (
    <View style={styles.block}>
      <View style={styles.texts}>
        <Heading size="title">{mifiProduct?.name}</Heading>
        {isPriced ? (
          <View style={styles.prices}>
            <Price amount={upfrontValue} per={texts.advance} />
            <Price amount={salePrice.amount} per={texts.monthly} />
          </View>
        ) : (
          <Text style={typography.subheading}>{NO_PRICE}</Text>
        )}
        <Text style={typography.body}>{texts.withPlan(mifiService?.name)}</Text>
      </View>
      <Image source={require('../../Images/Eshop/Mifi/router.svg')} contentFit="cover" style={styles.image} />
      <View style={styles.texts}>
        {mifiService && <BenefitLines offer={mifiService} />}
        <ActionButton
          text={texts.addToCart}
          disabled={!mifiProduct || !mifiService || !isPriced}
          loading={isAdding}
          marginTop={8}
          onPress={() =>
            add(CartActions.addToCartMifiAttempt(mifiProduct?.defaultSku?.id, mifiService?.defaultSku?.id))
          }
        />
      </View>
    </View>
  );
}

const Price = ({ amount, per }: { amount?: number | string; per: string }) => (
  <CompactText style={styles.price}>
    {formatEuros(amount)}
    <CompactText style={styles.per}>{per}</CompactText>
  </CompactText>
);

function OrbClientCheckbox() {
  const isOrbClient = useAppSelector(ProfileSelectors.selectIsOrbClient);
  const handlePress = () => {
    if (isOrbClient) store.dispatch(CartActions.changeMifiToOrbClientAttempt(null, null, null, true));
    else rootNavigationService.navigate('MifiCollectDataScreen');
  };
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isOrbClient}
      accessibilityLabel={texts.hasCable}
      onPress={handlePress}
      style={styles.cable}
    >
      <IconCheckBox checked={isOrbClient} />
      <Text style={styles.cableText}>{texts.hasCable}</Text>
      <Image source={Images.quorveltv} contentFit="contain" style={styles.logo} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.tiles },
  block: { backgroundColor: Colors.qlWhite },
  texts: { padding: Spacing.screen, gap: Spacing.tiles },
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.page },
  price: { ...typography.figure, color: Colors.qlRed },
  per: { ...typography.note, ...Fonts.quorvel.regular },
  image: { width: '100%', aspectRatio: 390 / 240 },
  cable: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    minHeight: 64,
    padding: Spacing.screen,
    backgroundColor: Colors.qlWhite,
  },
  cableText: { ...typography.body, flex: 1 },
  logo: { width: 72, height: 28 },
});
