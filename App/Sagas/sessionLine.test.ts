import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { createPendingResponse, flushPromises, httpError, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import {
  createAccount,
  createLine,
  createSelection,
  firstLine,
  LINES,
  SELECT,
  type StartOptions,
  secondLine,
  selectionResponse,
  selectLine,
  startWithLines,
  thirdLine,
} from '../../test/startWithLines';
import type { AppUser } from '../Customer/appUser';
import type { ContactRole } from '../Customer/contactRoles';
import { createOwnLineSelection, getSubscriberNumber } from '../Customer/subscriberService';
import { hostBridge } from '../Platform/hostBridge';
import { loadDashboard } from '../Screens/Dashboard/loadDashboard';
import { dashboardApi } from '../Services/dashboard';
import { request } from '../Services/http/request';
import { SessionManager } from '../Services/http/sessionManager';
import { AppActions } from '../Store/app';
import { AuthActions } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { IdentityActions } from '../Store/identity';
import { anything } from '../Store/tools/schema';
import { TopUpActions } from '../Store/topUp';

const account: ContactRole = { entityId: 'A', entityClass: 'Account', account: { name: 'Firma' } };
const ownLines = {
  contactRoles: [firstLine, secondLine, thirdLine],
  selected: secondLine,
  selectedEntity: [createOwnLineSelection(secondLine, 'ana')],
};
const accountLines = {
  contactRoles: [createAccount('B'), createAccount('C')],
  selected: secondLine,
  selectedEntity: [createSelection(createAccount('B'), secondLine)],
};

let started: ReturnType<typeof startWithLines> | undefined;
const start = (options: StartOptions) => {
  started = startWithLines(options);
  return started;
};
const getState = () => (started as ReturnType<typeof startWithLines>).store.getState();

async function startWithSelectedLine(options: StartOptions = ownLines) {
  const app = start(options);
  await waitFor(() => expect(getState().auth.isIdentitySelected).toBe(true));
  return app;
}

beforeEach(() => jest.spyOn(console, 'error').mockImplementation());
afterEach(() => {
  started?.store.dispatch(AuthActions.userLogoutSuccess()); // ends retries
});

const useFakeTimers = () => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });

/** The service acts for the line that was selected last, and its bill names that line. */
function createService(initialLine = secondLine) {
  const service = { line: initialLine.entityId, tokenCount: 0 };
  const select = ({ entityId }: ContactRole) => {
    service.line = entityId;
    const id = ++service.tokenCount;
    return selectionResponse(entityId.replace('S-', ''), `a-${id}`, `r-${id}`);
  };
  const responses = {
    [SELECT]: select as (line: ContactRole) => unknown,
    'get userinfo/': () => ({ webUser: { username: 'ana', selected_entity_id: service.line } }),
    'get contact-roles': [firstLine, secondLine, thirdLine],
    'get bill': () => ({ line: service.line }),
    'post refresh/sca': () => ({ accessToken: 'renewed', refreshToken: `r-${++service.tokenCount}` }),
    'post logout/sca': {},
  };
  return { service, select, responses };
}

/** Returns the line of the bill, or "not sent". */
const getBill = () =>
  request('MW', { url: 'bill' }, anything).then(
    (bill) => (bill as { line: string }).line,
    ({ isSent }) => (isSent ? 'failed' : 'not sent'),
  );

const addListener = jest.spyOn(AppState, 'addEventListener');
function returnToForeground() {
  for (const state of ['inactive', 'background', 'active'] as const)
    for (const [, listener] of addListener.mock.calls) listener(state);
}

