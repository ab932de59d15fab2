import { campaign } from '../../sandbox/content/campaign';
import { expect, test } from './test';

const never = () => new Promise(() => {});
const rejectUndeclaredScheme = async () => {
  throw new Error('Add it to LSApplicationQueriesSchemes');
};

test('starts for the first time in a host app without optional features', async ({ startApp }) => {
  const phone = startApp({
    memory: { files: new Map(), secrets: new Map(), cookies: new Map() },
    nativeOverrides: {
      HostBridge: {
        tealiumTrackView: undefined,
        tealiumTrackEvent: undefined,
        logOut: undefined,
        addListener: undefined,
        removeListeners: undefined,
      },
      RNPermissions: { check: async () => 'denied', request: never, requestMultiple: never },
      LinkingManager: { canOpenURL: rejectUndeclaredScheme },
      IntentAndroid: { canOpenURL: async () => false },
    },
  });
  await phone.click('Rețea și localizare');
  await phone.click('Continuă');
  await phone.click('Intră în cont cu user si parolă');
  await phone.click('Închide');
  await phone.click('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submitForm({ username: 'elena.marin', password: 'Parola-1234' });
  await phone.waitForText('Aplicațiile Quorvel');
  expect(phone.nativeCalls).toContainEqual(['ExpoBrownfieldModule.setNativeBackEnabled', false]);
  const others = phone.problems
    .splice(0)
    .filter((problem) => !problem.includes('The host application has no HostBridge.'));
  expect(others).toEqual([]);
});

test('shows a campaign of the host, and has it encrypt the data for the game', async ({ phone }) => {
  await phone.waitForText('Bun venit');
  await phone.network.setPhone({ campaign: { ...campaign(''), timetodisplay: '0' } });
  await phone.signIn('mihai');
  await phone.waitForText('Dublăm internetul');
  await phone.click('Închide');
  await phone.click('Mystery box');
  const { headers } = (await phone.browser.findWebView()).props.newSource;
  expect(headers).toContainEqual({ name: 'UID', value: btoa('40700100102') });
});
