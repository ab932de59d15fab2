import type { IdType, registrationResponses } from '../../App/Store/prepaidReg.ts';
import type { Infer } from '../../App/Store/tools/schema.ts';
import { type ApiRoutes, createRecords, prime } from '../apiHelpers.ts';
import type { Person } from '../people.ts';
import { WITH_ELECTRONIC_CARD } from './profile.ts';

type Document = Infer<typeof registrationResponses.recognition>['document'];

const COUNTRIES = {
  AUT: 'Austria',
  BEL: 'Belgia',
  BGR: 'Bulgaria',
  CZE: 'Cehia',
  CHN: 'China',
  HRV: 'Croația',
  CHE: 'Elveția',
  FRA: 'Franța',
  DEU: 'Germania',
  GRC: 'Grecia',
  IND: 'India',
  IRL: 'Irlanda',
  ITA: 'Italia',
  GBR: 'Marea Britanie',
  NPL: 'Nepal',
  NLD: 'Olanda',
  POL: 'Polonia',
  PRT: 'Portugalia',
  MDA: 'Republica Moldova',
  ROU: 'România',
  SRB: 'Serbia',
  SVK: 'Slovacia',
  ESP: 'Spania',
  LKA: 'Sri Lanka',
  USA: 'Statele Unite ale Americii',
  SWE: 'Suedia',
  TUR: 'Turcia',
  UKR: 'Ucraina',
  HUN: 'Ungaria',
  VNM: 'Vietnam',
};

/** No passports from these countries. Their citizens can only scan a residence permit. */
const WITHOUT_PASSPORT = ['LKA', 'NPL'];
const WITHOUT_CARD = [...WITHOUT_PASSPORT, 'CHN', 'GBR', 'IND', 'TUR', 'UKR', 'USA', 'VNM'];

const idTypes: IdType[] = [
  { id: 0, country: 'ROU', name: 'Unknown', type: 'Unknown' },
  { id: 1, country: 'ROU', name: 'Identity Card', type: 'IdCard' },
  { id: 2, country: 'ROU', name: 'Resident Permit - TD1', type: 'ResPermit' },
  ...Object.keys(COUNTRIES).flatMap((country, position) => {
    const id = 10 * (position + 1);
    return [
      ...(country === 'ROU' || WITHOUT_CARD.includes(country)
        ? []
        : [{ id, country, name: 'Identity Card', type: 'IdCard' }]),
      ...(WITHOUT_PASSPORT.includes(country) ? [] : [{ id: id + 1, country, name: 'Passport', type: 'Passport' }]),
    ];
  }),
];

const SCANS = 3;
const scans = createRecords({}, { left: SCANS });
/** Hungarian identity cards always fail, for testing manual input. */
const ILLEGIBLE = idTypes.find(({ country, type }) => country === 'HUN' && type === 'IdCard')?.id;

function ownCard({ name }: Person, isElectronic: boolean): Document {
  const [firstName, lastName] = name.split(' ');
  const isWoman = firstName.endsWith('a');
  return {
    lastName,
    firstName,
    cnp: isWoman ? '2900412123458' : '1850307400125',
    ...(!isElectronic && { county: 'Cluj', city: 'Cluj-Napoca', address: 'Str. Memorandumului nr. 21, ap. 4' }),
  };
}

const FOREIGNER = { lastName: 'Moreau', firstName: 'Camille' };
const foreignDocument = (documentType: string, idType: number): Document =>
  documentType === 'PASSPORT'
    ? {
        ...FOREIGNER,
        passportNumber: '18FV20517',
        dateOfBirth: '1992-03-29',
        country: idTypes.find(({ id }) => id === idType)?.country,
      }
    : { ...FOREIGNER, cnp: '8920329400011' };

const getPhoneNumbers = (person: Person) =>
  [...(person.lines ?? []), ...(person.contactRoles ?? [])].map(({ subscriber }) => subscriber?.serialNumber);

export const prepaidReg: ApiRoutes = {
  'GET /api/prepaid-registration/id-types': ({ phone }) => {
    scans(phone).left = SCANS; // a new registration starts
    return prime.success(idTypes);
  },
  'GET /api/prepaid-registration/countries': () =>
    prime.success(Object.entries(COUNTRIES).map(([code, name]) => ({ code, name }))),

  'POST /api/prepaid-registration/company': ({ body }) =>
    body.regCode && body.fileBase64 ? prime.success({}) : prime.error('incomplete_company'),

  'POST /api/prepaid-registration/recognition': ({ phone, person, body }) => {
    const { documentType, idType, personType, idScanBase64 } = body;
    const attempts = scans(phone);
    attempts.left = Math.max(0, attempts.left - 1);
    const retriesLeft = attempts.left;
    if (!idScanBase64) return prime.success({ failure: { reason: 'Photo.NotDetected' }, retriesLeft });
    if (idType === ILLEGIBLE) return prime.success({ failure: { reason: 'Document.Illegible' }, retriesLeft });
    return prime.success({
      document:
        personType === 'CS'
          ? foreignDocument(documentType, idType)
          : ownCard(person, WITH_ELECTRONIC_CARD.includes(phone.person)),
      retriesLeft,
    });
  },

  'POST /api/prepaid-registration/check-number': ({ people, body }) => {
    const owner = Object.values(people).find((person) => getPhoneNumbers(person).includes(body.phoneNumber));
    return owner?.legacyRole?.qlCustomerType === 'prepaid' ? prime.success({}) : prime.error('not_prepaid');
  },

  'POST /api/prepaid-registration/finish': ({ body }) =>
    body.firstName && body.lastName ? prime.success({}) : prime.error('incomplete_data'),
};
