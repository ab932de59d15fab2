/** What only a screen reader says, of controls that show a picture. */
export const SPOKEN = {
  back: 'Înapoi',
  close: 'Închide',
  loading: 'Se încarcă',
  refresh: 'Reîncarcă',
};
