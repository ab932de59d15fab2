import { setTimeout as sleep } from 'node:timers/promises';
import type { Phone } from './phone';
import { expect, test } from './test';

const DOWNLOAD = 'Descarcă factura';
const AGAIN = 'Încearcă din nou';

/** Buttons ignore taps when they have just appeared. */
const waitUntilOpen = (phone: Phone, label: string) =>
  expect.poll(async () => (await phone.findButton(label)).props.pointerEvents).not.toBe('none');

test('does not save a bill on Android 9 if the user denies the storage permission twice', async ({
  startApp,
  platform,
}) => {
  test.skip(platform !== 'android');
  const requestedPermissions: string[] = [];
  const refuse = async (name: string) => {
    requestedPermissions.push(name);
    return 'denied';
  };
  const phone = startApp({
    nativeOverrides: {
      PlatformConstants: { getConstants: () => ({ Version: 28 }) },
      RNPermissions: { request: refuse },
    },
  });
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Detalii factură');
  await phone.click(DOWNLOAD);
  await phone.waitForText(AGAIN);
  expect(requestedPermissions).toEqual(Array(2).fill('android.permission.WRITE_EXTERNAL_STORAGE'));
  expect(phone.nativeCalls).not.toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.fetchBlob']));
});

test('shows an error on Android if the download manager is disabled, because a download would end the app', async ({
  startApp,
  platform,
}) => {
  test.skip(platform !== 'android');
  const readFile = async (path: string) => {
    throw new Error(`No such file '${path}'; No content provider: ${path}`);
  };
  const phone = startApp({ nativeOverrides: { ReactNativeBlobUtil: { readFile } } });
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Detalii factură');
  await phone.click(DOWNLOAD);
  await phone.waitForText('factura nu a fost descărcată');
  expect(phone.nativeCalls).not.toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.fetchBlob']));
});

test('cancels a download on Android when the connection is lost', async ({ phone, platform }) => {
  test.skip(platform !== 'android');
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Detalii factură');
  await phone.click(DOWNLOAD);
  phone.connection.set('none');
  await phone.waitForText('factura nu a fost descărcată');
  expect(phone.nativeCalls).toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.cancelRequest']));
});

test('shows a bill on iOS only after the open sheet has closed, and keeps no part of an interrupted download', async ({
  startApp,
  platform,
}) => {
  test.skip(platform !== 'ios');
  const SHEET_TITLES = [AGAIN, 'Plată factură'];
  const sheetsAtPreview: string[][] = [];
  const files = new Set<string>();
  const response = { status: 0, delayMs: 0 };
  const phone = startApp({
    nativeOverrides: {
      ReactNativeBlobUtil: {
        getConstants: () => ({ DocumentDir: 'Documents', CacheDir: 'Caches' }),
        fetchBlob({ path = 'Documents/ReactNativeBlobUtil_tmp/1.pdf' }, ...call) {
          files.add(path);
          const error = response.status ? null : 'The network connection was lost.';
          setTimeout(call.at(-1), response.delayMs, error, 'path', path, response);
        },
        unlink(path, tell) {
          files.delete(path);
          tell(null);
        },
        stat: (_path, tell) => tell(null, { size: '1000' }),
        exists: (path, tell) => tell(files.has(path), false),
        mv(from, to, tell) {
          files.delete(from);
          files.add(to);
          tell(null, true);
        },
        async presentPreview() {
          sheetsAtPreview.push(SHEET_TITLES.filter((title) => phone.getText().includes(title)));
        },
      },
    },
  });
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Detalii factură');
  await phone.click(DOWNLOAD);
  await phone.waitForText(AGAIN);
  expect([...files]).toEqual([]);
  response.status = 200;
  await phone.click(AGAIN);
  await expect.poll(() => sheetsAtPreview).toEqual([[]]);
  const savedFiles = [expect.stringMatching(/^Documents\/Factura-.*\.pdf$/)];
  expect([...files]).toEqual(savedFiles);

  response.delayMs = 500;
  await phone.click(DOWNLOAD);
  expect([...files]).toEqual([...savedFiles, expect.stringMatching(/^Caches\//)]); // iOS may end the app now
  await phone.click('Plătește factura');
  await phone.waitForText('Plată factură');
  await sleep(1000);
  expect(sheetsAtPreview).toHaveLength(1);
  await phone.click('Închide');
  await expect.poll(() => sheetsAtPreview).toEqual([[], []]);
});

test('replaces the amount with the typed one, and accepts a decimal comma', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Plătește factura');
  await phone.click('Modifică suma');
  await phone.pressKeys('0,25');
  await phone.click('Salvează suma');
  await phone.click('Plătește');
  expect((await phone.browser.findWebView()).props.newSource.html).toContain('amount=0.25+lei');
});

test('ignores the second tap of a double tap when it hits the button that pays', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Plătește factura');
  await phone.click('Modifică datele');
  await waitUntilOpen(phone, 'Continuă');
  await phone.tap('Continuă');
  await sleep(150);
  await phone.tap('Plătește');
  await phone.waitUntilIdle();
  expect(phone.route).toBe('BillingScreen');
  await waitUntilOpen(phone, 'Plătește');
  await phone.tap('Plătește');
  expect((await phone.browser.findWebView()).props.newSource.html).toContain('amount=142.50+lei');
});

test('keeps the button that pays closed until a double tap is over', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await waitUntilOpen(phone, 'Plătește factura');
  const start = Date.now();
  await phone.tap('Plătește factura');
  await waitUntilOpen(phone, 'Plătește');
  expect(Date.now() - start).toBeGreaterThan(650);
});
