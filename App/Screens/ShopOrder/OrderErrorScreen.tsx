import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { Notice } from '../../Components/Notices/Notice';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { Colors } from '../../Theme/AppTheme';

export const OrderErrorScreen = withPageTracker(function OrderErrorScreen() {
  return (
    <>
      <ScreenHeader headerBgColor={Colors.qlWhite} hasBorder={false} isBackVisible={false} />
      <ScreenContainer background={Colors.qlWhite}>
        <Notice
          title={texts.failed}
          text={texts.notSent}
          action={{ text: texts.orderAgain, onPress: () => rootNavigationService.navigate('EshopDashboardScreen') }}
        />
      </ScreenContainer>
    </>
  );
}, 'OrderErrorScreen');
