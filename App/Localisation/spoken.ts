/** What only a screen reader says, of controls that show a picture. */
export const SPOKEN = {
  approve: 'Folosește fotografia',
  back: 'Înapoi',
  chosen: 'ales',
  clear: 'Șterge textul',
  close: 'Închide',
  flash: { auto: 'Bliț automat', off: 'Fără bliț', on: 'Cu bliț' },
  loading: 'Se încarcă',
  nextMonth: 'Luna următoare',
  picture: 'Fotografia',
  previousMonth: 'Luna anterioară',
  progress: 'Progres',
  refresh: 'Reîncarcă',
  remove: 'Șterge',
  retake: 'Fotografiază din nou',
  takePicture: 'Fotografiază',
};
