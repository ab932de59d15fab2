import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

const openOrderConfirmation = () => rootNavigationService.navigate('OrderConfirmationScreen');

function endPayment() {
  store.dispatch(CartActions.setCartProps('isChargeOpen', false));
  openOrderConfirmation();
}

/** The pages of the gateway and the bank. The order exists already: every way out leads to it, never back to a second one. */
export function NewCardScreen() {
  const { eshop3DS, newCardHtml, newCardUrl, loading } = useAppSelector(({ cart }) => cart);
  return (
    <>
      <WhiteHeader title={texts.cardData} exitButton="close" backButtonScreen="OrderConfirmationScreen" />
      <ScreenContainer isLoading={loading}>
        {eshop3DS || newCardHtml ? (
          <PaymentPage
            url3DS={eshop3DS}
            htmlForm={newCardHtml?.replace('\\', '')} // the gateway puts one in front of its page
            successUrl={newCardUrl}
            onPaid={endPayment}
          />
        ) : (
          <Notice text={texts.noCardForm} action={{ text: texts.toOrder, onPress: openOrderConfirmation }} />
        )}
      </ScreenContainer>
    </>
  );
}
