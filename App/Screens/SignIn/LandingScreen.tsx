import { use, useEffect } from 'react';
import { ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { TextWithLinks } from 'rn-qlx-foundation/Components/TextWithLinks';
import { sendConnectionEvent } from '../../Analytics/connectionEvents';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { runSafely } from '../../Analytics/runSafely';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { openLink } from '../../Components/Web/openLink';
import { appConfig } from '../../Config/appConfig';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { nativeBridge } from '../../Platform/nativeBridge';
import { AppActions, getSystemProperty } from '../../Store/app';
import { DashboardActions } from '../../Store/dashboard';
import { DeepLinkSelectors } from '../../Store/deeplink';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TealiumActions } from '../../Store/tealium';
import { Colors, Fonts, Spacing, typography } from '../../Theme/AppTheme';
import { FlexBanner } from './FlexBanner';
import { Greeting } from './Greeting';
import { SignInErrorSheet } from './SignInErrorSheet';

const { LANDING, COMMON } = appStrings;
const { auth_url, web_site_url } = appConfig;
const LOGIN_PAGE = 'login page';

const trackHostEvent = (button: string) =>
  runSafely(() => nativeBridge.tealiumTrackEvent(`kivo:login page:button: ${button}`, LOGIN_PAGE));

const openSignIn = (page: string, isSeamless: boolean) =>
  rootNavigationService.navigate('SSOScreen', { url: `${auth_url}/${page}`, isSeamless });

function signInSeamlessly(isWifi: boolean) {
  sendConnectionEvent(TAGGING_CONSTANTS.landing_screen.seamless_login, isWifi ? 'wifi' : '4g');
  // The mobile network identifies the user. On Wi-Fi, they enter a code sent by SMS.
  openSignIn(isWifi ? 'scaLogin?otp=true' : 'scaLogin?seamless=true', true);
  dashboardEvents.onLoginSeamless();
  trackHostEvent('Autentificare automata');
}

function signInWithPassword() {
  openSignIn('login?client=sca', false);
  dashboardEvents.onLoginWithUsernameAndPassword();
  trackHostEvent('Autentificare cu user si parola');
}

/** First screen for signed-out users. */
export const LandingScreen = withPageTracker(function LandingScreen() {
  const isWifi = useAppSelector(({ app }) => app.isWifi === true);

  useEffect(() => {
    store.dispatch(DashboardActions.resetDashboard());
    const state = store.getState();
    const opensSignIn = !state.auth.user && DeepLinkSelectors.selectDeepLink(state) !== null;
    if (!opensSignIn) store.dispatch(TealiumActions.resetTealiumValues());
    store.dispatch(AppActions.getConfigurations());
    runSafely(() => nativeBridge.tealiumTrackView('Login', LOGIN_PAGE));
  }, []);

  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <SignInErrorSheet />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Greeting />
        <View style={styles.roads}>
          <ActionButton
            localized
            screen="LANDING"
            textKey="seamlessLogin"
            marginTop={0}
            testID="LANDING-Seamless-Login"
            onPress={() => signInSeamlessly(isWifi)}
          />
          <Consent />
          <View style={styles.divider}>
            <View style={styles.line} />
            <Text testID="LANDING-OR-Text" style={styles.or}>
              {COMMON.or}
            </Text>
            <View style={styles.line} />
          </View>
          <ActionButton
            localized
            type="default"
            screen="LANDING"
            textKey="signin"
            testID="LANDING-Silver-Login"
            onPress={signInWithPassword}
          />
        </View>
        <FlexBanner />
        <View style={[styles.foot, { height: use(SafeAreaInsetsContext)?.bottom }]} />
      </ScrollView>
    </View>
  );
}, 'LandingScreen');

function Consent() {
  const terms = useAppSelector(({ app }) => getSystemProperty(app.configurations, 'login_terms_conditions'));
  return (
    <TextWithLinks style={styles.consent}>
      {LANDING.policySignUp}
      <Text
        accessibilityRole="link"
        style={styles.link}
        onPress={() => openLink(terms || `${web_site_url}/termeni-aplicatie`)}
      >
        {`\u00a0${LANDING.policyTerms}\u00a0${COMMON.and}\u00a0`}
      </Text>
      <Text accessibilityRole="link" style={styles.link} onPress={() => openLink(`${web_site_url}/privacy`)}>
        {LANDING.privacyPolicy}
      </Text>
    </TextWithLinks>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlRed },
  content: { flexGrow: 1 },
  roads: {
    marginTop: -20,
    padding: Spacing.page,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.qlWhite,
  },
  foot: { backgroundColor: Colors.qlWhite },
  consent: { ...typography.note, marginTop: 16, textAlign: 'center' },
  link: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 20 },
  line: { flex: 1, height: 1, backgroundColor: Colors.qlSlightGrey },
  or: { ...typography.body, color: Colors.qlSteel },
});
