import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { appConfig } from '../../Config/appConfig';
import { Colors } from '../../Theme/AppTheme';

const PAGE = { uri: `${appConfig.web_site_url}/qtv` };

/** What the operator's site says of the TV service. */
export const QtvWebviewScreen = withPageTracker(function QtvWebviewScreen() {
  const navigation = useNavigation();
  return (
    <View style={styles.screen}>
      <ScreenHeader navigation={navigation} title="Quorvel TV" headerBgColor={Colors.qlWhite} />
      <WebPage source={PAGE} />
    </View>
  );
}, 'QtvWebviewScreen');

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
