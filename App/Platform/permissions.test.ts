import { Platform } from 'react-native';
import { type PermissionStatus, request } from 'react-native-permissions';

test.each<[string, boolean, PermissionStatus, PermissionStatus]>([
  ['refused for the first time', false, 'denied', 'denied'],
  ['refused for the second time', true, 'blocked', 'denied'],
  ['already blocked', false, 'blocked', 'blocked'],
  ['granted after a refusal', true, 'granted', 'granted'],
])('returns the status of an Android permission that is %s', async (_, wasRefused, response, expected) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const { requestPermission } = require('./permissions') as typeof import('./permissions');
  jest.mocked(request).mockImplementation(async (_name, onRationale) => {
    if (wasRefused && typeof onRationale === 'function') await onRationale();
    return response;
  });
  expect(await requestPermission('contacts')).toBe(expected);
});
