import { waitFor } from '@testing-library/react-native';
import type { Action } from 'redux';
import { createPendingResponse, flushPromises, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { createAppUser, type LegacyRole } from '../Customer/appUser';
import { createStore } from '../Shell/createStore';
import { AppActions } from '../Store/app';
import { AuthActions } from '../Store/auth';
import { type QtvModalContent, QuorvelTvActions } from '../Store/quorvelTv';

const DEVICES = '/api-ott/qtv/devices/action';
const identity = { PrimaryResourceValue: '0700100104', qtvUserRole: 'Owner' };
const offer = { offerName: 'Sport', offerPrice: 5, operation: '1', applyCharge: true, promoId: 'P', msgId: null };
const successResponse = (transactionSuccess?: unknown) => ({ transactionSuccess });
const fault = (faultCode: string) => ({ transactionFault: { faultCode } });

function createSignedInStore(legacyRole: LegacyRole = {}) {
  const store = createStore();
  const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: false, legacyRole });
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: [], isAssociating: false }));
  return store;
}

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

const PREPAID = { operation: '1', applyCharge: true, promoId: 'P', msgId: null };
test.each([
  ['prepaid', '/offers/prepaid/available', PREPAID],
  ['Hybrid', '/offers/prepaid/available', PREPAID],
  ['postpaid', '/offers/postpaid/available/40700100104/S1/', { offerName: 'Sport', billCycleDate: '' }],
])('loads and buys options for a %s customer', async (qlCustomerType, url, body) => {
  const calls = mockApi({});
  const { dispatch } = createSignedInStore({ qlCustomerType, qlPhoneNumber: '40700100104', qlSid: 'S1' });
  dispatch(QuorvelTvActions.getAvailableOffersAttempt());
  dispatch(QuorvelTvActions.activateOfferAttempt(offer));
  await waitFor(() => expect(calls).toContainEqual({ call: `put ${url}`, body }));
  expect(calls).toContainEqual({ call: `get ${url}` });
});

const categories = (...eligibleServicesCategories: object[]) => successResponse({ eligibleServicesCategories });
const tvCategory = (...eligibleOffersList: object[]) => ({ category: 'Quorvel TV', eligibleOffersList });
test.each([
  ['those in the last TV category', categories(tvCategory(), tvCategory(offer), { category: 'Muzică' }), [offer]],
  ['none without a TV category', categories({ category: 'Muzică', eligibleOffersList: [{}] }), []],
  ['none without categories', successResponse({}), []],
  ['unknown after an error', fault('EC00099'), null],
])('stores the available options: %s', async (_, response, availableOffers) => {
  mockApi({ 'get /offers/prepaid/available': response });
  const store = createSignedInStore({ qlCustomerType: 'prepaid' });
  store.dispatch(QuorvelTvActions.getAvailableOffersAttempt());
  await waitFor(() => expect(store.getState().quorvelTv).toMatchObject({ loading: false, availableOffers }));
});

const LIST_FAILED = { qtvList: null, isModalVisible: false, hasListFailed: true };
const NO_TV = { qtvList: null, isModalVisible: true, modalContent: 'qtvListError' };
test.each([
  ['an empty list', primeSuccess({ ResponseSuccess: { resourceValue: [] } }), { qtvList: [] }],
  ['an error code', { errorCode: 'no_services' }, NO_TV],
  ['a response without a list', primeSuccess({}), NO_TV],
  ['an error code with status 404', httpError(404, { errorCode: 'no_services' }), NO_TV],
  ['a missing page', httpError(404, ''), LIST_FAILED],
  ['an expired session', httpError(401, { code: 'EC1' }), LIST_FAILED],
  ['too many requests', httpError(429, { code: 'EC1' }), LIST_FAILED],
  ['a firewall’s web page', '<html></html>', LIST_FAILED],
  ['a failed request', httpError(500, {}), LIST_FAILED],
])('stores the customer’s identities: %s', async (_, response, expected) => {
  mockApi({ 'get /api/v1/get-qtv-services': response });
  const store = createSignedInStore();
  store.dispatch(QuorvelTvActions.getQtvListAttempt());
  await waitFor(() => expect(store.getState().quorvelTv).toMatchObject({ loading: false, ...expected }));
});

