import { quietly } from './quietly';
import { TaggingManager } from './TaggingManager';

const SILVER = {
  journey_type: 'Tray',
  page_name: 'Deconectare',
  page_section: 'Dashboard:Tray:Contul meu:Deconectare',
};
const SEAMLESS = {
  journey_type: 'Dashboard',
  page_name: 'Dashboard',
  page_section: 'Dashboard:Seamless Login Overlay',
};
const FLEX = { journey_type: 'Dashboard', page_name: 'Flex Seamless', page_section: 'Flex Seamless' };

const press = (label: string, page: typeof SILVER) =>
  quietly(() =>
    TaggingManager.sharedInstance().trackView({
      event_name: 'OnClick',
      event_action: 'OnClick',
      event_category: 'Button',
      event_label: label,
      ...page,
    }),
  );

/** For customers without a password; `screenName` is the feature that asked for one. */
const seamless = (label: string) => (screenName: string) =>
  press(label, screenName === 'QuoFlexListScreen' ? FLEX : SEAMLESS);

/** What the analysts follow on the sheet that ends a session. */
export const trayTagging = {
  onLogoutConfirmButtonClick: () => press('Da, ma deconectez', SILVER),
  onLogoutCloseButtonClick: () => press('Vreau sa raman conectat', SILVER),
  onLogoutCloseImageClick: () => press('Close Button', SILVER),
  onLogoutSeamlessConfirmButtonClick: seamless('Intra in cont cu user si parola'),
  onLogoutSeamlessCancelButtonClick: seamless('Renunta'),
  onLogoutSeamlessCloseButtonClick: seamless('Close'),
};
