import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from './test';

test('signs in, pays with a new card, and stays signed in after a restart', async ({ phone, startApp }) => {
  await phone.click('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submitForm({ username: 'radu.lungu', password: 'Parola-1234' });
  await phone.click(/1\.20€/);
  await phone.type('Email', 'radu@example.ro');
  await phone.click('Continuă');
  await phone.click('Plătește');
  await phone.browser.load();
  await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submitForm({ answer: 'yes' });
  await phone.click('Înapoi la contul tău');

  const again = startApp({ memory: phone.memory });
  await again.waitForText('Bună Radu');
  await again.waitForText('6.20');
});

test('stays signed in on Android 9, which adds zeros to decrypted data', async ({ phone, startApp, platform }) => {
  test.skip(platform !== 'android');
  await phone.signIn('elena');
  await expect.poll(() => [...phone.memory.files.keys()]).toContain('persist:newSSOAuth');
  await startApp({ memory: { ...phone.memory, androidVersion: 28 } }).waitForText('Bună Elena Marin');
});

test('keeps users of earlier versions signed in, and encrypts their data', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  const [, user] = phone.nativeCalls.findLast(([call]) => call === 'HostBridge.setUserInfo') as [string, string];
  const files = new Map([...phone.memory.files, ['persist:newSSOAuth', JSON.stringify({ user })]]);
  await startApp({ memory: { ...phone.memory, files } }).waitForText('Bună Elena Marin');
  await expect.poll(() => files.get('persist:newSSOAuth')).not.toContain('Elena');
});

test('signs the user out only once when the phone’s key store has lost the key', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  const memory = { ...phone.memory, brokenKeychains: ['default'] };
  const { signIn, problems } = startApp({ memory });
  await signIn('elena');
  await expect.poll(() => memory.secrets.size).toBe(2); // has created a new key
  expect(new Set(problems.splice(0))).toEqual(new Set([expect.stringContaining('Keystore operation failed')]));
  await startApp({ memory }).waitForText('Bună Elena Marin');
});

test('stays signed in if the phone’s key store needed long to save the key', async ({ startApp }) => {
  let finishSaving = () => {};
  const isSaved = new Promise<void>((resolve) => (finishSaving = resolve));
  let attempts = 0;
  const setValueWithKeyAsync = async (value: string, name: string) => {
    if (attempts++ === 0) await isSaved;
    phone.memory.secrets.set(`default-${name}`, value);
  };
  const phone = startApp({ nativeOverrides: { ExpoSecureStore: { setValueWithKeyAsync } } });
  await expect.poll(() => attempts).toBe(1);
  await sleep(8500); // reading gives up after eight seconds
  await phone.signIn('elena');
  finishSaving();
  await expect.poll(() => [...phone.memory.files.keys()]).toContain('persist:newSSOAuth');
  await startApp({ memory: phone.memory }).waitForText('Bună Elena Marin');
});

test('keeps a customer with 5,000 lines signed in, even if the lines can’t be loaded', async ({ phone, startApp }) => {
  await phone.waitForText('Bun venit');
  await phone.network.setPhone({ dataFactor: 2500 });
  await phone.signIn('doina');
  await phone.click('40700100127');
  await phone.waitForText('5.60€');
  await startApp({ memory: phone.memory }).waitForText('5.60€');
  const isDown = { status: 503, isPermanent: true };
  await phone.network.setPhone({ faults: { 'GET /dxl-identity-selector/contact-roles': isDown } });
  const again = startApp({ memory: phone.memory });
  await again.waitForText('Bună Doina Munteanu');
  await again.waitForText('5.60€');
});
