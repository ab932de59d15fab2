import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
  WHILE_VERIFYING,
} from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { transport } from '../Services/http/createClient';
import { createStore } from '../Shell/createStore';
import { AlertActions } from '../Store/alert';
import { AuthActions } from '../Store/auth';
import { NavigationActions } from '../Store/navigation';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegActions } from '../Store/prepaidReg';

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
  mockNavigator((name) => routes.push(name));
});

const documentChoice = { documentType: 'CI', idType: 5, personType: 'CS', needsBack: true } as const;

/** Sends both sides of a document. */
async function scanDocument(responses: object) {
  const calls = mockApi({ [`get ${PATH}/countries`]: primeSuccess(countries), ...responses });
  const store = createStore();
  store.dispatch(PrepaidRegActions.getCountriesListAttempt());
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  store.dispatch(PrepaidRegActions.updateOcrChoice(documentChoice));
  store.dispatch(PrepaidRegActions.storeFrontIdImage('front'));
  store.dispatch(PrepaidRegActions.openCameraModal());
  store.dispatch(PrepaidRegActions.startOcrAttempt({ idScanBase64: 'front', idScanBackBase64: 'back' }));
  return { store, calls };
}

const document = { lastName: 'Kovács', cnp: '1', country: 'HUN' };
const recognisedData = { lastname: 'Kovács', cnp: '1', country: { code: 'HUN' } };

test.each([
  [
    'legible',
    { document, retriesLeft: 2 },
    'PersonalDataScreen',
    { ocrStatus: true, serverError: null, userData: recognisedData },
  ],
  [
    'legible at the last attempt, so that the user can edit the data',
    { document: { ...document, cnp: 1 }, retriesLeft: 0 },
    'PersonalDataScreen',
    { ocrStatus: false, userData: recognisedData },
  ],
  [
    'from a country that isn’t on the list',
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
])('handles a document that is %s', async (_, payload, route, expected) => {
  const { store, calls } = await scanDocument({ [RECOGNITION]: primeSuccess(payload) });
  await waitFor(() => expect(routes).toEqual([route]));
  expect(calls.at(-1)?.body).toEqual({
    ...{ documentType: 'CI', idType: 5, personType: 'CS' },
    ...{ idScanBase64: 'front', idScanBackBase64: 'back' },
  });
  // The next scan starts with the front, and without this preview.
  const nextScanState = { loading: false, isFrontIdImageStored: false, cameraScreenIsModalVisible: false };
  expect(store.getState().prepaidReg).toMatchObject({ ...nextScanState, ...expected });
});

test('neither stores nor reports personal data if the recognition fails', async () => {
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  const { store } = await scanDocument({ [RECOGNITION]: httpError(500, {}) });
  await waitFor(() => expect(routes).toEqual(['ErrorScreen']));
  const { serverError, retriesLeft } = store.getState().prepaidReg;
  expect([typeof serverError, retriesLeft]).toEqual(['string', undefined]);
  expect(consoleError).not.toHaveBeenCalled();
});

test('ignores a response after a log-out, and clears the form', async () => {
  const { pending, respond } = createPendingResponse();
  const { store } = await scanDocument({ [RECOGNITION]: pending });
  await flushPromises();
  store.dispatch(AuthActions.userLogoutSuccess());
  await respond(primeSuccess({ document, retriesLeft: 2 }));
  expect(routes).toEqual([]);
  expect(store.getState().prepaidReg).toMatchObject({
    loading: false,
    userData: { lastname: '', idScanBase64: '' },
    countriesListData: [],
  });
});

test('deletes the photos at once, but shows the outcome only after another payment’s page has closed', async () => {
  mockApi({ [`post ${PATH}/finish`]: primeSuccess({}) });
  const store = createStore();
  store.dispatch(PrepaidRegActions.storeFrontIdImage('front'));
  store.dispatch(NavigationActions.setCurrentRoute('RechargeCreditScreen'));
  store.dispatch(
    PrepaidRegActions.finishRegistrationAttempt({ firstName: 'Ana', lastName: 'Pop', additionalAddress: '' }),
  );
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(store.getState().prepaidReg.userData.idScanBase64).toBe('');
  expect(routes).toEqual([]);
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  expect(routes).toEqual(['DashboardScreen', 'FinishRegistrationScreen']);
});

test('reports a slow registration without closing the form on which the user corrects it', async () => {
  const { pending, respond } = createPendingResponse();
  let route = 'PersonalDataScreen';
  mockNavigator(
    (name) => routes.push(name),
    () => route,
  );
  mockApi({ [`post ${PATH}/finish`]: pending });
  const store = createStore();
  store.dispatch(
    PrepaidRegActions.finishRegistrationAttempt({ firstName: 'Ana', lastName: 'Pop', additionalAddress: '' }),
  );
  await flushPromises();
  route = 'PrepaidStartScreen';
  store.dispatch(NavigationActions.setCurrentRoute(route));
  store.dispatch(PrepaidRegActions.closeModal());
  expect(store.getState().prepaidReg).toMatchObject({ loading: false, isRegistering: true });
  respond(primeSuccess({}));
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/^Ana Pop: Te-ai înregistrat cu succes!/));
  expect(store.getState().prepaidReg.isRegistering).toBe(false);
  expect(routes).toEqual([]);
});

