import { withPageTracker } from '../../Analytics/pageTracker';
import { WebScreen } from '../../Components/Web/WebScreen';
import { appConfig } from '../../Config/appConfig';

const SOURCE = { uri: `${appConfig.web_site_url}/qtv` };

export const QtvWebviewScreen = withPageTracker(function QtvWebviewScreen() {
  return <WebScreen title="Quorvel TV" source={SOURCE} />;
}, 'QtvWebviewScreen');