describe('at startup', () => {
  const [SELECTOR, NO_SELECTOR] = [true, false];
  test.each<[string, StartOptions, boolean, object[]]>([
    [
      'selects the only line',
      { contactRoles: [firstLine] },
      NO_SELECTOR,
      [{ entityId: firstLine.entityId, refreshToken: 'r' }],
    ],
    ['asks which of several lines to select', { contactRoles: [firstLine, secondLine] }, SELECTOR, []],
    ['selects the previous line', accountLines, NO_SELECTOR, [createAccount('B'), secondLine]],
    [
      'finds the previous line by its number in another format',
      {
        ...accountLines,
        selectedEntity: [
          createSelection(createAccount('B'), { ...createLine('700100114'), entityId: secondLine.entityId }),
        ],
      },
      NO_SELECTOR,
      [createAccount('B'), secondLine],
    ],
    [
      'finds the previous line by an id that was stored as a number',
      {
        contactRoles: [firstLine, { ...secondLine, entityId: '7' }],
        selected: { ...secondLine, entityId: '7' },
        selectedEntity: [{ ...createOwnLineSelection(secondLine, 'ana'), selectedEntityId: 7 as never }],
      },
      NO_SELECTOR,
      [{ subscriber: secondLine.subscriber }],
    ],
    [
      'requests the lines of a company’s billing account, not of its top entity',
      {
        contactRoles: [account, createAccount('B', { parentEntityId: 'A' })],
        selected: firstLine,
        selectedEntity: [createSelection({ ...account, ban: createAccount('B').ban }, firstLine)],
      },
      NO_SELECTOR,
      [createAccount('B', { parentEntityId: 'A' }), firstLine],
    ],
    [
      'asks for another line if the operator has removed the previous one',
      { ...accountLines, responses: { [LINES]: [firstLine] } },
      SELECTOR,
      [createAccount('B')],
    ],
    [
      'ignores the line of another user',
      { ...accountLines, selectedEntity: [createSelection(createAccount('B'), secondLine, 'dan')] },
      SELECTOR,
      [],
    ],
    [
      'selects the current number if the previous one was replaced',
      { ...ownLines, contactRoles: [firstLine], selected: firstLine },
      NO_SELECTOR,
      [{ entityId: firstLine.entityId }],
    ],
    ['selects nothing for a non-customer', {}, NO_SELECTOR, []],
  ])('%s', async (_, options, isSelectorShown, expectedBodies) => {
    const { getBodies } = start(options);
    await waitFor(() => expect(getBodies()).toMatchObject(expectedBodies));
    const isIdentitySelected = expectedBodies.length > 0 && !isSelectorShown;
    await waitFor(() =>
      expect(getState()).toMatchObject({
        auth: { isIdentitySelected, loading: false },
        identity: { isSelectorShown },
      }),
    );
    // Otherwise, closing the selector would restore a line that doesn't exist, and open it again.
    const ownSelections = getState().auth.selectedEntity.filter(({ username }) => username === 'ana');
    expect(ownSelections).toHaveLength(isIdentitySelected ? 1 : 0);
  });

  test('selects the app’s line, and shows the selector once, after a switch on the web', async () => {
    const { store, getBodies } = start({ ...ownLines, selected: firstLine });
    const expected = { auth: { isIdentitySelected: true }, identity: { isSelectorShown: true } };
    await waitFor(() => expect(getState()).toMatchObject(expected));
    expect(getBodies()).toMatchObject([{ entityId: secondLine.entityId }]);
    store.dispatch(IdentityActions.leaveSelector());
    await flushPromises();
    expect(getState().identity.isSelectorShown).toBe(false);
  });

  test('selects the line before other requests are sent if it is unknown which one the service acts for', async () => {
    const { store, respond } = start({
      ...accountLines,
      isDashboardLoaded: false,
      isLineUnknown: true,
      responses: { [LINES]: undefined },
    });
    await waitFor(() => expect(getState().auth.lineStatus).toBe('unknown'));
    const calls = respond({ [SELECT]: selectionResponse('1'), 'get bill': {} });
    store.dispatch(AppActions.changeNetworkStatus(true));
    await request('MW', { url: 'bill' }, anything);
    expect(calls.slice(0, 3).map(({ call }) => call)).toEqual(['get userinfo/', LINES, SELECT]);
  });

  test('selects an only line after a failed sign-in, without holding other requests', async () => {
    const { getBodies } = start({
      ...ownLines,
      contactRoles: [secondLine],
      isLineUnknown: true,
      responses: { 'get contact-roles': [secondLine], [SELECT]: httpError(503, {}), 'get bill': { line: 'sent' } },
    });
    expect(await getBill()).toBe('sent');
    await waitFor(() => expect(getBodies()).toMatchObject([{ entityId: secondLine.entityId }]));
  });

  test('selects a company’s line even if the list of lines was too long to be stored, and can’t be loaded', async () => {
    const { store, respond, getBodies } = start({
      ...accountLines,
      contactRoles: [],
      storedRoles: [createAccount('B', { parentEntityId: 'A' })],
      selectedEntity: [createSelection({ ...account, ban: createAccount('B').ban }, secondLine)],
      isLineUnknown: true,
      responses: { 'get contact-roles': httpError(503, {}), 'get bill': { line: 'sent' } },
    });
    await getBill(); // starts the worker
    expect(await getBill()).toBe('sent');
    expect(getBodies()).toMatchObject([createAccount('B', { parentEntityId: 'A' }), secondLine]);

    const calls = respond({ 'get contact-roles': [createAccount('B'), createAccount('C')] });
    store.dispatch(AuthActions.associateServicesRequest({ user: getState().auth.user as AppUser }));
    await waitFor(() => expect(getState().identity.isSelectorShown).toBe(true)); // it's unknown which line is new
    expect(getState().identity.identityHierarchy).toHaveLength(2);
    expect(calls.map(({ call }) => call)).not.toContain(SELECT);
  });

  test('waits for the dashboard, because a selection invalidates the tokens of running requests', async () => {
    const { store, getBodies } = start({ contactRoles: [firstLine], isDashboardLoaded: false });
    await flushPromises();
    expect(getBodies()).toEqual([]);
    store.dispatch(DashboardActions.loadDashboardFailure());
    await waitFor(() => expect(getBodies()).toHaveLength(1));
  });

  test.each([
    ['credit', 'get subscriber/prepaid/balance/credit/', 'false'],
    ['Flex plan', 'get open/api/schedule', 'true'],
  ])('waits for the %s even if the other tiles were prefetched', async (_, slowCall, isPrimeSubscriber) => {
    const { pending, respond } = createPendingResponse();
    const response = { transactionStatus: 0, transactionSuccess: { balance: 7 } };
    const { getBodies } = start({
      contactRoles: [firstLine],
      legacyRole: { qlCustomerType: 'prepaid', isPrimeSubscriber },
      isDashboardLoaded: false,
      responses: {
        'get subscriber/cost-control/': response,
        'get subscriber/prepaid/balance/credit/': response,
        'get open/api/schedule': primeSuccess({ id: 'F-1' }),
        [slowCall]: pending,
      },
    });
    const user = getState().auth.user as AppUser;
    for (const { prefetch } of [dashboardApi.getCostControl, dashboardApi.getPayment])
      prefetch({ user, userData: user.legacyRole ?? {} });
    await flushPromises();
    loadDashboard();
    await flushPromises();
    expect(getState().dashboard.loading).toBe(false);
    expect(getBodies()).toEqual([]);
    await respond(response);
    await waitFor(() => expect(getBodies()).toHaveLength(1));
  });

  test.each([
    ['list of lines', { [LINES]: httpError(404, {}) }],
    ['selection', { [SELECT]: httpError(404, {}) }],
    [
      'selection, even with new tokens',
      { [SELECT]: httpError(401, {}), 'post refresh/sca': { accessToken: 'new', refreshToken: 'new' } },
    ],
  ])('forgets the previous line if the service refuses the %s', async (_, responses) => {
    start({ ...accountLines, responses });
    await waitFor(() => expect(getState().auth).toMatchObject({ error: true, selectedEntity: [] }));
  });

  test.each<[string, boolean, object]>([
    ['there is no connection', false, {}],
    ['there is no response', true, { [LINES]: undefined }],
    ['the service is down', true, { [SELECT]: httpError(503, {}) }],
    ['the service reports an internal error', true, { [SELECT]: httpError(500, {}) }],
    [
      'the session has expired and can’t be renewed',
      true,
      { [LINES]: httpError(401, {}), 'post refresh/sca': httpError(500, {}) },
    ],
    ['the service is overloaded', true, { [SELECT]: httpError(429, {}) }],
    ['a firewall responds with a web page', true, { [SELECT]: '<html></html>' }],
  ])('keeps the previous line while %s, and selects it later', async (_, isConnected, responses) => {
    const { store, getBodies, respond } = start({ ...accountLines, isConnected, responses });
    await waitFor(() => expect(getBodies().length > 0).toBe(isConnected));
    await flushPromises();
    expect(getState().auth).toMatchObject({ error: false, selectedEntity: [{ username: 'ana' }] });
    respond({});
    await waitFor(() => {
      store.dispatch(AppActions.changeNetworkStatus(true)); // repeated, because the last request may still be failing
      expect(getState().auth.isIdentitySelected).toBe(true);
    });
  });
});