test.each([
  ['refused', { errorCode: 'refused', payload: {} }, 'Ne cerem scuze, operațiunea nu s-a putut realiza'],
  ['no response', undefined, expect.stringMatching('Nu știm dacă datele au fost înregistrate')],
])(
  'reports a failed registration to users who have left, once they have read the previous alert: %s',
  async (_, response, text) => {
    jest.useFakeTimers();
    mockApi({ [`post ${PATH}/finish`]: response });
    const store = createStore();
    store.dispatch(NavigationActions.setCurrentRoute('RoamingScreen'));
    store.dispatch(
      PrepaidRegActions.finishRegistrationAttempt({ firstName: 'Ana', lastName: 'Pop', additionalAddress: '' }),
    );
    await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false), WHILE_VERIFYING);
    expect(store.getState().alert.messageLabel).toBe('');
    store.dispatch(AlertActions.showAlertMessage({ type: 'success', messageLabel: 'A', allowedRoutes: [] }));
    store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
    expect(store.getState().alert.messageLabel).toBe('A');
    store.dispatch(AlertActions.clearAlertMessage());
    await jest.advanceTimersByTimeAsync(200);
    const { messageLabel, allowedRoutes } = store.getState().alert;
    expect([messageLabel.replace(/^Ana Pop: /, ''), allowedRoutes]).toEqual([text, ['DashboardScreen']]);
  },
);

test('doesn’t show on the dashboard that the types of ID couldn’t be loaded', () => {
  const store = createStore();
  store.dispatch(PrepaidRegActions.setIdTypesTorpError('timeout'));
  expect(store.getState().alert.messageLabel).not.toBe('');
  expect(store.getState().alert.allowedRoutes).not.toContain('DashboardScreen');
});

const company = { companyName: 'Pop', companyAddress: 'Cluj', regCode: '9876544', fileBase64: 'picture' };
const representative = { documentType: 'CI', idType: 5, personType: 'PJ' } as const;

test.each([
  [
    'and then asks for the front of the representative’s card',
    primeSuccess(null),
    ['CameraScreen'],
    { ...representative, needsBack: false },
  ],
  [
    'and stays on the screen after an error',
    httpError(500, {}),
    [],
    { loading: false, serverError: expect.any(String) },
  ],
])('registers a company, %s', async (_, response, expected, state) => {
  const calls = mockApi({ [`post ${PATH}/company`]: response });
  const store = createStore();
  store.dispatch(PrepaidRegActions.updateOcrChoice(documentChoice)); // from a previous registration
  store.dispatch(PrepaidRegActions.registerCuiAttempt({ ...company, ...representative }));
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(calls.map(({ body }) => body)).toEqual([company]);
  expect(routes).toEqual(expected);
  expect(store.getState().prepaidReg).toMatchObject(state);
});

test('registers a corrected company after the first one, and only then continues', async () => {
  const responses = [createPendingResponse(), createPendingResponse()];
  const calls = mockApi({ [`post ${PATH}/company`]: () => responses[calls.length - 1].pending() });
  const store = createStore();
  const corrected = { ...company, companyName: 'Pop SRL' };
  store.dispatch(PrepaidRegActions.registerCuiAttempt({ ...company, ...representative }));
  await waitFor(() => expect(calls).toHaveLength(1));
  store.dispatch(PrepaidRegActions.updateCompanyData(corrected));
  expect(store.getState().prepaidReg.loading).toBe(false);
  store.dispatch(PrepaidRegActions.registerCuiAttempt({ ...corrected, ...representative }));
  responses[0].respond(primeSuccess(null));
  await waitFor(() => expect(calls).toHaveLength(2));
  expect([calls[1].body, routes]).toEqual([corrected, []]);
  responses[1].respond(primeSuccess(null));
  await waitFor(() => expect(routes).toEqual(['CameraScreen']));
});

