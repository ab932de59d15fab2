/** What the screen reader says of the package's own icons. */
export const labels = {
  back: 'Înapoi',
  close: 'Închide',
  gift: 'Cu cadou',
  loading: 'Se încarcă',
  hidePassword: 'Ascunde parola',
  showPassword: 'Arată parola',
  value: 'Valoare',
};
