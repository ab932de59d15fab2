import { Alert } from 'react-native';
import { createStore } from './createStore';
import { handleScriptError } from './fatalError';

// The host application of these tests has no `logOut`: the first step always fails.
const dispatched = (run: () => void) => {
  const dispatch = jest.spyOn(createStore(), 'dispatch');
  run();
  return dispatch.mock.calls.map(([action]) => action.type);
};

const closeAlert = () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.[0].onPress?.();
beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(Alert, 'alert').mockImplementation();
});
afterEach(closeAlert);

test.each([
  ['a fatal error signs out and is told, whatever step fails', new Error('broken'), true, 1],
  ['another error is only reported', new Error('broken'), false, 0],
  ['an empty error is none', undefined, true, 0],
])('%s', (_, error, isFatal, alerts) => {
  const types = dispatched(() => handleScriptError(error, isFatal));
  expect(types).toEqual(alerts ? ['RESET_IDENTITY_HIERARCHY', 'USER_LOG_OUT_SUCCESS'] : []);
  expect(Alert.alert).toHaveBeenCalledTimes(alerts);
});

test('errors that come together are one alert, a later one is another', () => {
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
