import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { WarningTriangleIcon } from '../../Components/Controls/WarningTriangleIcon';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { Colors, Fonts, Metrics } from '../../Theme/AppTheme';
import { TemplateTheme } from '../../Theme/TemplateTheme';

interface Params {
  /** What the prime back end's refusal meant; to the customer it is one. */
  error?: 'crowded' | 'systemDown';
  /** The operator's own words, in place of ours. */
  errorMessage?: string;
  /** Offers a way back. */
  showNavLinkScaErrorBanner?: boolean;
}

const { title, message, backToAccount } = appStrings.systemError;

export function ScaErrorScreen() {
  const { params = {} } = useRoute<RouteProp<{ ScaErrorScreen: Params | undefined }>>();
  const home = useStoreState(({ auth }) => (auth.isLoggedIn ? 'DashboardScreen' : 'LandingScreen'));
  return (
    <View style={styles.screen}>
      <ScreenHeader
        headerBgColor={TemplateTheme.Colors.qrlTopWaveRed}
        statusBarStyle="light-content"
        title={title}
        titleColor="#fff"
        isBackVisible={false}
        hasBorder
      />
      <View style={styles.content} accessibilityRole="alert">
        <WarningTriangleIcon />
        <Text style={styles.message}>{params.errorMessage || message}</Text>
        {params.showNavLinkScaErrorBanner && (
          <LinkButton
            title={backToAccount}
            textStyle={styles.link}
            onPress={() => rootNavigationService.navigate(home)}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: Metrics.paddingHorizontal },
  link: { padding: 12, fontSize: 16, lineHeight: 20, color: Colors.qlRed, textDecorationLine: 'underline' },
  message: { ...Fonts.quorvel.regular, fontSize: 18, textAlign: 'center', color: Colors.qlMineshaft },
});
