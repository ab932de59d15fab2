/*
 * Supplies the Romanian sentences for managing the devices and the PIN of Quorvel TV and for
 * activating further options. The default PIN comes from appConfig and is built into the texts
 * that announce, confirm or check a reset. Errors come in two kinds: after a technical error the
 * user is asked to try again, while after a missing response the user must first look whether the
 * change was made. Both kinds use the same three keys, once on quorvelTvTexts itself and once
 * under `unknown`, so the same key can be looked up in either place.
 */
import { appConfig } from '../Config/appConfig';
import { formatEuros } from './amounts';

/**
 * Read once, when the module loads. The sentences below are built at the same moment, so a later
 * change of appConfig doesn't reach them.
 */
const pin = appConfig.qtvDefaultPin;
const FAILED = 'A apărut o eroare';
const fromTechnicalError = (what: string) => `${what}, din cauza unei erori tehnice. Te rugăm să încerci din nou.`;

/**
 * `what` has to be a clause that can follow "dacă", without a full stop, which is added here:
 * 'dispozitivul mai apare în listă' becomes "Înainte să încerci din nou, verifică dacă
 * dispozitivul mai apare în listă."
 */
const checkBeforeRetry = (what: string) => `Înainte să încerci din nou, verifică dacă ${what}.`;

/**
 * The parts of `limits` carry their own spaces, so they must be joined without a separator, and a
 * part added or removed has to keep the bold one at an odd index.
 */
export const quorvelTvTexts = {
  title: 'Dispozitive Active',
  /** Keyed by the content of the sheet. */
  sheetTitles: {
    editDevice: 'Editare dispozitiv',
    qtvListError: 'Quorvel TV',
    resetPin: 'Resetează PIN',
    resetPinSuccess: 'Resetează PIN',
    resetPinError: 'Resetează PIN',
    selector: 'Alege identitate',
  },
  choose: 'Selectează',
  /** Every second part is bold. */
  limits: [
    'Aici poți modifica sau șterge dispozitivele conectate la Quorvel TV. Nu uita, poți înregistra maximum ',
    '5 dispozitive',
    ' în toate categoriile: TV, tablete sau telefoane (ex. 1 TV, 2 tablete și 2 telefoane).',
  ],
  devices: 'Dispozitive',
  // Both values are inserted as they are, so the caller formats the day and the time.
  addedOn: (day: string, time: string) => `Adăugat pe ${day} ora ${time}`,
  noDevices: 'Nu aveți dispozitive active momentan.',
  /** Shown when the selected line isn't active. */
  chooseAnother: 'Vă rugăm selectați o altă identitate.',
  openApp: 'Deschide Quorvel TV',

  searchIdentity: 'Caută număr….',
  noIdentity: 'Nu a fost găsit niciun rezultat',

  noTv: 'Nu ai activat Quorvel TV pe acest cont. Descoperă acum cea mai nouă și completă experiență TV.',
  seeOffers: 'Vezi ofertele',
  notNow: 'Nu acum',

  deviceName: 'Editează nume dispozitiv',
  save: 'Salvează',
  deleteDevice: 'Șterge dispozitiv',
  loading: 'Se încarcă',

  pin: 'Resetează pin',
  pinRow: `PIN-ul va fi resetat la\nvaloarea inițială: ${pin}`,
  reset: 'Resetează',
  resetQuestion: `Vrei să resetezi PIN-ul la valoarea inițială: ${pin}?`,
  confirmReset: 'Da, resetează PIN',
  resetDone: 'PIN resetat',
  resetDoneText: `PIN-ul a fost resetat cu succes la\nvaloarea inițială: ${pin}.`,
  backToAccount: 'Înapoi la contul tău',

  failed: FAILED,
  resetPinError: fromTechnicalError('PIN-ul nu a fost resetat'),
  renameDeviceError: fromTechnicalError('Dispozitivul nu a fost redenumit'),
  deleteDeviceError: fromTechnicalError('Dispozitivul nu a fost șters'),
  /** No response: the change may have been made. */
  unknown: {
    resetPinError: checkBeforeRetry(`noul PIN este ${pin}`),
    renameDeviceError: checkBeforeRetry('dispozitivul are noul nume în listă'),
    deleteDeviceError: checkBeforeRetry('dispozitivul mai apare în listă'),
  },
  close: 'Inchide',
};

/** The app doesn't list the options that the user has, only the others. */
const OPTION_CHECK =
  'Înainte să încerci din nou, așteaptă câteva minute. Dacă opțiunea nu mai apare la „Alte opțiuni”, este deja activă.';

/**
 * `unknownText` and `activationUnknown` share the same advice: an option that has left the list of
 * other options counts as activated. `failedText` gives no such advice.
 */
export const tvOptionTexts = {
  title: 'Alte opțiuni',
  perMonth: ' /luna',
  activate: 'Activează opțiune',
  sheet: 'Alege opțiune',
  question: 'Activezi opțiunea?',
  // The slash follows the amount directly, so the separate `perMonth`, which starts with a space,
  // can't be reused here.
  summary: (description: string, price: number | string) => `${description} pentru ${formatEuros(price)}/luna`,
  continue: 'Continuă',
  activated: 'Felicitari!',
  activatedText: 'Optiunea se va activa in curand.',
  failed: 'Eroare',
  failedText: 'Te rugam incearca mai tarziu',
  unknownText: OPTION_CHECK,
  activationUnknown: `Nu am primit confirmarea activării. ${OPTION_CHECK}`,
  close: 'Închide',
};
