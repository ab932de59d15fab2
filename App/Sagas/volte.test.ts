import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { createStore } from '../Shell/createStore';
import { NavigationActions } from '../Store/navigation';
import { VolteActions } from '../Store/volte';

const DIVERSION = '/volte/api/diversion';
/** Unknown fields and nulls are stored, because they have to be sent back. */
const busy = (enabled: boolean) => ({
  busy: { audio: { enabled, target: 'tel:+40722000111', delay: null }, video: { kept: true } },
  no_reply: null,
});

function openVolteScreen() {
  const store = createStore();
  store.dispatch(NavigationActions.setCurrentRoute('VoLTEScreen'));
  return store;
}

async function saveDiversion(response: unknown) {
  const calls = mockApi({
    [`get ${DIVERSION}`]: primeSuccess({ diversion: busy(false) }),
    [`post ${DIVERSION}`]: response,
  });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteDiversionAttempt());
  await waitFor(() => expect(store.getState().volte).toMatchObject({ open: [], diversion: busy(false) }));
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(true) }));
  expect(store.getState().volte.sent.diversion).toEqual(busy(true));
  await waitFor(() => expect(store.getState().volte).toMatchObject({ open: [], sent: { diversion: null } }));
  return { calls: calls.map(({ call }) => call), state: store.getState() };
}

test.each([
  ['the settings', primeSuccess({ diversion: busy(true) })],
  ['an error code', { errorCode: 'partly', payload: { done: true } }],
])('keeps a change if the response contains %s', async (_, response) => {
  const { calls, state } = await saveDiversion(response);
  expect(state.volte.diversion).toEqual(busy(true));
  expect(calls).toEqual([`get ${DIVERSION}`, `post ${DIVERSION}`]);
});

test.each([
  ['an empty response', primeSuccess(null)],
  ['no response', undefined],
])('discards a failed change and reloads the settings: %s', async (_, response) => {
  const { calls, state } = await saveDiversion(response);
  expect(state.volte.diversion).toEqual(busy(false));
  expect(state.alert).toMatchObject({
    type: 'danger',
    allowedRoutes: expect.arrayContaining(['VoLTEScreen', 'DashboardScreen']),
  });
  expect(calls).toEqual([`get ${DIVERSION}`, `post ${DIVERSION}`, `get ${DIVERSION}`]);
});

test('loads the three settings independently of each other', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const barrings = { incoming_all: { audio: { enabled: true } } };
  mockApi({
    [`get ${DIVERSION}`]: primeSuccess({ diversion: { busy: 'broken' } }),
    'get /volte/api/barring/incoming': primeSuccess({ barrings }),
  });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteAttempt());
  expect(store.getState().volte.open).toHaveLength(3);
  await waitFor(() =>
    expect(store.getState().volte).toMatchObject({
      open: [],
      diversion: null,
      barringOutgoing: null,
      barringIncoming: barrings,
    }),
  );
});

test.each([
  ['no payload', primeSuccess()],
  ['null', primeSuccess({ barrings: null })],
])('accepts a line without barrings: %s', async (_, response) => {
  mockApi({ 'get /volte/api/barring/outgoing': response });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteBarringOutgoingAttempt());
  await waitFor(() => expect(store.getState().volte).toMatchObject({ open: [], barringOutgoing: {} }));
});

test('shows the settings as unknown while there is no signal, then reloads them', async () => {
  const table: Record<string, unknown> = {};
  mockApi(table);
  const store = openVolteScreen();
  const diversion = () => store.getState().volte.diversion;
  store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion: busy(true) }));
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(false) }));
  await waitFor(() => expect(diversion()).toBeNull());
  table[`get ${DIVERSION}`] = primeSuccess({ diversion: busy(false) });
  await waitFor(() => expect(diversion()).toEqual(busy(false)), { timeout: 4000 });
});

test('clears the old settings after a lost response, even before new ones have loaded', async () => {
  mockApi({ [`get ${DIVERSION}`]: NO_RESPONSE });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion: busy(true) }));
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(false) }));
  await waitFor(() => expect(store.getState().volte).toMatchObject({ sent: { diversion: null }, diversion: null }));
  expect(store.getState().volte.open).toEqual(['diversion']);
});

test('ignores settings that were requested before a change', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({
    [`get ${DIVERSION}`]: pending,
    [`post ${DIVERSION}`]: primeSuccess({ done: true }),
  });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteDiversionAttempt());
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(true) }));
  await waitFor(() => expect(store.getState().volte.diversion).toEqual(busy(true)));
  await respond(primeSuccess({ diversion: busy(false) }));
  expect(store.getState().volte).toMatchObject({ diversion: busy(true), open: [] });
});

test('keeps a running change when the screen is opened again', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    [`get ${DIVERSION}`]: primeSuccess({ diversion: busy(false) }),
    [`post ${DIVERSION}`]: pending,
  });
  const store = openVolteScreen();
  store.dispatch(VolteActions.getVolteDiversionSuccess({ diversion: busy(false) }));
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(true) }));
  store.dispatch(VolteActions.getVolteAttempt());
  await waitFor(() => expect(store.getState().volte.open).toEqual(['diversion']));
  expect(store.getState().volte.sent.diversion).toEqual(busy(true));
  respond(primeSuccess({ done: true }));
  await waitFor(() => expect(store.getState().volte).toMatchObject({ open: [], diversion: busy(true) }));
  expect(calls.map(({ call }) => call)).not.toContain(`get ${DIVERSION}`);
});

test('reports a refused change to users who have left the screen', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ [`get ${DIVERSION}`]: NO_RESPONSE, [`post ${DIVERSION}`]: primeSuccess(null) });
  const store = openVolteScreen();
  store.dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(true) }));
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/^Redirectionare Apeluri: .* nu s-a putut/));
  expect(store.getState().volte.sent.diversion).toBeNull();
});

test('keeps the newer of two changes when the older one is accepted', async () => {
  const responses = [createPendingResponse(), createPendingResponse()];
  const calls = mockApi({ [`post ${DIVERSION}`]: () => responses[calls.length - 1].pending() });
  const { dispatch, getState } = openVolteScreen();
  dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(true) }));
  dispatch(VolteActions.setVolteDiversionAttempt({ diversion: busy(false) }));
  await waitFor(() => expect(calls).toHaveLength(2));
  await responses[0].respond(primeSuccess({ done: true }));
  expect(getState().volte.sent.diversion).toEqual(busy(false));
  responses[1].respond(primeSuccess({ done: true }));
  await waitFor(() => expect(getState().volte).toMatchObject({ open: [], diversion: busy(false) }));
  expect(calls).toHaveLength(2);
});
