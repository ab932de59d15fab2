/** What only a screen reader says, of controls that show a picture. */
export const SPOKEN = {
  close: 'Închide',
  loading: 'Se încarcă',
};
