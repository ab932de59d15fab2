import { Text } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartSelectors, type Order } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { hasPaymentPage } from '../../Store/payment';
import { Colors, Fonts } from '../../Theme/AppTheme';

const TEAL = { color: Colors.qlBlueLagoon };

/** Returns what is known about a card payment. The order exists even if the bank has refused it. */
function getChargeNote({ charge, checkoutSummary }: Order) {
  if (charge) return charge === 'pending' ? texts.chargePending : texts.notPaid;
  // The gateway returns to the same address after a refusal, so a visit to its pages doesn't prove the payment.
  return hasPaymentPage(checkoutSummary?.payuResponse) ? texts.chargeNeedsApproval : undefined;
}

export const OrderConfirmationScreen = withPageTracker(function OrderConfirmationScreen() {
  const checkoutSummary = useAppSelector(CartSelectors.selectCheckoutSummary);
  const chargeNote = useAppSelector(({ cart }) => cart.order && getChargeNote(cart.order));
  const orderNumber = checkoutSummary?.order?.orderNumber || checkoutSummary?.orderNumber;
  const [before, number, after] = texts.orderNumber(String(orderNumber));
  return (
    <>
      <WhiteHeader exitButton="none" />
      <ScreenContainer background={Colors.qlWhite}>
        <Notice
          kind="success"
          title={<Text style={TEAL}>{texts.placed}</Text>}
          text={
            <>
              {orderNumber && (
                <>
                  {before}
                  <Text style={[TEAL, Fonts.quorvel.bold]}>{number}</Text>
                  <Text>{`${after}\n\n`}</Text>
                </>
              )}
              {chargeNote && `${chargeNote}\n\n`}
              {texts.weWillCall}
            </>
          }
          action={{ text: texts.backToAccount, onPress: () => rootNavigationService.navigate('DashboardScreen') }}
        />
      </ScreenContainer>
    </>
  );
}, 'OrderConfirmationScreen');
