import { StackActions, useNavigation } from '@react-navigation/native';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions, CartSelectors } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

const openOrderConfirmation = () => rootNavigationService.navigate('OrderConfirmationScreen');

/**
 * Pages of the gateway and the bank. The order already exists, so every exit opens its confirmation. On the summary,
 * the user might order again.
 */
export function NewCardScreen() {
  const eshop3DS = useAppSelector(CartSelectors.selectEshop3DS);
  const newCardHtml = useAppSelector(CartSelectors.selectNewCardHtml);
  const newCardUrl = useAppSelector(CartSelectors.selectNewCardUrl);
  const { dispatch } = useNavigation();
  function endPayment() {
    store.dispatch(CartActions.confirmCharge());
    // With `target`, this also works below another screen that the user has opened since.
    dispatch(({ key }) => ({ ...StackActions.replace('OrderConfirmationScreen'), target: key }));
  }
  return (
    <>
      <WhiteHeader title={texts.cardData} exitButton="close" backButtonScreen="OrderConfirmationScreen" />
      <ScreenContainer>
        {eshop3DS || newCardHtml ? (
          <PaymentPage
            url3DS={eshop3DS}
            htmlForm={newCardHtml}
            htmlHasBackslash
            successUrl={newCardUrl}
            unknownText={texts.chargePending}
            onPaid={endPayment}
            canRetry
          />
        ) : (
          <Notice text={texts.noCardForm} action={{ text: texts.toOrder, onPress: openOrderConfirmation }} />
        )}
      </ScreenContainer>
    </>
  );
}
