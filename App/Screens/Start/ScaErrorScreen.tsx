/*
 * Shows a notice with the operator's text or a standard message, and on request a link that leads
 * out of it. When the app returns to the foreground, a screen opened without an error parameter
 * reloads the landing configuration. showFirstScreen then picks the route, which is this screen
 * again, with the current text, if the banner is still set.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { WarningTriangleIcon } from '../../Components/Controls/WarningTriangleIcon';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useAppForeground } from '../../Components/Frame/useAppForeground';
import { Notice } from '../../Components/Notices/Notice';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { type RouteName, SIGNED_OUT_ROUTES } from '../../Navigation/routeNames';
import { useRouteParams } from '../../Navigation/routeParams';
import { FlexLandingActions } from '../../Store/flexLanding';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, typography } from '../../Theme/AppTheme';
import { showFirstScreen } from './startRouting';

const { title, message, backToAccount } = appStrings.systemError;

/**
 * Asks for the current route, because a screen can stay mounted while others lie on top of it.
 */
const isOpen = () => rootNavigationService.getCurrentRoute()?.name === 'ScaErrorScreen';

/** Opens the app if the operator has reopened it in the meantime, and otherwise updates the operator's text. */
function checkForReopening() {
  // Without a banner in the stored configuration, there is no closure that could have ended.
  if (!isOpen() || !store.getState().flexLanding.data.showScaErrorBanner) return;
  // Checks isOpen again when the file arrives, because the user may have left in the meantime and
  // would otherwise be pulled away.
  store.dispatch(FlexLandingActions.reloadQuoFlexLanding((config) => isOpen() && showFirstScreen(config)));
}

export function ScaErrorScreen() {
  const params = useRouteParams<'ScaErrorScreen'>();
  const navigation = useNavigation();
  const isLoggedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  useAppForeground(() => !params.error && checkForReopening(), 0);
  /** Goes back if possible, because the previous screen may contain a payment. */
  const leave = () => {
    // Takes the second to last route: with Welcome, Dashboard and this screen, it is Dashboard.
    // With a single route or no state, it is undefined.
    const [previousRoute] = navigation.getState()?.routes.slice(-2, -1) ?? [];
    // Signed-in users never go back to a signed-out route, but to the dashboard instead.
    if (isLoggedIn && previousRoute && !SIGNED_OUT_ROUTES.includes(previousRoute.name as RouteName))
      navigation.goBack();
    else rootNavigationService.navigate(isLoggedIn ? 'DashboardScreen' : 'LandingScreen');
  };
  return (
    <View style={styles.screen}>
      <ScreenHeader
        headerBgColor={Colors.qrlTopWaveRed}
        statusBarStyle="light-content"
        title={title}
        titleColor={Colors.qlWhite}
        isBackVisible={false}
        hasBorder
      />
      <Notice image={<WarningTriangleIcon />} text={params.errorMessage || message}>
        {params.showNavLinkScaErrorBanner && (
          <LinkButton title={backToAccount} textStyle={styles.link} onPress={leave} />
        )}
      </Notice>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  link: { ...typography.body, padding: 12, color: Colors.qlRed, textDecorationLine: 'underline' },
});
