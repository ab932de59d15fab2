import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { appConfig } from '../../Config/appConfig';
import { Colors } from '../../Theme/AppTheme';

const PAGE = { uri: `${appConfig.web_site_url}/qtv` };

/** What the operator's site says of the TV service. */
export const QtvWebviewScreen = withPageTracker(function QtvWebviewScreen() {
  return (
    <View style={styles.screen}>
      <WhiteHeader title="Quorvel TV" />
      <WebPage source={PAGE} />
    </View>
  );
}, 'QtvWebviewScreen');

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
