import { Linking } from 'react-native';
import { openAddress } from './otherApps';

test.each([
  ['intent://pay?id=1#Intent;package=ro.bank;scheme=bank;end', 'bank://pay?id=1'],
  ['intent://app/#/pay#Intent;scheme=bank;end', 'bank://app/#/pay'],
  ['intent://pay#Intent;package=ro.bank;end', 'intent://pay#Intent;package=ro.bank;end'],
])('opens %s as %s', async (address, expected) => {
  await openAddress(address);
  expect(Linking.openURL).toHaveBeenLastCalledWith(expected);
});

test('opens a very long address without blocking the app', async () => {
  const start = Date.now();
  await openAddress(`intent:${'#Intent;'.repeat(50_000)}`);
  expect(Date.now() - start).toBeLessThan(1000);
});
