import { trackClick } from './trackClick';

const SEAMLESS = {
  journey_type: 'Dashboard',
  page_name: 'Dashboard',
  page_section: 'Dashboard:Seamless Login Overlay',
};
const FLEX = { journey_type: 'Dashboard', page_name: 'Flex Seamless', page_section: 'Flex Seamless' };

const createTrayContext = (page_name: string, section = '') => ({
  journey_type: 'Tray',
  page_name,
  page_section: `Dashboard:Tray${section}`,
});
const TRAY = createTrayContext('Dashboard');
const SERVICES = createTrayContext('Servicii', ':Servicii');
const ACCOUNT = createTrayContext('Contul meu', ':Contul meu');
const SILVER = createTrayContext('Deconectare', ':Contul meu:Deconectare');
const IDENTITY = createTrayContext('Schimba identitatea', ':Servicii:Schimba identitatea');

/** For users without a password. `screenName` is the feature that requires one. */
const createSeamlessClickTracker = (label: string) => (screenName: string) =>
  trackClick('Button', label, screenName === 'QuoFlexListScreen' ? FLEX : SEAMLESS);

export const trayTagging = {
  onTrayItemClick: (title: string) => trackClick('Tray', title === 'Servicii' ? title : 'Contul meu', TRAY),
  onKiruImageClick: () => trackClick('Tray', 'KIRU', createTrayContext('Kiru')),
  onKiruCloseImageClick: () => trackClick('Button', 'Close Button', createTrayContext('Kiru', ':KIRU')),
  onSelectIdentityTileClick: () => trackClick('Tile', 'Schimba identitatea Tile', SERVICES),
  onQuorvelTvTileClick: () => trackClick('Tile', 'Quorvel TV', SERVICES),
  onAssociateServiceTileClick: () => trackClick('Tile', 'Asociaza serviciu', SERVICES),
  onCreditCardTileClick: () => trackClick('Tile', 'Cardurile mele', ACCOUNT),
  onLogoutTileClick: () => trackClick('Tile', 'Deconectare', ACCOUNT),
  onSettingsTileClick: () => trackClick('Tile', 'Setari', ACCOUNT),
  onProfileTileClick: () => trackClick('Tile', 'Profilul meu', ACCOUNT),

  onSelectIdentityButtonClick: () => trackClick('Button', 'Schimba identitatea', SERVICES),
  onIdentityLinkClick: () => trackClick('Link', 'Schimba identitatea ID', IDENTITY),
  onIdentityAssociateServiceLinkClick: () => trackClick('Link', 'Asociaza serviciu nou', IDENTITY),
  onIdentitySelectorClosed: () => trackClick('Button', 'Close Button', IDENTITY),

  onLogoutConfirmButtonClick: () => trackClick('Button', 'Da, ma deconectez', SILVER),
  onLogoutCloseButtonClick: () => trackClick('Button', 'Vreau sa raman conectat', SILVER),
  onLogoutCloseImageClick: () => trackClick('Button', 'Close Button', SILVER),
  onLogoutSeamlessConfirmButtonClick: createSeamlessClickTracker('Intra in cont cu user si parola'),
  onLogoutSeamlessCancelButtonClick: createSeamlessClickTracker('Renunta'),
  onLogoutSeamlessCloseButtonClick: createSeamlessClickTracker('Close'),
};
