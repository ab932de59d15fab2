import type { Language } from './registrationTranslations';

const ro = {
  county: 'Alege județ',
  counties: 'Alege județul',
  noCounty: 'Alege un județ întâi',
  city: 'Alege orașul...',
  search: 'Caută oraș',
  noneFound: 'Nu am găsit nicio localitate cu acest nume.',
  failed: 'Verifică dacă ai o conexiune activă la internet și încearcă din nou.',
  /** Keeps a town's name that the search doesn't find. */
  keep: (city: string) => `Folosește „${city}”`,
};

export const ADDRESS_TEXTS: Record<Language, typeof ro> = {
  ro,
  en: {
    county: 'Choose a county',
    counties: 'Choose the county',
    noCounty: 'Choose a county first',
    city: 'Choose the town...',
    search: 'Search for a town',
    noneFound: 'We found no town of this name.',
    failed: 'Check your internet connection and try again.',
    keep: (city) => `Use “${city}”`,
  },
  hu: {
    county: 'Válassz megyét',
    counties: 'Válaszd ki a megyét',
    noCounty: 'Előbb válassz megyét',
    city: 'Válassz várost...',
    search: 'Város keresése',
    noneFound: 'Nem találtunk ilyen nevű települést.',
    failed: 'Ellenőrizd az internetkapcsolatot, és próbáld újra.',
    keep: (city) => `„${city}” használata`,
  },
};
