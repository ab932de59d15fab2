import { withPageTracker } from '../../Analytics/pageTracker';
import { WebScreen } from '../../Components/Web/WebScreen';
import { appConfig } from '../../Config/appConfig';
import { assistanceTexts } from '../../Localisation/assistanceTexts';

const SOURCE = { uri: `${appConfig.web_site_url}/magazine-quorvel` };

export const ShopsMapScreen = withPageTracker(function ShopsMapScreen() {
  return <WebScreen title={assistanceTexts.shops} source={SOURCE} />;
}, 'ShopsMapScreen');