describe('while the line is unknown', () => {
  test.each<[string, StartOptions]>([
    ['several lines', ownLines],
    ['a billing account', { ...accountLines, contactRoles: [createAccount('B')] }],
    ['one line, because they may have linked another one', { contactRoles: [firstLine] }],
  ])('holds requests of users with %s', async (_, options) => {
    const { store, respond } = await startWithSelectedLine(options);
    store.dispatch(AuthActions.doubtLine());
    respond({ [SELECT]: httpError(503, {}), [LINES]: httpError(503, {}), 'get bill': { line: 'sent' } });
    expect(await getBill()).toBe('not sent');
    respond({ 'get bill': { line: 'sent' } });
    expect(await getBill()).toBe('sent'); // the next request selects the line first
  });

  test.each([
    ['without a password', { isSeamless: true }],
    ['who aren’t customers', { legacyRole: {} }],
    ['with only a landline', { contactRoles: [], legacyRole: {} }],
  ])('sends requests of users %s', async (_, userData) => {
    const { store, respond } = start({});
    signIn(userData);
    respond({ 'get bill': { line: 'sent' }, 'get contact-roles': [] });
    returnToForeground();
    expect(await getBill()).toBe('sent');
    store.dispatch(AuthActions.doubtLine());
    expect(await getBill()).toBe('sent');
    expect(getState().identity.isSelectorShown).toBe(false);
  });

  test.each<[string, object, object]>([
    ['doesn’t respond', { [SELECT]: NO_RESPONSE }, {}],
    [
      'refuses the selection',
      { [SELECT]: httpError(500, {}) },
      { [SELECT]: httpError(500, {}), 'get userinfo/': { webUser: { selected_entity_id: secondLine.entityId } } },
    ],
  ])('holds a request for at most 20 s if the service %s, and sends the next one', async (_, before, after) => {
    const { store, respond } = await startWithSelectedLine();
    useFakeTimers();
    store.dispatch(AuthActions.doubtLine());
    respond(before);
    const bill = getBill();
    await jest.advanceTimersByTimeAsync(20_000);
    expect(await bill).toBe('not sent');
    respond({ ...after, 'get bill': { line: 'sent' } });
    const nextBill = getBill();
    await jest.advanceTimersByTimeAsync(1000);
    expect(await nextBill).toBe('sent');
  });
});

