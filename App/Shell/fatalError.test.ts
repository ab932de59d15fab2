import { Alert } from 'react-native';
import { createStore } from './createStore';
import { handleScriptError } from './fatalError';

const getDispatchedTypes = (callback: () => void) => {
  const dispatch = jest.spyOn(createStore(), 'dispatch');
  callback();
  return dispatch.mock.calls.map(([action]) => action.type);
};

const closeAlert = () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.[0].onPress?.();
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

test('shows one alert for simultaneous errors, and another one for later errors', () => {
  createStore();
  const failThrice = () => {
    for (const error of ['a', 'b', 'c']) handleScriptError(error, true);
  };
  failThrice();
  expect(Alert.alert).toHaveBeenCalledTimes(1);
  closeAlert();
  failThrice();
  expect(Alert.alert).toHaveBeenCalledTimes(2);
});
