import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { rechargeTexts } from '../../Localisation/rechargeTexts';
import { showAlert } from '../../Navigation/alerts';
import type { AlertRoute } from '../../Navigation/routeNames';
import { useAppSelector } from '../../Store/hooks';

const ALERT_ROUTES: AlertRoute[] = ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen', 'ChangeYourNumberScreen'];

/**
 * The payment gateway's pages for paying by card. After a declined payment, they stay open until the user goes back.
 */
export const RechargeCreditScreen = withPageTracker(function RechargeCreditScreen() {
  const navigation = useNavigation();
  const payment = useAppSelector((state) => state.payment);
  // While another recharge is loading on a screen above, there is no page.
  const { rechargeHtml, rechargeCreditUrl } = useLastOpenValue(payment.rechargeHtml !== '', payment);
  /** If the user has opened another screen since, that one stays open. */
  const close = () => navigation.isFocused() && navigation.goBack();
  return (
    <View style={styles.screen}>
      <WhiteHeader title={rechargeTexts.header} />
      <ScreenContainer>
        <PaymentPage
          htmlForm={rechargeHtml}
          htmlHasBackslash
          successUrl={rechargeCreditUrl}
          onPaid={close} // prevents the user from returning to this page
          onFailed={() => {
            close();
            showAlert('danger', 'alert_warning_message', ...ALERT_ROUTES);
          }}
        />
      </ScreenContainer>
    </View>
  );
}, 'RechargeCreditScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
