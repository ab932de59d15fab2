import { waitFor } from '@testing-library/react-native';
import { answers, given, refused } from '../../tools/answers';
import { standInNavigator } from '../../tools/standInNavigator';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { NavigationActions } from '../Store/navigation';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegActions as on } from '../Store/prepaidReg';

const PATH = '/api/prepaid-registration';
const RECOGNITION = `post ${PATH}/recognition`;

const types = [
  { id: 0, country: 'ROU', name: 'Identity Card', type: 'IdCard' },
  { id: 5, country: 'ROU', name: 'Identity Card', type: 'IdCard' },
  { id: 6, country: 'HUN', name: 'Passport', type: 'Passport' },
];
const countries = ['ROU', 'HUN'].map((code) => ({ code, name: code }));

const routes: string[] = [];
beforeEach(() => {
  routes.length = 0;
  standInNavigator((name) => routes.push(name));
});

const choice = { documentType: 'CI', idType: 5, personType: 'CS', needsBack: true } as const;

/** The front of a document with two sides is approved. */
async function photograph(answered: object) {
  const calls = answers({ [`get ${PATH}/countries`]: given(countries), ...answered });
  const store = createStore();
  store.dispatch(on.getCountriesListAttempt());
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  store.dispatch(on.updateOcrChoice(choice));
  store.dispatch(on.storeFrontIdImage('front'));
  store.dispatch(on.openCameraModal());
  store.dispatch(on.startOcrAttempt({ idScanBase64: 'front', idScanBackBase64: 'back' }));
  return { store, calls };
}

const document = { lastName: 'Kovács', cnp: '1', country: 'HUN' };
const read = { lastname: 'Kovács', cnp: '1', country: { code: 'HUN' } };

test.each([
  ['read', { document, retriesLeft: 2 }, 'PersonalDataScreen', { ocrStatus: true, serverError: null, userData: read }],
  [
    'read at the last attempt: it can be corrected',
    { document, retriesLeft: 0 },
    'PersonalDataScreen',
    { ocrStatus: false, userData: read },
  ],
  [
    'of a country that is not on the list',
    { document: { country: 'ROU' }, retriesLeft: 1 },
    'PersonalDataScreen',
    { userData: { country: '' } },
  ],
  [
    'illegible',
    { failure: { reason: 'Document.Illegible' }, retriesLeft: 1 },
    'ErrorScreen',
    { serverError: 'Document.Illegible', retriesLeft: 1, ocrStatus: false },
  ],
])('a document is %s', async (_, payload, route, expected) => {
  const { store, calls } = await photograph({ [RECOGNITION]: given(payload) });
  await waitFor(() => expect(routes).toEqual([route]));
  expect(calls.at(-1)?.body).toEqual({
    ...{ documentType: 'CI', idType: 5, personType: 'CS' },
    ...{ idScanBase64: 'front', idScanBackBase64: 'back' },
  });
  // The next one starts with the front, and without the preview of this one.
  const next = { loading: false, isFrontIdImageStored: false, cameraScreenIsModalVisible: false };
  expect(store.getState().prepaidReg).toMatchObject({ ...next, ...expected });
});

test('of a recognition that came to nothing no picture and no personal code is kept or told', async () => {
  const report = jest.spyOn(console, 'error').mockImplementation();
  const { store } = await photograph({ [RECOGNITION]: refused(500, {}) });
  await waitFor(() => expect(routes).toEqual(['ErrorScreen']));
  const { serverError, retriesLeft } = store.getState().prepaidReg;
  expect([typeof serverError, retriesLeft]).toEqual(['string', undefined]);
  expect(report).not.toHaveBeenCalled();
});

test('what is answered after a log-out opens no screen, and the next customer starts empty', async () => {
  let answer = (_: unknown) => {};
  const { store } = await photograph({ [RECOGNITION]: new Promise((resolve) => (answer = resolve)) });
  store.dispatch(AuthActions.userLogoutSuccess());
  answer(given({ document, retriesLeft: 2 }));
  await new Promise(process.nextTick);
  expect(routes).toEqual([]);
  expect(store.getState().prepaidReg).toMatchObject({
    loading: false,
    userData: { lastname: '', idScanBase64: '' },
    countriesListData: [],
  });
});

