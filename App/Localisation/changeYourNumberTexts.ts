import { NO_RESPONSE_TITLE } from './paymentStatusTexts';

export const changeYourNumberTexts = {
  header: 'Schimbare număr',
  introduction: 'Acum este mai simplu ca niciodată să îți schimbi\nnumărul de telefon cu unul preferat de tine.',
  wifi: 'Îți recomandăm să te conectezi la o rețea Wi-Fi înainte de a schimba numărul. În urma procesului, vei pierde conexiunea la internetul mobil pentru un scurt timp.',
  kind: 'Tipul de număr',
  noKinds: 'Numerele pe care le poți alege nu sunt disponibile acum.',
  availableFrom: (date?: string) => (date ? `Disponibil din ${date}` : 'Indisponibil acum'),
  free: 'Gratuit',
  choose: 'Selectează numărul dorit',
  noNumbers: 'Nu mai sunt numere de acest tip. Alege alt tip de număr.',
  voucher: 'Voucher',
  voucherApplied: (code: string) => `Voucher aplicat: ${code}`,
  removeVoucher: 'Elimină voucherul',
  /** Every second part is bold. */
  summary: (kind: string, number: string) => ['', 'Sumar: ', 'ai ales numărul ', `${kind} ${number}`],
  change: 'Schimbă numărul',
  cancel: 'Renunță',

  confirmQuestion: 'Sigur vrei să schimbi numărul de telefon?',
  irreversible: 'Dacă alegi un număr nou, nu vei mai putea reveni la numărul de telefon actual.',
  yes: 'Da, schimb numărul',
  no: 'Nu, renunț',
  done: 'Schimbare număr finalizată',
  newNumber: (number: string) =>
    `În câteva momente, noul tău număr de telefon va fi ${number}. Poți afla numărul de telefon, oricând, prin apel gratuit la *686#. Noul număr poate fi asociat in contul MyQuorvel după o ora.`,
  backToAccount: 'Înapoi la contul tău',
  unknown: NO_RESPONSE_TITLE,
  findOut: 'Înainte să încerci din nou, află dacă numărul tău s-a schimbat, prin apel gratuit la *686#.',
  lastChange: {
    running: 'Îți schimbăm numărul. Te rugăm să aștepți.',
    done: 'Ți-ai schimbat numărul acum câteva minute. Îl poți afla, oricând, prin apel gratuit la *686#.',
    unanswered: 'Nu știm dacă numărul tău s-a schimbat. Înainte să încerci din nou, află-l prin apel gratuit la *686#.',
  },
  recharged: 'Ai reîncărcat cu succes',
  creditComes:
    'Creditul tău se va actualiza în aproximativ 2 minute. După actualizare, poți schimba numărul de telefon.',
  backToChange: 'Înapoi la schimbare număr',
  noCredit: 'Credit insuficient',
  rechargeFirst: 'Reîncarcă pentru a avea credit suficient ca să poți schimba numărul de telefon.',
  recharge: 'Reîncarcă',
};

export const TIER_TEXTS: Record<string, string> = {
  Bronze: 'Un număr aleatoriu la 28 de zile',
  Silver: 'Alegi din 3 numere ușor de reținut',
  Gold: 'Alegi din 3 numere VIP',
};
