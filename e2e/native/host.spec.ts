import { expect, test } from './test';

const never = () => new Promise(() => {});
const undeclared = async () => {
  throw new Error('Add it to LSApplicationQueriesSchemes');
};

test('the first start, in a host that declares and offers the least', async ({ start }) => {
  const phone = start({
    memory: { files: new Map(), secrets: new Map(), cookies: new Map() },
    natives: {
      HostBridge: { tealiumTrackView: undefined, tealiumTrackEvent: undefined, logOut: undefined },
      RNPermissions: { check: async () => 'denied', request: never, requestMultiple: never },
      LinkingManager: { canOpenURL: undeclared },
      IntentAndroid: { canOpenURL: async () => false },
    },
  });
  await phone.press('Rețea și localizare');
  await phone.press('Continuă');
  await phone.press('Intră în cont cu user si parolă');
  await phone.press('Închide');
  await phone.press('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submit({ username: 'elena.marin', password: 'Parola-1234' });
  await phone.sees('Aplicațiile Quorvel');
  expect(phone.told).toContainEqual(['ExpoBrownfieldModule.setNativeBackEnabled', false]);
  const others = phone.problems
    .splice(0)
    .filter((problem) => !problem.includes('The host application has no HostBridge.'));
  expect(others).toEqual([]);
});