test('who has gone on to pay something hears of the registration later; its pictures are gone at once', async () => {
  answers({ [`post ${PATH}/finish`]: given({}) });
  const store = createStore();
  store.dispatch(on.storeFrontIdImage('front'));
  store.dispatch(NavigationActions.setCurrentRoute('RechargeCreditScreen'));
  store.dispatch(on.finishRegistrationAttempt({ firstName: 'Ana', lastName: 'Pop', additionalAddress: '' }));
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(store.getState().prepaidReg.userData.idScanBase64).toBe('');
  expect(routes).toEqual([]);
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  expect(routes).toEqual(['DashboardScreen', 'FinishRegistrationScreen']);
});

const company = { companyName: 'Pop', companyAddress: 'Cluj', regCode: '9876544', fileBase64: 'picture' };
const representative = { documentType: 'CI', idType: 5, personType: 'PJ' } as const;

test.each([
  [
    'is followed by one side of its representative’s card',
    given(null),
    ['CameraScreen'],
    { ...representative, needsBack: false },
  ],
  ['that fails stays where it is', refused(500, {}), [], { loading: false, serverError: expect.any(String) }],
])('a company %s', async (_, answer, expected, state) => {
  const calls = answers({ [`post ${PATH}/company`]: answer });
  const store = createStore();
  store.dispatch(on.updateOcrChoice(choice)); // of somebody else before
  store.dispatch(on.registerCuiAttempt({ ...company, ...representative }));
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(calls.map(({ body }) => body)).toEqual([company]);
  expect(routes).toEqual(expected);
  expect(store.getState().prepaidReg).toMatchObject(state);
});

test('whoever goes on as a person while a company is being registered stays one', async () => {
  let answer = (_: unknown) => {};
  answers({ [`post ${PATH}/company`]: new Promise((resolve) => (answer = resolve)) });
  const store = createStore();
  store.dispatch(on.registerCuiAttempt({ ...company, ...representative }));
  store.dispatch(on.updateOcrChoice({ ...representative, personType: 'PF' }));
  answer(given(null));
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(store.getState().prepaidReg.personType).toBe('PF');
  expect(routes).toEqual([]);
});

test('the kinds of documents open the choice; without them the customer is told', async () => {
  answers({ [`get ${PATH}/id-types`]: given(types) });
  const store = createStore();
  store.dispatch(on.getIdTypesTorp());
  await waitFor(() => expect(store.getState().prepaidReg.isModalVisible).toBe(true));
  expect(store.getState().prepaidReg.torpData).toEqual({ idTypes: types.slice(1), roId: 5, roResPermId: null });

  store.dispatch(on.closeModal());
  answers({});
  store.dispatch(on.getIdTypesTorp());
  await waitFor(() => expect(store.getState().alert.type).toBe('danger'));
  expect(store.getState().prepaidReg).toMatchObject({ isModalVisible: false, loading: false });
});

test.each([
  ['sent', given({}), null],
  ['not sent', { errorCode: 'cannot_send_sms' }, 'cannot_send_sms'],
  ['refused without a word', refused(500, {}), 'general_error'],
])('a code for another number is %s', async (_, answer, serverError) => {
  const calls = answers({ 'post /oidc/api/user/sendValidationSms': answer });
  const store = createStore();
  store.dispatch(on.prUpdateMsisdn(false, '0700100111'));
  store.dispatch(PRConfirmPhoneNumberActions.prResendOtc());
  await waitFor(() => expect(store.getState().prConfirmPhoneNumber).toMatchObject({ isLoading: false, serverError }));
  expect(calls.map(({ body }) => body)).toEqual(['0700100111']); // no quotes
});

test.each([
  ['right', given({ access_token: 'a' }), ['DashboardScreen', 'ConfirmNewPhoneNumberScreen'], null],
  ['wrong', { errorCode: 'invalid_code_or_msisdn_supplied' }, [], 'invalid_code_or_msisdn_supplied'],
  ['good for no sign-in', given({}), [], 'general_error'],
])('the code is %s', async (_, answer, expected, serverError) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = answers({ 'post /oidc/api/registerAndLoginByMsisdn': answer });
  const store = createStore();
  store.dispatch(on.prSaveMsisdn('0700100111'));
  store.dispatch(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt('1234'));
  await waitFor(() => {
    const { isConfirmed, serverError: error } = store.getState().prConfirmPhoneNumber;
    expect([isConfirmed, error]).toEqual([expected.length > 0, serverError]);
  });
  expect(routes).toEqual(expected);
  expect(calls[0].body).toEqual({ username: '0700100111', code: '1234' });
});
