import { Text } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Fonts } from '../../Theme/AppTheme';

const TEAL = { color: Colors.qlBlueLagoon };

/** The order was placed, but its card payment may still be open. */
export const OrderConfirmationScreen = withPageTracker(function OrderConfirmationScreen() {
  const { checkoutSummary, isChargePending } = useAppSelector(({ cart }) => cart.order) ?? {};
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
              {isChargePending && `${texts.chargePending}\n\n`}
              {texts.weWillCall}
            </>
          }
          action={{ text: texts.backToAccount, onPress: () => rootNavigationService.navigate('DashboardScreen') }}
        />
      </ScreenContainer>
    </>
  );
}, 'OrderConfirmationScreen');
