/*
 * Supplies the texts for topping up by card or by code and for activating an offer.
 * CHECK_BEFORE_RETRY provides the second sentence of the three messages about a missing
 * confirmation, which differ in what the user should look at: active options, the bank account or
 * the credit. It has to stay above topUpTexts, whose strings read it while the module loads.
 * TOP_UP_CODE_FAULTS covers the other case, where the gateway did answer and refused the code.
 */
import { formatEuros } from './amounts';

/** Shown when there was no response: what to check before trying again. */
export const CHECK_BEFORE_RETRY = {
  option: 'Înainte să încerci din nou, verifică peste câteva minute dacă opțiunea apare printre cele active.',
  optionByCard:
    'Înainte să încerci din nou, verifică dacă suma a fost retrasă din contul bancar. Dacă da, opțiunea apare printre cele active în câteva minute.',
  payment: 'Înainte să încerci din nou, verifică dacă suma a fost retrasă din contul bancar.',
  credit: 'Înainte să încerci din nou, verifică peste câteva minute dacă a crescut creditul.',
};

/**
 * `done` returns three parts when the amount is null and five otherwise. In both lists the values
 * to emphasise, the credit and the phone number, sit at odd indexes, which is what makes them
 * bold. The spaces are inside the parts, so they are joined without a separator. An amount of 0
 * isn't null and is still shown.
 */
export const topUpTexts = {
  enterData: 'Introdu datele',
  lastName: 'Nume',
  firstName: 'Prenume',
  email: 'Email',
  continue: 'Continuă',
  personalData: 'Date personale',
  forWhom: 'Pentru cine reîncarci',
  credit: 'Credit',
  // Nothing is converted or rounded here, unlike in `done`, which calls formatEuros. The amount
  // must already be in lei with VAT included: 25 gives "25 Lei (TVA inclus)".
  lei: (amount: number | string) => `${amount} Lei (TVA inclus)`,
  paymentMethod: 'Modalitatea de plată',
  anotherCard: '- Plăteste cu un alt card',
  card: '- Plăteste cu cardul',
  code: '- Folosește un cod de reîncărcare',
  saveCard: 'Salvează cardul',
  saveCardReason: ' pentru plăți rapide în viitor.',
  pay: 'Plătește',
  phoneNumber: 'Număr de telefon',
  phoneNumberForm: '07XXXXXXXX',
  invalidNumber: 'Numar de telefon invalid',
  searchContact: 'Caută contact',
  enterCode: 'Introdu codul de reîncărcare',
  /** Every second part is bold. */
  aboutCode: [
    'Dacă ai o ',
    'Cartelă valorică',
    ' dintr-un magazin Quorvel sau un',
    ' cod de reîncărcare',
    ' de la un alt punct de vânzare, introdu în câmpul de mai jos codul format din',
    ' 14 cifre',
    '.',
  ],
  codeField: 'Cod reîncărcare',
  topUp: 'Reîncarcă',
  /** Every second part is bold. */
  done: (amount: number | string | null, number: string) =>
    amount === null
      ? ['Ai reîncărcat cartela cu numărul', ` ${number}`, '.']
      : ['Ai reîncărcat cu', ` ${formatEuros(amount)} credit `, 'cartela cu numărul', ` ${number}`, '.'],
  cardIsSafe:
    'Cardul tău este salvat în siguranță. Plata se face automat, la fiecare 30 zile, dar poți modifica sau anula în orice moment.',
  offerByCard: 'Urmează sa activezi oferta aleasă de tine și să plătești cu cardul, în pasul următor.',
  endsNationalOffers:
    'Activarea ofertei cu roaming inclus va dezactiva orice ofertă națională de pe contul tău. Ești de acord?',
  onlyInRomania: 'Beneficiile ofertei naționale pot fi folosite doar pe teritoriul României.',
  // The number is a string, which keeps a leading zero as in `phoneNumberForm`.
  youChose: (number: string) => `Ai ales ${number}`,
  activationUnknown: `Nu am primit confirmarea activării. ${CHECK_BEFORE_RETRY.option}`,
  creditIsLate: 'Creditul tău se actualizează',
  optionWaits:
    'Opțiunea nu a fost activată, pentru că ultima reîncărcare nu apare încă în credit. Te rugăm să încerci din nou peste câteva minute.',
  paymentUnknown: `Nu am primit confirmarea plății. ${CHECK_BEFORE_RETRY.payment}`,
  codeUnknown: `Nu am primit confirmarea reîncărcării. ${CHECK_BEFORE_RETRY.credit}`,
  answerSurvey: 'Da, vreau să ajut',
  notNow: 'Nu acum',
  /** For screen readers only, like the next two. */
  editData: 'Modifică datele',
  editPaymentMethod: 'Modifică modalitatea de plată',
  contacts: 'Agendă de contacte',
  invalidCode: 'Codul introdus nu este valid!',
};

/** Reasons why a top-up code was refused, keyed by the gateway's error code. */
export const TOP_UP_CODE_FAULTS: Record<string, string> = {
  EC03401: 'Codul introdus a fost folosit',
  EC03403: 'Codul introdus nu este valid',
};
