/** Of the address fields, outside the registration, which has its own. */
export const ADDRESS_TEXTS = {
  county: 'Alege județ',
  counties: 'Alege județul',
  noCounty: 'Alege un județ întâi',
  city: 'Alege orașul...',
  search: 'Caută oraș',
  noneFound: 'Nu am găsit nicio localitate cu acest nume.',
  /** Of a town that can't be found. */
  keep: (city: string) => `Folosește „${city}”`,
};
