import { press } from './press';

const SEAMLESS = {
  journey_type: 'Dashboard',
  page_name: 'Dashboard',
  page_section: 'Dashboard:Seamless Login Overlay',
};
const FLEX = { journey_type: 'Dashboard', page_name: 'Flex Seamless', page_section: 'Flex Seamless' };

const place = (page_name: string, section = '') => ({
  journey_type: 'Tray',
  page_name,
  page_section: `Dashboard:Tray${section}`,
});
const TRAY = place('Dashboard');
const SERVICES = place('Servicii', ':Servicii');
const ACCOUNT = place('Contul meu', ':Contul meu');
const SILVER = place('Deconectare', ':Contul meu:Deconectare');
const IDENTITY = place('Schimba identitatea', ':Servicii:Schimba identitatea');

/** For customers without a password; `screenName` is the feature that asked for one. */
const seamless = (label: string) => (screenName: string) =>
  press('Button', label, screenName === 'QuoFlexListScreen' ? FLEX : SEAMLESS);

/** What the analysts follow in the tray, in the choice of whom one acts for, and on the sheet that ends a session. */
export const trayTagging = {
  onTrayItemClick: (title: string) => press('Tray', title === 'Servicii' ? title : 'Contul meu', TRAY),
  onKiruImageClick: () => press('Tray', 'KIRU', place('Kiru')),
  onKiruCloseImageClick: () => press('Button', 'Close Button', place('Kiru', ':KIRU')),
  onSelectIdentityTileClick: () => press('Tile', 'Schimba identitatea Tile', SERVICES),
  onQuorvelTvTileClick: () => press('Tile', 'Quorvel TV', SERVICES),
  onAssociateServiceTileClick: () => press('Tile', 'Asociaza serviciu', SERVICES),
  onCreditCardTileClick: () => press('Tile', 'Cardurile mele', ACCOUNT),
  onLogoutTileClick: () => press('Tile', 'Deconectare', ACCOUNT),
  onSettingsTileClick: () => press('Tile', 'Setari', ACCOUNT),
  onProfileTileClick: () => press('Tile', 'Profilul meu', ACCOUNT),

  onSelectIdentityButtonClick: () => press('Button', 'Schimba identitatea', SERVICES),
  onIdentityLinkClick: () => press('Link', 'Schimba identitatea ID', IDENTITY),
  onIdentityAssociateServiceLinkClick: () => press('Link', 'Asociaza serviciu nou', IDENTITY),
  onIdentitySelectorClosed: () => press('Button', 'Close Button', IDENTITY),

  onLogoutConfirmButtonClick: () => press('Button', 'Da, ma deconectez', SILVER),
  onLogoutCloseButtonClick: () => press('Button', 'Vreau sa raman conectat', SILVER),
  onLogoutCloseImageClick: () => press('Button', 'Close Button', SILVER),
  onLogoutSeamlessConfirmButtonClick: seamless('Intra in cont cu user si parola'),
  onLogoutSeamlessCancelButtonClick: seamless('Renunta'),
  onLogoutSeamlessCloseButtonClick: seamless('Close'),
};
