import { createContext, use } from 'react';
import { appStrings } from './appStrings';
import type { Language } from './registrationTranslations';

const ro = {
  approve: 'Folosește fotografia',
  back: 'Înapoi',
  /** Also shown on the screen, like `cameraRetry`. */
  cameraFailed: 'Camera foto nu a putut fi pornită.',
  cameraRetry: appStrings.COMMON.tryAgainNetwork,
  chosen: 'aleasă',
  clear: 'Șterge textul',
  close: 'Închide',
  flash: { auto: 'Bliț automat', off: 'Fără bliț', on: 'Cu bliț' },
  loading: 'Se încarcă',
  next: 'Următoarea imagine',
  nextMonth: 'Luna următoare',
  /** Also shown in empty lists. */
  nothingFound: appStrings.COMMON.noResultsFound,
  picture: 'Fotografia',
  previous: 'Imaginea anterioară',
  previousMonth: 'Luna anterioară',
  progress: 'Progres',
  refresh: 'Actualizează',
  remove: 'Șterge',
  retake: 'Fotografiază din nou',
  takePicture: 'Fotografiază',
};

const LABELS: Record<Language, typeof ro> = {
  ro,
  en: {
    approve: 'Use the picture',
    back: 'Back',
    cameraFailed: 'The camera could not be started.',
    cameraRetry: 'Try again',
    chosen: 'chosen',
    clear: 'Clear the text',
    close: 'Close',
    flash: { auto: 'Automatic flash', off: 'Flash off', on: 'Flash on' },
    loading: 'Loading',
    next: 'Next picture',
    nextMonth: 'Next month',
    nothingFound: 'no results found',
    picture: 'The picture',
    previous: 'Previous picture',
    previousMonth: 'Previous month',
    progress: 'Progress',
    refresh: 'Refresh',
    remove: 'Remove',
    retake: 'Take it again',
    takePicture: 'Take a picture',
  },
  hu: {
    approve: 'A kép használata',
    back: 'Vissza',
    cameraFailed: 'A kamerát nem sikerült elindítani.',
    cameraRetry: 'Próbáld újra',
    chosen: 'kiválasztva',
    clear: 'Szöveg törlése',
    close: 'Bezárás',
    flash: { auto: 'Automatikus vaku', off: 'Vaku kikapcsolva', on: 'Vaku bekapcsolva' },
    loading: 'Betöltés',
    next: 'Következő kép',
    nextMonth: 'Következő hónap',
    nothingFound: 'nincs találat',
    picture: 'A kép',
    previous: 'Előző kép',
    previousMonth: 'Előző hónap',
    progress: 'Folyamat',
    refresh: 'Frissítés',
    remove: 'Törlés',
    retake: 'Új fénykép',
    takePicture: 'Fényképezés',
  },
};

/** Language of the current screen. Only the prepaid registration can be in another language than Romanian. */
export const ScreenLanguageContext = createContext<Language>('ro');

export const useAccessibilityLabels = () => LABELS[use(ScreenLanguageContext)];
