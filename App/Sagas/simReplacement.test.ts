import { renderHook, waitFor } from '@testing-library/react-native';
import { openWindow } from 'rn-qlx-foundation/Components/windowStack';
import { createPendingResponse, httpError, mockApi, NO_RESPONSE, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { createStore } from '../Shell/createStore';
import { NavigationActions } from '../Store/navigation';
import { useScreenState } from '../Store/screenState';
import { SimReplacementActions } from '../Store/simReplacement';

const INFO = 'get /ppb/api/sr/simInfo';
const CHANGE = 'post /ppb/api/sr/changeSim';
const SERIAL = '8940012345678901234';
const BLANK = `get /ppb/api/sr/blank/${SERIAL}F`;
const FAILED = 'Ne cerem scuze, operațiunea nu s-a putut realiza.';

const opened: unknown[] = [];
beforeEach(() => {
  opened.length = 0;
  mockNavigator((...route) => opened.push(route));
});

async function createStoreWithSim(table: Record<string, unknown>) {
  const calls = mockApi({ [INFO]: primeSuccess({ value: { puk1: '1234', srn: '1', imsi: '22601' } }), ...table });
  const store = createStore();
  store.dispatch(SimReplacementActions.getSimInfoAttempt());
  await waitFor(() => expect(store.getState().simReplacement.loading).toBe(false));
  return { ...store, calls };
}

const blankSimResponse = { [BLANK]: primeSuccess({ value: { imsi: '22602' } }) };
test.each<[string, Record<string, unknown>, string[], string]>([
  ['success', { ...blankSimResponse, [CHANGE]: primeSuccess({ done: 'yes' }) }, [BLANK, CHANGE, INFO], ''],
  ['the new card is rejected', { [BLANK]: httpError(404, {}) }, [BLANK], FAILED],
  ['the change is rejected', { ...blankSimResponse, [CHANGE]: primeSuccess(null) }, [BLANK, CHANGE], FAILED],
  ['the current card is unknown', { [INFO]: primeSuccess(null), ...blankSimResponse }, [INFO], FAILED],
])('replaces the SIM card: %s', async (_, table, expectedCalls, message) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { dispatch, getState, calls } = await createStoreWithSim(table);
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() => expect(calls.map(({ call }) => call)).toEqual([INFO, ...expectedCalls]));
  await waitFor(() => expect(getState().simReplacement.loading).toBe(false));
  if (message) expect(opened).toEqual([]);
  else {
    await waitFor(() => expect(opened).toEqual([['PrimeSuccessScreen', { successMessage: 'simReplacement' }]]));
    expect(calls.at(-2)?.body).toEqual({ old_imsi: '22601', new_imsi: '22602' });
    expect(getState().simReplacement.simInfo?.puk1).toBeUndefined(); // the previous card's PUK would block the new one
  }
  expect(getState().alert.messageLabel).toBe(message);
});

test.each([
  ['it was replaced', { puk1: '5678', imsi: '22602' }, true, '5678'],
  ['it may still be replaced, so the PUK is hidden', { puk1: '1234', imsi: '22601' }, false, undefined],
])('checks the SIM card after a lost response: %s', async (_, card, isChanged, puk1) => {
  const table: Record<string, unknown> = { ...blankSimResponse, [CHANGE]: undefined };
  const { dispatch, getState, calls } = await createStoreWithSim(table);
  mockApi({ ...table, [INFO]: primeSuccess({ value: card }) });
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() =>
    expect(getState().simReplacement).toMatchObject({ loading: false, simInfo: { imsi: card.imsi } }),
  );
  expect(getState().simReplacement.simInfo?.puk1).toBe(puk1);
  expect(opened.length > 0).toBe(isChanged);
  expect(getState().alert.messageLabel).toBe('');
  expect(calls).toHaveLength(1);
});

