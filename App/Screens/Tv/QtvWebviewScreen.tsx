import { withPageTracker } from '../../Analytics/pageTracker';
import { WebScreen } from '../../Components/Web/WebScreen';
import { appConfig } from '../../Config/appConfig';

const SOURCE = { uri: `${appConfig.web_site_url}/qtv` };

/** What the operator's site says of the TV service. */
export const QtvWebviewScreen = withPageTracker(function QtvWebviewScreen() {
  return <WebScreen title="Quorvel TV" source={SOURCE} />;
}, 'QtvWebviewScreen');
