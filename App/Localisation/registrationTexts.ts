import type { Language } from './useRegistrationTexts';

export const LANGUAGES: readonly { value: Language; label: string }[] = [
  { value: 'ro', label: 'Română' },
  { value: 'en', label: 'English' },
  { value: 'hu', label: 'Magyar' },
];

/** Status of the last registration of the same person, shown next to the button. */
export const LAST_REGISTRATION: Record<Language, { running: string; done: string; unanswered: string }> = {
  ro: {
    running: 'Înregistrăm datele. Te rugăm să aștepți.',
    done: 'Datele au fost înregistrate acum câteva minute.',
    unanswered: 'Nu știm dacă datele au fost înregistrate. Înainte să le trimiți din nou, așteaptă câteva minute.',
  },
  en: {
    running: 'We are registering the data. Please wait.',
    done: 'The data were registered a few minutes ago.',
    unanswered: 'We don’t know whether the data were registered. Please wait a few minutes before you send them again.',
  },
  hu: {
    running: 'Az adatok regisztrálása folyamatban van. Kérjük, várj.',
    done: 'Az adatokat néhány perce regisztráltuk.',
    unanswered:
      'Nem tudjuk, hogy az adatok regisztrálása megtörtént-e. Várj néhány percet, mielőtt újra elküldöd őket.',
  },
};

export const CAMERA_PERMISSION_TEXTS = {
  title: 'Permission to use camera',
  message: 'We need your permission to use your camera',
  accept: 'Ok',
  refuse: 'Cancel',
};
