import { setTimeZone } from '../../../test/setTimeZone';
import { INITIAL_STATE, type UserData } from '../../Store/prepaidReg';
import { type DocumentInfo, toPersonalData, toRegistrationForm, validatePersonalData } from './personalData';
import { findCui, validateCui } from './validateCui';

const scannedData: UserData = {
  ...INITIAL_STATE.userData,
  lastname: 'Pop',
  firstname: 'Ana',
  cnp: '2900412123458',
  address: 'Str. Lungă 1',
  county: 'Brasov',
  city: 'Brașov',
  passportNumber: 'C1',
  dateOfBirth: '1990-04-12',
  country: { code: 'HUN', name: 'Ungaria' },
};
const createPhoto = (name: string) => ({ name, base64: name });
const photos = { fileName: createPhoto('front'), fileNameBack: createPhoto('back') };

const citizen: DocumentInfo = { documentType: 'CI', personType: 'PF', isEditable: false };
const foreigner: DocumentInfo = { documentType: 'CI', personType: 'CS', isEditable: false };
const traveller: DocumentInfo = { documentType: 'PASSPORT', personType: 'CS', isEditable: false };
const enteredByHand = (documentInfo: DocumentInfo) => ({ ...documentInfo, isEditable: true });

const names = { firstName: 'Ana', lastName: 'Pop', additionalAddress: '' };
const cnp = '2900412123458';
const home = { address: 'Str. Lungă 1', county: 'Brasov', city: 'Brașov' };
const passport = { passportNumber: 'C1', dateOfBirth: '1990-04-12', country: 'HUN' };
const front = 'data:image/png;base64,front';

test.each([
  ['citizen, scanned', citizen, { ...names, cnp, ...home }],
  ['citizen, entered by hand', enteredByHand(citizen), { ...names, cnp, ...home, front }],
  ['foreigner, scanned', foreigner, { ...names, cnp }],
  [
    'foreigner, entered by hand',
    enteredByHand(foreigner),
    { ...names, cnp, front, back: 'data:image/png;base64,back' },
  ],
  ['passport, scanned', traveller, { ...names, ...passport }],
  ['passport, entered by hand', enteredByHand(traveller), { ...names, ...passport, front }],
])('sends the data that the document requires: %s', (_, documentInfo, expected) => {
  const data = { ...toPersonalData(scannedData), ...photos };
  expect(validatePersonalData(data, documentInfo)).toEqual({});
  expect(toRegistrationForm(data, documentInfo)).toEqual(expected);
});

test('sends the same date of birth after a flight to the west', () => {
  setTimeZone('Europe/Bucharest');
  const data = toPersonalData(scannedData);
  setTimeZone('America/New_York');
  expect(toRegistrationForm(data, traveller)).toMatchObject(passport);
});

const emptyFieldErrors = (...fields: string[]) =>
  Object.fromEntries(fields.map((field) => [field, `${field}.field.empty`]));

test.each([
  ['a citizen', enteredByHand(citizen), ['cnp', 'address', 'county', 'city', 'fileName']],
  ['a foreigner', enteredByHand(foreigner), ['cnp', 'fileName', 'fileNameBack']],
  ['a passport', enteredByHand(traveller), ['idSeries', 'formattedDob', 'issuerCountry', 'fileName']],
])('reports the missing fields of %s', (_, documentInfo, fields) => {
  expect(validatePersonalData(toPersonalData(INITIAL_STATE.userData), documentInfo)).toEqual(
    emptyFieldErrors('lastname', 'firstname', ...fields),
  );
});

test('rejects a short personal code, and an unknown county unless it was scanned', () => {
  const data = { ...toPersonalData({ ...scannedData, cnp: '290041212345', county: 'Transilvania' }), ...photos };
  expect(validatePersonalData(data, citizen)).toEqual({ cnp: 'cnp.field.invalidLength' });
  expect(validatePersonalData(data, enteredByHand(citizen))).toEqual({
    cnp: 'cnp.field.invalidLength',
    ...emptyFieldErrors('county'),
  });
});

test.each([
  ['9876544', true],
  ['RO 9876544', true],
  ['9876545', false],
  ['1', false],
  ['12345678901', false],
  ['fără cifre', false],
])('validates the tax code "%s"', (code, isValid) => {
  expect(validateCui(code)).toBe(isValid);
});

test.each([
  [['CERTIFICAT', '9876544'], '9876544'],
  [['România, cod 9876544'], 'România, cod 9876544'],
  [['România\ncod 9876544', 'CUI 9876544', '9876545'], undefined],
  [['EUID: ROONRC.J40/7/2018', '9876544'], '9876544'],
  [['Str. Rozelor nr. 19, Codlea', 'Str. Rozelor, Codlea, nr. 19'], undefined],
])('looks for a tax code in %j', (texts, code) => {
  expect(findCui(texts)).toBe(code);
});
