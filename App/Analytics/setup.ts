import { appConfig } from '../Config/appConfig';
import { runSafely } from './runSafely';
import { EnvironmentTypes, SigmoTracker } from './SigmoTracker';
import { TaggingManager } from './TaggingManager';
import { TealiumProvider } from './TealiumProvider';

/** Starts the operator's analytics library. */
export const intializeSecLib = () =>
  SigmoTracker.init({ environment: EnvironmentTypes.GCP_PROD, isVerbose: true, isNetworkTrackingOn: true });

/** Sent with every page view and tap. */
export const PAGE_VARIABLES = {
  page_channel: 'quorvel.myqlapp',
  page_country: 'RO',
  page_domain: appConfig.web_site_url.replace(/^https?:\/\//, ''),
  page_platform: 'SCA',
  page_locale: 'ro_RO',
};

export function setUpTagManager() {
  const provider = new TealiumProvider();
  runSafely(() => provider.setup({ account: 'quorvel', profile: 'ro-myqlapp-rn', environment: appConfig.tealium_env }));
  TaggingManager.sharedInstance().init([provider], PAGE_VARIABLES);
}