test('resolves the line again after 20 s if its list doesn’t arrive', async () => {
  const { store, respond } = await startWithSelectedLine(accountLines);
  const { responses } = createService(firstLine);
  store.dispatch(AuthActions.saveSubscribers([]));
  useFakeTimers();
  store.dispatch(AuthActions.doubtLine());
  respond({ ...responses, [LINES]: NO_RESPONSE });
  const bill = getBill();
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await bill).toBe('not sent');
  respond(responses);
  const nextBill = getBill();
  await jest.advanceTimersByTimeAsync(1000);
  expect(await nextBill).toBe(secondLine.entityId);
});

test('asks for the line before it selects one, even if a renewal of the session takes long', async () => {
  const { store, respond } = await startWithSelectedLine();
  const { responses } = createService();
  useFakeTimers();
  const renewal = createPendingResponse();
  const calls = respond({ ...responses, 'post refresh/sca': renewal.pending });
  SessionManager.renewTokens();
  store.dispatch(AuthActions.doubtLine());
  const bill = getBill();
  await jest.advanceTimersByTimeAsync(10_000);
  await renewal.respond({ accessToken: 'new', refreshToken: 'new' });
  await jest.advanceTimersByTimeAsync(100);
  expect(await bill).toBe(secondLine.entityId);
  expect(calls.map(({ call }) => call)).not.toContain(SELECT);
});

test('selects the line only twice if the service never responds in time', async () => {
  useFakeTimers();
  const { responses } = createService();
  const failSlowly = () => new Promise((resolve) => setTimeout(resolve, 25_000, httpError(504, {})));
  const { getBodies } = start({ ...ownLines, responses: { ...responses, [SELECT]: failSlowly } });
  await jest.advanceTimersByTimeAsync(5 * 60_000);
  expect(getBodies()).toHaveLength(2);
  expect(await getBill()).toBe(secondLine.entityId);
});

test.each([
  ['a start', false],
  ['a failed sign-in', true],
])('selects the line only once after %s if that takes 25 s, and sends other requests', async (_, isLineUnknown) => {
  useFakeTimers();
  const { select, responses } = createService();
  const selectSlowly = async (line: ContactRole) => {
    await new Promise((resolve) => setTimeout(resolve, 25_000));
    return select(line);
  };
  const { getBodies } = start({ ...ownLines, isLineUnknown, responses: { ...responses, [SELECT]: selectSlowly } });
  for (let minutes = 0; minutes < 5; minutes += 0.5) {
    const bill = getBill();
    await jest.advanceTimersByTimeAsync(30_000);
    expect(await bill).toBe(secondLine.entityId);
  }
  expect(getBodies()).toHaveLength(1);
  const tokens = { accessToken: 'a-1', refreshToken: 'r-1' };
  expect(getState().auth.user).toMatchObject(tokens);
  expect(hostBridge.setUserToken).toHaveBeenLastCalledWith(JSON.stringify(tokens));
});

test('sends fewer requests the longer an outage lasts', async () => {
  const { store, respond } = await startWithSelectedLine();
  useFakeTimers();
  const calls = respond({ [SELECT]: httpError(503, {}), 'get userinfo/': httpError(503, {}) });
  store.dispatch(AuthActions.doubtLine());
  store.dispatch(AuthActions.resolveLine());
  await jest.advanceTimersByTimeAsync(60_000);
  const firstCount = calls.length;
  await jest.advanceTimersByTimeAsync(10 * 60_000);
  expect(firstCount).toBeGreaterThan(4);
  expect(calls.length - firstCount).toBeLessThanOrEqual(12);
});

