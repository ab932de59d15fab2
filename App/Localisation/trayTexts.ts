/**
 * The app recognises the services tab and the log-out card of the operator's tray file by these titles, so they must
 * match exactly.
 */
export const trayTexts = {
  services: 'Servicii',
  account: 'Contul meu',
  logOut: 'Deconectare',
  /** For screen readers only. */
  assistant: 'Kiru, asistentul tău virtual',
};