test('removes the error about the list when it has loaded in the end', async () => {
  const responses: Record<string, unknown> = { 'get /api/v1/get-qtv-services': undefined };
  mockApi(responses);
  const { dispatch, getState } = createSignedInStore();
  dispatch(QuorvelTvActions.getQtvListAttempt());
  await waitFor(() => expect(getState().quorvelTv.hasListFailed).toBe(true));
  responses['get /api/v1/get-qtv-services'] = primeSuccess({ ResponseSuccess: { resourceValue: [] } });
  dispatch(AppActions.changeNetworkStatus(true));
  await waitFor(() => expect(getState().quorvelTv).toMatchObject({ qtvList: [], hasListFailed: false }));
});

test('shows an error in the sheet if renaming fails; otherwise closes it and shows the new name', async () => {
  const createDevices = (name: string) => ({ deviceFamilies: [{ devices: [{ udid: '1', name }] }], externalId: null });
  const table: Record<string, unknown> = {
    [`post ${DEVICES}/rename`]: fault('WC07299'),
    [`get ${DEVICES}/getbyoperator/`]: successResponse(createDevices('Birou')), // may return the old name for some time
  };
  const calls = mockApi(table);
  const { dispatch, getState } = createSignedInStore();
  const rename = (deviceName = 'Acasă') =>
    dispatch(QuorvelTvActions.renameDeviceAttempt({ deviceName, externalId: 'E', udid: '1' }));
  const openEditor = () => {
    dispatch(QuorvelTvActions.setModalContent('editDevice'));
    dispatch(QuorvelTvActions.toggleModalQtv(true));
  };
  dispatch(QuorvelTvActions.setSelectedIdentityQtv(identity));
  openEditor();
  rename();
  await waitFor(() => expect(getState().quorvelTv.modalContent).toBe('renameDeviceError'));
  expect(calls).toContainEqual({
    call: `post ${DEVICES}/rename`,
    body: { alias: 'Acasă', externalId: 'E', udid: '1' },
  });

  table[`post ${DEVICES}/rename`] = {};
  openEditor();
  rename();
  await waitFor(() => expect(getState().quorvelTv.devices).toEqual(createDevices('Acasă')));
  expect(getState().quorvelTv.isModalVisible).toBe(false);

  table[`post ${DEVICES}/rename`] = undefined;
  table[`get ${DEVICES}/getbyoperator/`] = successResponse(createDevices('Dormitor'));
  rename('Dormitor');
  await waitFor(() => expect(getState().quorvelTv.devices).toEqual(createDevices('Dormitor')));
});

test('stores an empty list if the response has no devices', async () => {
  mockApi({ [`get ${DEVICES}/getbyoperator/`]: successResponse({ externalId: 'E' }) });
  const { dispatch, getState } = createSignedInStore();
  dispatch(QuorvelTvActions.setSelectedIdentityQtv(identity));
  dispatch(QuorvelTvActions.getDevicesAttempt());
  await waitFor(() => expect(getState().quorvelTv.devices).toEqual({ deviceFamilies: [], externalId: 'E' }));
});

const DELETE = `delete ${DEVICES}/delete`;
const deviceList = (...udids: string[]) =>
  successResponse({ deviceFamilies: [{ devices: udids.map((udid) => ({ udid })) }] });
test.each([
  ['success, even if the list still contains it', successResponse(), deviceList('1', '2'), ['2'], ''],
  ['no response, but the list doesn’t contain it', undefined, deviceList('2'), ['2'], ''],
  ['no response, and the list still contains it', undefined, deviceList('1', '2'), ['1', '2'], 'deleteDeviceError'],
])('removes a device: %s', async (_, response, list, expected, modalContent) => {
  mockApi({ [DELETE]: response, [`get ${DEVICES}/getbyoperator/`]: list });
  const { dispatch, getState } = createSignedInStore();
  dispatch(QuorvelTvActions.setSelectedIdentityQtv(identity));
  dispatch(QuorvelTvActions.setModalContent('editDevice'));
  dispatch(QuorvelTvActions.deleteDeviceAttempt({ masterUserId: 'M', udid: '1' }));
  await waitFor(() => {
    const { devices, ...rest } = getState().quorvelTv;
    expect(rest).toMatchObject({ loadingModalDelete: false, modalContent });
    expect(devices?.deviceFamilies).toEqual([{ devices: expected.map((udid) => ({ udid })) }]);
  });
});