describe('after a return to the app', () => {
  /** Returns to the app while the service acts for `line`. */
  async function returnToApp(line: ContactRole, changes = {}, options: StartOptions = ownLines) {
    const { store, respond } = await startWithSelectedLine(options);
    const { service, responses } = createService(line);
    const calls = respond({ ...responses, ...changes });
    returnToForeground();
    const getSelections = () => calls.filter(({ call }) => call === SELECT).map(({ body }) => body);
    return { store, service, respond, responses, getSelections };
  }

  test.each<[string, ContactRole, object, number, boolean]>([
    ['sends requests if the service still acts for the app’s line', secondLine, {}, 0, false],
    ['selects the app’s line, and shows the selector, after a switch on the web', firstLine, {}, 1, true],
    ['selects the app’s line if the service doesn’t respond', firstLine, { 'get userinfo/': undefined }, 1, false],
    ['selects the app’s line if the service names none', firstLine, { 'get userinfo/': { webUser: {} } }, 1, false],
  ])('%s', async (_, line, changes, selectionCount, isSelectorShown) => {
    const { getSelections } = await returnToApp(line, changes);
    expect(await getBill()).toBe(secondLine.entityId);
    expect(getSelections()).toHaveLength(selectionCount);
    await waitFor(() => expect(getState().identity.isSelectorShown).toBe(isSelectorShown));
  });

  test('selects the app’s only line, and offers the new one, after another was linked and selected on the web', async () => {
    await returnToApp(thirdLine, {}, { ...ownLines, contactRoles: [secondLine] });
    expect(await getBill()).toBe(secondLine.entityId);
    await waitFor(() => expect(getState().identity.isSelectorShown).toBe(true));
    expect(getState().identity.identityHierarchy).toEqual([firstLine, secondLine, thirdLine]);
  });

  test.each<[string, StartOptions, object, string]>([
    ['sends requests if it is the only one', ownLines, { 'get contact-roles': [secondLine] }, secondLine.entityId],
    [
      'holds requests if another one was linked',
      ownLines,
      { 'get contact-roles': [secondLine, thirdLine] },
      'not sent',
    ],
    ['sends requests if its account has no other', accountLines, { [LINES]: [secondLine] }, secondLine.entityId],
    ['holds requests if its account has others', accountLines, { [LINES]: [secondLine, thirdLine] }, 'not sent'],
  ])('%s while the line can be neither loaded nor selected', async (_, options, lines, expected) => {
    const contactRoles = options === ownLines ? [secondLine] : [createAccount('B')];
    const outage = { 'get userinfo/': httpError(503, {}), [SELECT]: httpError(503, {}) };
    const changes = { ...outage, 'get contact-roles': contactRoles, ...lines };
    await returnToApp(secondLine, changes, { ...options, contactRoles });
    expect(await getBill()).toBe(expected);
  });

  test('keeps an open payment page after a switch on the web', async () => {
    const { store } = await returnToApp(firstLine);
    store.dispatch(TopUpActions.showTopUpModal(true));
    expect(await getBill()).toBe(secondLine.entityId);
    expect(getState().topUp.isModalVisible).toBe(true);
  });

  test('resolves the line without a request from the user when the connection is back', async () => {
    const failingResponses = { 'get userinfo/': undefined, [SELECT]: httpError(503, {}) };
    const { store, respond, responses } = await returnToApp(firstLine, failingResponses);
    expect(await getBill()).toBe('not sent');
    respond(responses);
    await waitFor(() => {
      store.dispatch(AppActions.changeNetworkStatus(true)); // repeated, because the last request may still be failing
      expect(getState().auth.lineStatus).toBe('known');
    });
  });

  test('checks the line again if the user has left for the web before the response', async () => {
    const userInfo = createPendingResponse();
    const { service, respond, responses } = await returnToApp(secondLine, { 'get userinfo/': userInfo.pending });
    await flushPromises();
    service.line = firstLine.entityId;
    respond(responses);
    returnToForeground();
    userInfo.respond({ webUser: { username: 'ana', selected_entity_id: secondLine.entityId } });
    expect(await getBill()).toBe(secondLine.entityId);
  });

  test.each([
    ['other lines', ownLines.contactRoles],
    ['the lines that have replaced an only line', [secondLine]],
  ])('offers %s if the service refuses the app’s line', async (_, contactRoles) => {
    const changes = { [SELECT]: httpError(404, {}), 'get contact-roles': [firstLine, thirdLine] };
    await returnToApp(firstLine, changes, { ...ownLines, contactRoles });
    expect(await getBill()).toBe('not sent');
    await waitFor(() => expect(getState().identity.hasFailed).toBe(true));
    expect(getState().identity.identityHierarchy).toEqual([firstLine, thirdLine]);
  });

  test('sends the host the tokens of a selection that another return has cancelled', async () => {
    const selection = createPendingResponse();
    const { service } = await returnToApp(firstLine, { [SELECT]: selection.pending });
    await flushPromises();
    service.line = secondLine.entityId;
    returnToForeground();
    const tokens = { accessToken: 'a of the cancelled selection', refreshToken: 'r of the cancelled selection' };
    selection.respond(selectionResponse('40700100114', tokens.accessToken, tokens.refreshToken));
    expect(await getBill()).toBe(secondLine.entityId);
    expect(hostBridge.setUserToken).toHaveBeenLastCalledWith(JSON.stringify(tokens));
  });

  test('shows the line again if it was selected on the web while the profile was being reloaded', async () => {
    const selectedIds = [firstLine.entityId];
    const getUserInfo = () => ({
      webUser: { username: 'ana', contact_id: 'C-1', selected_entity_id: selectedIds.pop() ?? secondLine.entityId },
    });
    const { store, respond } = await startWithSelectedLine();
    respond({ ...createService().responses, 'get userinfo/': getUserInfo });
    store.dispatch(AuthActions.login({ id: { accessToken: 'a' }, updateFlag: true }));
    await waitFor(() => expect(selectedIds).toEqual([]));
    await waitFor(() => expect(getState().auth).toMatchObject({ lineStatus: 'known', loading: false }));
    expect(getState().auth.user?.legacyRole?.qlPhoneNumber).toBe(getSubscriberNumber(secondLine));
  });

  test('doesn’t ask for a line that the user has just selected', async () => {
    const userInfo = createPendingResponse();
    const { store, getSelections } = await returnToApp(secondLine, { 'get userinfo/': userInfo.pending });
    store.dispatch(selectLine(firstLine));
    await waitFor(() => expect(getState().auth.isIdentitySelected).toBe(true));
    userInfo.respond({ webUser: { username: 'ana', selected_entity_id: secondLine.entityId } });
    expect(await getBill()).toBe(firstLine.entityId);
    expect(getSelections()).toMatchObject([{ entityId: firstLine.entityId }]);
    expect(getState().identity.isSelectorShown).toBe(false);
  });
});

