import { Alert } from 'react-native';
import { mockAppState } from '../../test/mockAppState';
import { createStore } from './createStore';
import { handleScriptError } from './fatalError';

const getDispatchedTypes = (callback: () => void) => {
  const dispatch = jest.spyOn(createStore(), 'dispatch');
  callback();
  return dispatch.mock.calls.map(([action]) => action.type);
};

const closeAlert = () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.[0].onPress?.();
const closeView = () => jest.mocked(Alert.alert).mock.lastCall?.[3]?.onDismiss?.();
beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(Alert, 'alert').mockImplementation();
});
afterEach(closeAlert);

test.each([
  ['signs out and shows an alert after a fatal error', new Error('broken'), true, 1],
  ['only reports other errors', new Error('broken'), false, 0],
  ['ignores an empty error', undefined, true, 0],
])('%s', (_, error, isFatal, alerts) => {
  const types = getDispatchedTypes(() => handleScriptError(error, isFatal));
  expect(types).toEqual(alerts ? ['RESET_IDENTITY_HIERARCHY', 'USER_LOG_OUT_SUCCESS'] : []);
  expect(Alert.alert).toHaveBeenCalledTimes(alerts);
});

test.each([
  ['after the user has closed it', closeAlert],
  ['after the host has closed the app’s view', closeView],
])('shows one alert for simultaneous errors, and another one %s', (_, close) => {
  createStore();
  const failThrice = () => {
    for (const error of ['a', 'b', 'c']) handleScriptError(error, true);
  };
  failThrice();
  expect(Alert.alert).toHaveBeenCalledTimes(1);
  close();
  failThrice();
  expect(Alert.alert).toHaveBeenCalledTimes(2);
});

test('shows the alert when the user returns if the error occurred in the background', async () => {
  const setAppState = mockAppState();
  createStore();
  await setAppState('background');
  handleScriptError('a', true);
  expect(Alert.alert).not.toHaveBeenCalled();
  await setAppState('active');
  expect(Alert.alert).toHaveBeenCalledTimes(1);
});
