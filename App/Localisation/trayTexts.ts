/** The operator's content is told by these titles, to the letter. */
export const trayTexts = {
  services: 'Servicii',
  account: 'Contul meu',
  logOut: 'Deconectare',
  /** Only a screen reader says it. */
  assistant: 'Kiru, asistentul tău virtual',
};
