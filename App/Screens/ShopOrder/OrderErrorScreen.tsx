import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { Colors } from '../../Theme/AppTheme';

/** Doesn't offer to order again if there was no response, because the order may exist. */
export const OrderErrorScreen = withPageTracker(function OrderErrorScreen() {
  const isUnknown = useAppSelector(({ cart }) => cart.order?.state === 'unanswered');
  return (
    <>
      <WhiteHeader exitButton="none" />
      <ScreenContainer background={Colors.qlWhite}>
        {isUnknown ? (
          <Notice
            title={texts.noAnswer}
            text={texts.lastOrder.unanswered}
            action={{ text: texts.backToAccount, onPress: () => rootNavigationService.navigate('DashboardScreen') }}
          />
        ) : (
          <Notice
            title={texts.failed}
            text={texts.notSent}
            action={{ text: texts.orderAgain, onPress: () => rootNavigationService.navigate('EshopDashboardScreen') }}
          />
        )}
      </ScreenContainer>
    </>
  );
}, 'OrderErrorScreen');