describe('when the user selects a line', () => {
  const getLine = () => `S-${getState().auth.user?.legacyRole?.qlPhoneNumber}`;

  /** Starts the selection of `firstLine`, which the service carries out at once; its response comes later. */
  async function startSlowSelection(options: StartOptions = ownLines) {
    const { store, respond } = start(options);
    await waitFor(() => expect(getState().auth.isIdentitySelected || getState().identity.isSelectorShown).toBe(true));
    const { service, select, responses } = createService();
    const selection = createPendingResponse();
    const calls = respond({ ...responses, [SELECT]: selection.pending });
    store.dispatch(selectLine(firstLine));
    await waitFor(() => expect(calls.filter(({ call }) => call === SELECT)).toHaveLength(1));
    const response = select(firstLine);
    return { store, service, select, respond, responses, finishFirst: () => selection.respond(response) };
  }

  test.each([
    ['own lines', ownLines],
    ['lines of an account', accountLines],
  ])('applies only the last of several selections, and holds requests until then: %s', async (_, options) => {
    const { store, respond, responses, finishFirst } = await startSlowSelection(options);
    const calls = respond(responses);
    store.dispatch(selectLine(secondLine));
    store.dispatch(selectLine(thirdLine));
    const lines = new Set<string>();
    store.subscribe(() => lines.add(getLine()));
    const bill = getBill(); // requested while the previous line is selected
    await flushPromises();
    expect(calls).toEqual([]);
    finishFirst();
    await waitFor(() => expect(getLine()).toBe(thirdLine.entityId));
    expect(await bill).toBe('not sent');
    expect(await getBill()).toBe(thirdLine.entityId);
    expect([...lines]).toEqual([secondLine.entityId, thirdLine.entityId]);
    expect(calls.filter(({ call }) => call === SELECT)).toHaveLength(1);
    expect(SessionManager.TOKEN_SESSSION).toBe('a-2');
  });

  test.each([
    ['is refused', httpError(500, {})],
    ['is refused with an expired token', httpError(401, {})],
    ['finds the service down', httpError(503, {})],
  ])('keeps the previous line if the last of several selections %s', async (_, failure) => {
    const { store, respond, select, responses, finishFirst } = await startSlowSelection();
    respond({
      ...responses,
      [SELECT]: (line: ContactRole) => (line.entityId === thirdLine.entityId ? failure : select(line)),
    });
    store.dispatch(selectLine(thirdLine));
    finishFirst();
    await waitFor(() => expect(getState().identity.hasFailed).toBe(true));
    expect(await getBill()).toBe(secondLine.entityId);
    expect(getLine()).toBe(secondLine.entityId);
    expect(getState()).toMatchObject({ auth: { selectedEntity: [{ selectedEntityId: secondLine.entityId }] } });
  });

  test('never shows another line’s data when the selector is closed during a selection', async () => {
    const { store, respond, responses, finishFirst } = await startSlowSelection();
    respond(responses);
    store.dispatch(IdentityActions.showSelector());
    const bill = getBill();
    store.dispatch(IdentityActions.leaveSelector());
    const nextBill = getBill();
    await flushPromises();
    finishFirst();
    expect(await Promise.all([bill, nextBill])).toEqual([secondLine.entityId, secondLine.entityId]);
    expect(getLine()).toBe(secondLine.entityId);
    expect(getState()).toMatchObject({ auth: { loading: false }, identity: { isSelectorShown: false } });
  });

  test('selects it again if the response is lost', async () => {
    const { store, respond } = await startWithSelectedLine();
    const { select, responses } = createService();
    let isNextResponseLost = true;
    respond({
      ...responses,
      [SELECT]: (line: ContactRole) => {
        const response = select(line);
        if (!isNextResponseLost) return response;
        isNextResponseLost = false;
      },
    });
    store.dispatch(selectLine(firstLine));
    await waitFor(() => expect(getLine()).toBe(firstLine.entityId));
    expect(await getBill()).toBe(firstLine.entityId);
    expect(getState().identity.hasFailed).toBe(false);
  });

  test('gives up after 20 s without a response, and then selects another line', async () => {
    const { store, respond } = await startWithSelectedLine();
    const { responses } = createService();
    useFakeTimers();
    respond({ ...responses, [SELECT]: NO_RESPONSE });
    store.dispatch(selectLine(firstLine));
    await jest.advanceTimersByTimeAsync(20_100);
    expect(getState()).toMatchObject({ auth: { loading: false, lineStatus: 'known' }, identity: { hasFailed: true } });
    expect(await getBill()).toBe(secondLine.entityId);
    respond(responses);
    store.dispatch(selectLine(thirdLine));
    await jest.advanceTimersByTimeAsync(100);
    expect(getLine()).toBe(thirdLine.entityId);
    expect(await getBill()).toBe(thirdLine.entityId);
  });

  test('gives up after 30 s if the session can’t be renewed', async () => {
    const { store, respond } = await startWithSelectedLine();
    const { responses } = createService();
    useFakeTimers();
    respond({ ...responses, [SELECT]: httpError(401, {}), 'post refresh/sca': NO_RESPONSE });
    store.dispatch(selectLine(firstLine));
    await jest.advanceTimersByTimeAsync(30_100);
    expect(getState()).toMatchObject({ auth: { loading: false }, identity: { hasFailed: true } });
    respond(responses);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await getBill()).toBe(secondLine.entityId);
  });

  test('stays signed in if the service refuses a renewal because of a late selection', async () => {
    const { store, respond } = await startWithSelectedLine();
    const { select, responses } = createService();
    useFakeTimers();
    const selection = createPendingResponse();
    const renewal = createPendingResponse();
    respond({ ...responses, [SELECT]: selection.pending, 'post refresh/sca': renewal.pending });
    store.dispatch(selectLine(firstLine));
    await jest.advanceTimersByTimeAsync(20_100);
    const tokens = SessionManager.renewTokens();
    await jest.advanceTimersByTimeAsync(0);
    selection.respond(select(firstLine));
    await jest.advanceTimersByTimeAsync(0);
    renewal.respond(httpError(401, {}));
    await jest.advanceTimersByTimeAsync(100);
    expect(await tokens).toEqual({ accessToken: 'a-1', refreshToken: 'r-1' });
    expect(getState().auth.isLoggedIn).toBe(true);
  });

  test.each([
    ['', true],
    [', and doesn’t respond', false],
  ])('selects the line again if the service carries out an older selection afterwards%s', async (_, responds) => {
    const { store, respond } = await startWithSelectedLine();
    const { select, responses } = createService();
    useFakeTimers();
    const selection = createPendingResponse();
    respond({ ...responses, [SELECT]: selection.pending });
    store.dispatch(selectLine(firstLine));
    await jest.advanceTimersByTimeAsync(0);
    respond(responses);
    store.dispatch(selectLine(thirdLine));
    await jest.advanceTimersByTimeAsync(20_100);
    expect(SessionManager.TOKEN_SESSSION).toBe('a-1');
    const response = select(firstLine);
    selection.respond(responds ? response : undefined);
    await jest.advanceTimersByTimeAsync(0);
    expect(SessionManager.TOKEN_SESSSION).not.toBe('a-2'); // the tokens of the older selection
    const bill = getBill();
    await jest.advanceTimersByTimeAsync(100);
    expect(await bill).toBe(thirdLine.entityId);
    expect(getLine()).toBe(thirdLine.entityId);
  });

  test.each([
    ['the responses are lost', undefined],
    ['the service reports an error', httpError(500, {})],
  ])('keeps the previous line if %s, even if the selection was carried out', async (_, failure) => {
    const { store, respond } = await startWithSelectedLine();
    const { select, responses } = createService();
    const selectAndFail = (line: ContactRole) => {
      select(line);
      return failure;
    };
    for (const isSelectorOpen of [false, true]) {
      respond({ ...responses, [SELECT]: selectAndFail });
      if (isSelectorOpen) store.dispatch(IdentityActions.showSelector());
      store.dispatch(selectLine(firstLine));
      await waitFor(() => expect(getState().auth.error).toBe(true), { timeout: 3000 });
      expect(await getBill()).not.toBe(firstLine.entityId);
      respond(responses);
      if (isSelectorOpen) store.dispatch(IdentityActions.leaveSelector());
      expect(await getBill()).toBe(secondLine.entityId);
      expect(getState().auth.selectedEntity).toMatchObject([{ selectedEntityId: secondLine.entityId }]);
    }
  });

  test('holds requests during the selection of a linked line, and keeps the previous one if there is no response', async () => {
    const { store, respond } = await startWithSelectedLine({ ...ownLines, contactRoles: [secondLine] });
    const { select, responses } = createService();
    respond({ ...responses, [SELECT]: (line: ContactRole) => void select(line) });
    store.dispatch(AuthActions.associateServicesRequest({ user: getState().auth.user as AppUser }));
    await waitFor(() => expect(getState().auth.lineStatus).toBe('resolving'));
    const bill = getBill();
    await waitFor(() => expect(getState().auth.error).toBe(true), { timeout: 3000 });
    respond(responses);
    expect(await bill).toBe(secondLine.entityId);
    expect(getLine()).toBe(secondLine.entityId);
    expect(getState().identity.identityHierarchy).toHaveLength(3); // the new ones can still be selected
  });

  test.each<[string, object, object[]]>([
    ['keeps the previous line if there is no connection', { [LINES]: undefined }, [{ username: 'ana' }]],
    ['forgets the previous line if the service refuses a list of lines', { [LINES]: httpError(404, {}) }, []],
  ])('%s', async (_, responses, selectedEntity) => {
    const { store, respond } = await startWithSelectedLine(accountLines);
    respond(responses);
    store.dispatch(IdentityActions.subscribersRequest(createAccount('B')));
    await waitFor(() => expect(getState().identity.hasFailed).toBe(true));
    expect(getState().auth.selectedEntity).toMatchObject(selectedEntity);
  });

  test.each([
    ['it', ownLines],
    ['the first one on this phone', { contactRoles: ownLines.contactRoles }],
  ])('selects %s again if the user has selected another one on the web before the response', async (_, options) => {
    const { service, respond, responses, finishFirst } = await startSlowSelection(options);
    service.line = thirdLine.entityId;
    returnToForeground();
    respond(responses);
    finishFirst();
    await waitFor(() => expect(getState().auth.lineStatus).toBe('known'));
    expect(await getBill()).toBe(firstLine.entityId);
    expect(getLine()).toBe(firstLine.entityId);
  });
});

test.each([
  ['a selection', selectLine(firstLine)],
  ['the line is being resolved', AuthActions.resolveLine()],
])('sends nothing more after a sign-out during %s', async (_, action) => {
  const { store, respond } = await startWithSelectedLine();
  const selection = createPendingResponse();
  const calls = respond({ [SELECT]: selection.pending, 'post logout/sca': {} });
  store.dispatch(AuthActions.doubtLine());
  store.dispatch(action);
  const bill = getBill();
  await waitFor(() => expect(calls.some(({ call }) => call === SELECT)).toBe(true));
  const sentCount = calls.length;
  store.dispatch(AuthActions.userLogoutRequest());
  selection.respond(selectionResponse('40700100104'));
  expect(await bill).toBe('not sent');
  await flushPromises();
  expect(calls.slice(sentCount).map(({ call }) => call)).toEqual(['post logout/sca']);
  expect(getState().auth).toMatchObject({ user: null, isIdentitySelected: false });
  expect(SessionManager.TOKEN_SESSSION).toBeUndefined();
});