test('ignores responses after the user has left the screen', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    'get /api/v1/get-qtv-services': pending,
    [`get ${DEVICES}/getbyoperator/`]: pending,
    [`delete ${DEVICES}/delete`]: pending,
  });
  const { dispatch, getState } = createSignedInStore();
  dispatch(QuorvelTvActions.getQtvListAttempt());
  dispatch(QuorvelTvActions.getDevicesAttempt());
  dispatch(QuorvelTvActions.deleteDeviceAttempt({ masterUserId: 'M', udid: '1' }));
  await flushPromises();
  dispatch(QuorvelTvActions.setQtvInitialState());
  expect(getState().quorvelTv.loadingModalDelete).toBe(true);
  dispatch(QuorvelTvActions.setModalContent('selector'));
  dispatch(QuorvelTvActions.toggleModalQtv(true));
  expect(getState().quorvelTv.loadingModalDelete).toBe(false);
  respond(successResponse({}));
  await waitFor(() => expect(getState().paymentLog.log).toMatchObject([{ state: 'done' }]));
  expect(getState().quorvelTv).toMatchObject({ isModalVisible: true, modalContent: 'selector', devices: null });
});

/** Opens the sheet, and sends a change that gets its response later. */
async function startChange(content: QtvModalContent, change: Action, call: string) {
  const { pending, respond } = createPendingResponse();
  const responses = { [call]: pending, [`get ${DEVICES}/getbyoperator/`]: deviceList('1', '2') };
  mockApi({ ...responses, 'get /offers/prepaid/available': categories(tvCategory(offer)) });
  const { dispatch, getState } = createSignedInStore({ qlCustomerType: 'prepaid' });
  const openSheet = (newContent: QtvModalContent) => {
    dispatch(QuorvelTvActions.setModalContent(newContent));
    dispatch(QuorvelTvActions.toggleModalQtv(true));
  };
  dispatch(QuorvelTvActions.setSelectedIdentityQtv(identity));
  openSheet(content);
  dispatch(change);
  await flushPromises();
  return { dispatch, getState, openSheet, respond };
}

test.each<[string, QtvModalContent, Action, string, string]>([
  [
    'an option',
    'activateOffer',
    QuorvelTvActions.activateOfferAttempt(offer),
    'put /offers/prepaid/available',
    'Sport',
  ],
  [
    'a new name',
    'editDevice',
    QuorvelTvActions.renameDeviceAttempt({ deviceName: 'Acasă', externalId: 'E', udid: '1' }),
    `post ${DEVICES}/rename`,
    'Editare dispozitiv',
  ],
  ['a new PIN', 'resetPin', QuorvelTvActions.resetPinAttempt('D'), `post ${DEVICES}/resetpin`, 'Resetează pin'],
])('keeps the outcome of %s out of a sheet that was opened again', async (_, content, change, call, name) => {
  for (const [response, message] of [
    [successResponse({}), ''],
    [fault('EC1'), `${name}: Ne cerem scuze, operațiunea nu s-a putut realiza.`],
  ] as const) {
    const { dispatch, getState, openSheet, respond } = await startChange(content, change, call);
    dispatch(QuorvelTvActions.toggleModalQtv(false));
    expect(getState().quorvelTv).toMatchObject({ loading: false, loadingModal: false });
    openSheet(content);
    await respond(response);
    expect(getState().quorvelTv).toMatchObject({ isModalVisible: true, modalContent: content });
    dispatch(QuorvelTvActions.toggleModalQtv(false));
    await waitFor(() => expect(getState().alert.messageLabel).toBe(message));
  }
});