test.each([
  ['the new card', { [BLANK]: httpError(404, {}) }],
  ['the change', { ...blankSimResponse, [CHANGE]: primeSuccess(null) }],
])('reports on the dashboard that %s was refused after the user has left', async (_, table) => {
  jest.spyOn(console, 'error').mockImplementation();
  const { dispatch, getState } = await createStoreWithSim(table);
  const { unmount } = renderHook(() => useScreenState(SimReplacementActions.resetSimReplacement));
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  unmount();
  dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  await waitFor(() => expect(getState().alert.messageLabel).toBe(`Schimba cartela SIM: ${FAILED}`));
  expect(getState().simReplacement.loading).toBe(false);
});

test('shows a new SIM card only after the user has closed a sheet of the dashboard, where they may be paying', async () => {
  const { dispatch, getState } = await createStoreWithSim({ ...blankSimResponse, [CHANGE]: primeSuccess({ done: 1 }) });
  dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  const closeSheet = openWindow({});
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() => expect(getState().simReplacement.simInfo?.puk1).toBeUndefined());
  expect(opened).toEqual([]);
  closeSheet?.();
  await waitFor(() => expect(opened).toEqual([['PrimeSuccessScreen', { successMessage: 'simReplacement' }]]));
});

test('keeps the SIM card if the system stops the app before the change, and the user returns hours later', async () => {
  const { pending, respond } = createPendingResponse();
  const { dispatch, getState, calls } = await createStoreWithSim({ [BLANK]: pending });
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(BLANK));
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000);
  respond(blankSimResponse[BLANK]);
  await waitFor(() => expect(getState().alert.messageLabel).toBe(FAILED));
  expect(calls.map(({ call }) => call)).not.toContain(CHANGE);
});

test('loads the PUK after a refusal if the screen was opened again during the change', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { pending, respond } = createPendingResponse();
  const { dispatch, getState, calls } = await createStoreWithSim({ ...blankSimResponse, [CHANGE]: pending });
  const { unmount } = renderHook(() => useScreenState(SimReplacementActions.resetSimReplacement));
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CHANGE));
  unmount();
  dispatch(SimReplacementActions.getSimInfoAttempt());
  await waitFor(() => expect(getState().simReplacement.simInfo).toEqual({ imsi: '22601' }));
  respond(primeSuccess(null));
  await waitFor(() => expect(getState().simReplacement.simInfo?.puk1).toBe('1234'));
});

test('activates only one of two SIM cards, and does not report the other one as activated', async () => {
  const otherSerial = SERIAL.replace('8', '9');
  const checks = { ...blankSimResponse, [BLANK.replace('8', '9')]: primeSuccess({ value: { imsi: '22603' } }) };
  const { dispatch, getState, calls } = await createStoreWithSim({ ...checks, [CHANGE]: NO_RESPONSE });
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CHANGE));
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(otherSerial));
  await waitFor(() => expect(getState().alert.messageLabel).toBe(FAILED));
  expect(calls.filter(({ call }) => call === CHANGE)).toHaveLength(1);
  expect(opened).toEqual([]);
});

test('loads missing data of the current SIM card before replacing it', async () => {
  const { dispatch, calls } = await createStoreWithSim({
    ...blankSimResponse,
    [CHANGE]: primeSuccess({ done: 'yes' }),
  });
  dispatch(SimReplacementActions.changeSimSerialSuccess({})); // removes the data
  dispatch(SimReplacementActions.getSimSerialInfoAttempt(SERIAL));
  const body = { old_imsi: '22601', new_imsi: '22602' };
  await waitFor(() => expect(calls).toContainEqual({ call: CHANGE, body }));
});

test('encodes the serial number in the URL', async () => {
  const { dispatch, calls } = await createStoreWithSim({});
  dispatch(SimReplacementActions.getSimSerialInfoAttempt('../../changeSim?x=1'));
  await waitFor(() => expect(calls).toHaveLength(2));
  expect(calls[1].call).toBe('get /ppb/api/sr/blank/..%2F..%2FchangeSim%3Fx%3D1F');
});
