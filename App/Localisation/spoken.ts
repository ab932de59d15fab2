/** What only a screen reader says, of controls that show a picture. */
export const SPOKEN = {
  back: 'Înapoi',
  chosen: 'ales',
  clear: 'Șterge textul',
  close: 'Închide',
  loading: 'Se încarcă',
  next: 'Următoarea imagine',
  nextMonth: 'Luna următoare',
  previous: 'Imaginea anterioară',
  previousMonth: 'Luna anterioară',
  progress: 'Progres',
  refresh: 'Reîncarcă',
};
