import { press } from './press';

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

/** For customers without a password; `screenName` is the feature that asked for one. */
const seamless = (label: string) => (screenName: string) =>
  press('Button', label, screenName === 'QuoFlexListScreen' ? FLEX : SEAMLESS);

/** What the analysts follow on the sheet that ends a session. */
export const trayTagging = {
  onLogoutConfirmButtonClick: () => press('Button', 'Da, ma deconectez', SILVER),
  onLogoutCloseButtonClick: () => press('Button', 'Vreau sa raman conectat', SILVER),
  onLogoutCloseImageClick: () => press('Button', 'Close Button', SILVER),
  onLogoutSeamlessConfirmButtonClick: seamless('Intra in cont cu user si parola'),
  onLogoutSeamlessCancelButtonClick: seamless('Renunta'),
  onLogoutSeamlessCloseButtonClick: seamless('Close'),
};
