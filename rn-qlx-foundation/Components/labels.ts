/** Screen reader labels of this package's icons. */
export const labels = {
  back: 'Înapoi',
  close: 'Închide',
  collapsed: 'restrâns', // as in React Native's own texts
  gift: 'Cu cadou',
  hidePassword: 'Ascunde parola',
  loading: 'Se încarcă',
  showPassword: 'Arată parola',
  value: 'Valoare',
};
