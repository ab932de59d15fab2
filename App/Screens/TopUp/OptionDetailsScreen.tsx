import { useNavigation } from '@react-navigation/native';
import { ImageBackground } from 'expo-image';
import { StatusBar, StyleSheet, Text, View } from 'react-native';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { offerTopUpTagging } from '../../Analytics/topUpEvents';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { BackButton } from '../../Components/Controls/BackAndCloseButtons';
import { CompactText } from '../../Components/Controls/CompactText';
import { Heading } from '../../Components/Controls/Heading';
import { ContentWithFooter } from '../../Components/Frame/ContentWithFooter';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { TopUpModal } from '../../Components/TopUp/TopUpModal';
import { isQuoFlexUserCheck } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import { useAppSelector } from '../../Store/hooks';
import type { Option } from '../../Store/prepaidOffers';
import { store } from '../../Store/store';
import { getMissingCredit, TopUpActions } from '../../Store/topUp';
import { openTopUp } from '../../Store/topUpSheet';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { calcHeight } from '../../Theme/sizes';

const { buyOptionWithCurrentCredit, buyOptionCardPayment } = appStrings.TOP_UP_OPTION;

const isFlexUser = () => isQuoFlexUserCheck(store.getState().auth.user?.legacyRole);

function buyFromCredit(option: Option) {
  if (isFlexUser()) flexCostControlTagging.onActivateWithCreditButtonClick(option);
  const hasEnough = getMissingCredit(store.getState().topUp) === 0;
  openTopUp(hasEnough ? 'activatePrepaidOffer' : 'activatePrepaidOfferInsufficientFunds', {
    kind: 'option',
    isFromCredit: true,
  });
}

function buyByCard(option: Option) {
  offerTopUpTagging.onActivateWithCardButtonClick(option);
  if (isFlexUser()) flexCostControlTagging.onActivateWithCardButtonClick(option);
  // Customers have to repay credit that they received in advance before they can buy anything.
  const hasDebt = !option.allowPayByCredit && !option.allowPayByCard;
  openTopUp(hasDebt ? 'activatePrepaidOfferHasDebt' : 'activatePrepaidOffer', { kind: 'option', isFromCredit: false });
}

/** The API returns the validity only as part of the description. */
const validityOf = ({ offerShortDescription = '' }: Option) => offerShortDescription.split('Valabilitate: ')[1];

export function OptionDetailsScreen() {
  const { goBack } = useNavigation();
  const option = useAppSelector(({ topUp }) => topUp.selectedOffer);
  useAppForeground(() => store.dispatch(TopUpActions.getBalanceAttempt())); // decides whether a top-up is offered first
  const leave = () => {
    goBack();
    offerTopUpTagging.onBackButtonClick(option ?? undefined);
  };
  return (
    <View style={styles.screen}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <ContentWithFooter footer={option && <Buttons option={option} />}>
        <ImageBackground
          source={Images.TopUp.offerBg}
          contentPosition="bottom"
          style={[styles.image, { paddingTop: useStatusBarHeight() }]}
        >
          <View style={styles.bar}>
            <BackButton size={30} color={Colors.qlMineshaft} onPress={leave} />
            <CompactText style={typography.heading}>{texts.offers}</CompactText>
            <View style={styles.balance} />
          </View>
        </ImageBackground>
        {option && <Details option={option} />}
      </ContentWithFooter>
      <TopUpModal />
    </View>
  );
}

function Details({ option }: { option: Option }) {
  const validity = validityOf(option);
  const terms = `${option.isTvaIncluded ? texts.vatIncluded : ''}${validity ? `/${validity}` : ''}`;
  return (
    <View style={styles.details}>
      <Heading size="title">{option.offerName}</Heading>
      <Text style={typography.title}>
        {texts.inCredit(option.offerPrice)}
        <Text style={[typography.body, styles.terms]}>{` ${terms}`}</Text>
      </Text>
      <Text style={typography.body}>{option.offerShortDescription}</Text>
    </View>
  );
}

function Buttons({ option }: { option: Option }) {
  const { allowPayByCredit, allowPayByCard } = option;
  const isByCard = Number(option.offerPrice) > 0 && (allowPayByCard || !allowPayByCredit);
  if (!allowPayByCredit && !isByCard) return null;
  return (
    <View style={styles.buttons}>
      {allowPayByCredit && (
        <ActionButton text={buyOptionWithCurrentCredit} marginTop={0} onPress={() => buyFromCredit(option)} />
      )}
      {isByCard && (
        <ActionButton
          text={buyOptionCardPayment}
          mode="outlined"
          customBorderColor={Colors.qlRed}
          customTextStyle={{ color: Colors.qlRed }}
          marginTop={0}
          onPress={() => buyByCard(option)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  image: { minHeight: calcHeight(100 / 3.5) },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 4 },
  balance: { width: 44 },
  details: { gap: Spacing.tiles, paddingHorizontal: Spacing.screen, paddingVertical: 32 },
  terms: { color: Colors.qlSteel },
  buttons: { gap: 10, padding: Spacing.screen, paddingBottom: 20 },
});
