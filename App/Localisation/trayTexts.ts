/** The app recognises entries of the operator's tray content by these titles, so they must match exactly. */
export const trayTexts = {
  services: 'Servicii',
  account: 'Contul meu',
  logOut: 'Deconectare',
  /** For screen readers only. */
  assistant: 'Kiru, asistentul tău virtual',
};
