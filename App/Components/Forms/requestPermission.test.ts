import { Alert } from 'react-native';
import * as system from 'react-native-permissions';
import { flushPromises } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { requestBackgroundPermission, requestPermission } from './requestPermission';

const check = jest.mocked(system.check);
const request = jest.mocked(system.requestMultiple);
const mockRequestResult = (status: system.PermissionStatus) =>
  request.mockImplementation(async (names) => Object.fromEntries(names.map((name) => [name, status])) as never);

let showAlert: jest.SpyInstance<void, Parameters<typeof Alert.alert>>;
beforeEach(() => {
  jest.clearAllMocks();
  showAlert = jest.spyOn(Alert, 'alert').mockImplementation();
});

test.each([
  ['granted before', 'granted', 'blocked', true, 0, undefined],
  ['granted now', 'denied', 'granted', true, 1, undefined],
  ['denied now', 'denied', 'blocked', false, 1, undefined],
  ['blocked', 'blocked', 'granted', false, 0, 'Permite acces la agenda de contacte'],
  ['no contacts on the device', 'unavailable', 'granted', false, 0, 'Agendă de contacte'],
] as const)('checks the permission for contacts: %s', async (_, status, response, expected, requestCount, title) => {
  check.mockResolvedValue(status);
  mockRequestResult(response);
  expect(await requestPermission('contacts').catch((error) => error)).toBe(expected);
  expect(request).toHaveBeenCalledTimes(requestCount);
  expect(showAlert.mock.calls[0]?.[0]).toBe(title);
});

test('waits while the user reads the question about the location, but not for a system that doesn’t ask', async () => {
  jest.useFakeTimers();
  const setAppState = mockAppState();
  check.mockResolvedValue('denied');
  request.mockReturnValue(new Promise(() => {}));
  const onEnd = jest.fn();
  requestBackgroundPermission().catch(onEnd);
  await jest.advanceTimersByTimeAsync(100);
  await setAppState('inactive'); // the question appears
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onEnd).not.toHaveBeenCalled();
  await setAppState('active');
  await jest.advanceTimersByTimeAsync(5000);
  expect(onEnd).toHaveBeenCalled();
});

test('offers the settings if background location is blocked, and waits for the user', async () => {
  check.mockResolvedValue('blocked');
  const result = requestBackgroundPermission().catch((error) => error);
  await flushPromises();
  const [title, , buttons] = showAlert.mock.calls[0];
  expect(title).toBe('Permisiune de localizare');
  jest.mocked(system.openSettings).mockResolvedValue();
  buttons?.[1].onPress?.();
  expect(await result).toBe(false);
  expect(system.openSettings).toHaveBeenCalled();
});
