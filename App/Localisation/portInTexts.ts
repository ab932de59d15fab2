/** Texts for keeping the phone number from another operator. */
export const portInTexts = {
  title: 'Date pentru portare',
  /** The phone number goes between these parts. */
  help: [
    'Numărul de telefon pe care ai ales să îl portezi este ',
    '. Te ajutăm noi cu portarea, dar avem nevoie de câteva detalii de la tine.',
  ],
  service: 'Ce serviciu folosești de la operatorul actual?',
  subscription: 'Abonament',
  prepaidSim: 'Cartelă prepay',
  operator: 'Operatorul actual',
  check: 'Asigură-te că informațiile sunt completate corect, pentru a nu întâmpina probleme în procesul de portare.',

  personTitle: 'Date personale',
  personHelp: 'Pentru a activa Quorvel Flex, avem nevoie de câteva informații. Promitem că nu durează mult.',
  cnp: 'CNP',
  idSeries: 'Serie CI',
  idNumber: 'Număr CI',
  address: 'Adresa',
};

export const OPERATORS = [
  { label: 'Selectează operatorul', value: '' },
  { label: 'Orange', value: 'ORANGE' },
  { label: 'Telekom', value: 'TELEKOM' },
  { label: 'Digi', value: 'DIGI' },
  { label: 'Altele', value: 'OTHER' },
];

interface Details {
  label: string;
  /** Where customers can find the value. */
  details: string;
}

const SERIAL = 'Serie cartelă SIM';
const PRINTED_SERIAL_DETAILS = 'Seria SIM are 19 cifre și este tipărită pe cartela fizică.';
/** How the other operator identifies a prepaid number, keyed by operator. */
export const OPERATORS_DETAILS_PREPAY: Record<string, Details> = {
  ORANGE: {
    label: SERIAL,
    details:
      'Seria SIM are 13 sau 19 cifre și este tipărită pe cartela fizică.\nDacă folosești eSIM, găsești seria în meniul telefonului.',
  },
  TELEKOM: { label: SERIAL, details: PRINTED_SERIAL_DETAILS },
  DIGI: { label: SERIAL, details: PRINTED_SERIAL_DETAILS },
  OTHER: { label: SERIAL, details: '' },
  '': { label: SERIAL, details: '' },
};

const CODE = 'Cod Client';
const onBill = (side: string) => `Din factura fizică sau electronică, în colțul din ${side} sus`;
/** How the other operator identifies a subscription, keyed by operator. */
export const OPERATORS_DETAILS_POSTPAY: Record<string, Details> = {
  ORANGE: { label: 'Cod Abonat', details: onBill('stânga') },
  TELEKOM: { label: CODE, details: onBill('stânga') },
  DIGI: { label: CODE, details: onBill('dreapta') },
  OTHER: { label: CODE, details: '' },
  '': { label: CODE, details: '' },
};
