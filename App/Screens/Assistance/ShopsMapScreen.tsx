import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { appConfig } from '../../Config/appConfig';
import { assistanceTexts } from '../../Localisation/assistanceTexts';
import { Colors } from '../../Theme/AppTheme';

const SOURCE = { uri: `${appConfig.web_site_url}/magazine-quorvel` };

/** Where the operator's shops are. */
export const ShopsMapScreen = withPageTracker(function ShopsMapScreen() {
  return (
    <View style={styles.screen}>
      <WhiteHeader title={assistanceTexts.shops} titleColor="#333333" />
      <WebPage source={SOURCE} />
    </View>
  );
}, 'ShopsMapScreen');

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
