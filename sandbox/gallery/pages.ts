/** Each page's file exports it by its name, and loads when it is opened. */
export const pages = {
  Billing: () => import('./Billing'),
  Controls: () => import('./Controls'),
  Device: () => import('./Device'),
  Forms: () => import('./Forms'),
  FoundationControls: () => import('./FoundationControls'),
  FoundationForms: () => import('./FoundationForms'),
  FoundationParts: () => import('./FoundationParts'),
  FoundationScreens: () => import('./FoundationScreens'),
  Frame: () => import('./Frame'),
  Notices: () => import('./Notices'),
  Pictures: () => import('./Pictures'),
  Sheets: () => import('./Sheets'),
  Splash: () => import('./Splash'),
  Tiles: () => import('./Tiles'),
  Type: () => import('./Type'),
  Web: () => import('./Web'),
};