test('keeps a person type that the user selects while a company is being registered', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ [`post ${PATH}/company`]: pending });
  const store = createStore();
  store.dispatch(PrepaidRegActions.registerCuiAttempt({ ...company, ...representative }));
  await flushPromises();
  store.dispatch(PrepaidRegActions.updateOcrChoice({ ...representative, personType: 'PF' }));
  respond(primeSuccess(null));
  await waitFor(() => expect(store.getState().prepaidReg.loading).toBe(false));
  expect(store.getState().prepaidReg.personType).toBe('PF');
  expect(routes).toEqual([]);
});

test('lets the user choose a document, or shows an alert if the types can’t be loaded', async () => {
  mockApi({ [`get ${PATH}/id-types`]: primeSuccess(types) });
  const store = createStore();
  store.dispatch(PrepaidRegActions.getIdTypesTorp());
  await waitFor(() => expect(store.getState().prepaidReg.isModalVisible).toBe(true));
  expect(store.getState().prepaidReg.torpData).toEqual({ idTypes: types.slice(1), roId: 5, roResPermId: null });

  store.dispatch(PrepaidRegActions.closeModal());
  mockApi({});
  store.dispatch(PrepaidRegActions.getIdTypesTorp());
  await waitFor(() => expect(store.getState().alert.type).toBe('danger'));
  expect(store.getState().prepaidReg).toMatchObject({ isModalVisible: false, loading: false });
});

test.each([
  ['success', primeSuccess({}), null],
  ['an error', { errorCode: 'cannot_send_sms' }, 'cannot_send_sms'],
  ['an error without a code', httpError(500, {}), 'general_error'],
])('sends a code to another number: %s', async (_, response, serverError) => {
  mockApi({ 'post /oidc/api/user/sendValidationSms': response });
  const send = jest.spyOn(transport, 'send');
  const store = createStore();
  store.dispatch(PrepaidRegActions.prUpdateMsisdn(false, '0700100111'));
  store.dispatch(PRConfirmPhoneNumberActions.prResendOtc());
  await waitFor(() => expect(store.getState().prConfirmPhoneNumber).toMatchObject({ isLoading: false, serverError }));
  const { headers, data } = send.mock.calls[0][0];
  expect([headers?.['Content-Type'], data]).toEqual(['application/json', '"0700100111"']);
});

test.each([
  ['valid', primeSuccess({ access_token: 'a' }), ['DashboardScreen', 'ConfirmNewPhoneNumberScreen'], null],
  ['invalid', { errorCode: 'invalid_code_or_msisdn_supplied' }, [], 'invalid_code_or_msisdn_supplied'],
  ['no session in the response', primeSuccess({}), [], 'general_error'],
])('checks the code: %s', async (_, response, expected, serverError) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ 'post /oidc/api/registerAndLoginByMsisdn': response });
  const store = createStore();
  store.dispatch(PrepaidRegActions.prSaveMsisdn('0700100111'));
  store.dispatch(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt('1234'));
  await waitFor(() => {
    const { isConfirmed, serverError: error } = store.getState().prConfirmPhoneNumber;
    expect([isConfirmed, error]).toEqual([expected.length > 0, serverError]);
  });
  expect(routes).toEqual(expected);
  expect(calls[0].body).toEqual({ username: '0700100111', code: '1234' });
});

test('reports a number whose code is checked while the user registers another one', async () => {
  const { pending, respond } = createPendingResponse();
  let route = 'ValidateNewPhoneNumberScreen';
  mockNavigator(
    (name) => routes.push(name),
    () => route,
  );
  const responses: Record<string, unknown> = { 'post /oidc/api/registerAndLoginByMsisdn': pending };
  const calls = mockApi(responses);
  const store = createStore();
  const confirm = (number: string) => {
    store.dispatch(PrepaidRegActions.prSaveMsisdn(number));
    store.dispatch(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt('1234'));
  };
  confirm('0700100111');
  await waitFor(() => expect(calls).toHaveLength(1));
  route = 'the same screen for another number';
  responses['post /oidc/api/registerAndLoginByMsisdn'] = NO_RESPONSE;
  confirm('0700100103');
  await waitFor(() => expect(calls).toHaveLength(2));
  respond({ errorCode: 'invalid_code_or_msisdn_supplied' });
  await waitFor(() => expect(store.getState().alert.messageLabel).toBe('0700100111: Codul de validare este greșit.'));
  expect(routes).toEqual([]);
  expect(store.getState().prConfirmPhoneNumber).toMatchObject({ isLoading: true, serverError: null });
});
