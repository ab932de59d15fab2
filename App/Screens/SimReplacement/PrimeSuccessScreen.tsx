import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { successTexts as texts } from '../../Localisation/successTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useRouteParams } from '../../Navigation/routeParams';
import { Colors } from '../../Theme/AppTheme';

/** Confirms a new SIM or a repair order. Can only be left through its button. */
export const PrimeSuccessScreen = withPageTracker(function PrimeSuccessScreen() {
  const { successMessage } = useRouteParams<'PrimeSuccessScreen'>();
  return (
    <View style={styles.screen}>
      <WhiteHeader isHidden />
      <Notice
        kind="success"
        title={texts.title}
        text={successMessage && texts.messages[successMessage]}
        action={{ text: texts.back, onPress: () => rootNavigationService.navigate('DashboardScreen') }}
      />
    </View>
  );
}, 'PrimeSuccessScreen');

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
