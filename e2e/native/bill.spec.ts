import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from './test';

const DOWNLOAD = 'Descarcă factura';
const AGAIN = 'Încearcă din nou';

test('on Android 9 a bill is not saved for who refuses the storage, which is asked for twice', async ({
  start,
  platform,
}) => {
  test.skip(platform !== 'android');
  const asked: string[] = [];
  const refuse = async (name: string) => {
    asked.push(name);
    return 'denied';
  };
  const phone = start({
    natives: { PlatformConstants: { getConstants: () => ({ Version: 28 }) }, RNPermissions: { request: refuse } },
  });
  await phone.signIn('ana', 'BillingScreen');
  await phone.press('Detalii factură');
  await phone.press(DOWNLOAD);
  await phone.sees(AGAIN);
  expect(asked).toEqual(Array(2).fill('android.permission.WRITE_EXTERNAL_STORAGE'));
  expect(phone.told).not.toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.fetchBlob']));
});

test('on Android a download that would wait for a connection ends, and says so', async ({ phone, platform }) => {
  test.skip(platform !== 'android');
  await phone.signIn('ana', 'BillingScreen');
  await phone.press('Detalii factură');
  await phone.press(DOWNLOAD);
  const offline = { type: 'none', isConnected: false, isInternetReachable: false, details: null };
  phone.call('RCTDeviceEventEmitter', 'emit', 'netInfo.networkStatusDidChange', offline);
  await phone.sees('factura nu a fost descărcată');
  expect(phone.told).toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.cancelRequest']));
});

test('on iOS a bill that is tried again is shown once the sheet of the error has gone', async ({ start, platform }) => {
  test.skip(platform !== 'ios');
  const isErrorShown: boolean[] = [];
  let status = 500;
  const phone = start({
    natives: {
      ReactNativeBlobUtil: {
        fetchBlob: (...call) => setImmediate(call.at(-1), null, 'path', 'cache/1.pdf', { status }),
        unlink: (_path, tell) => tell(null),
        exists: (_path, tell) => tell(false, false),
        mv: (_from, _to, tell) => tell(null, true),
        async presentPreview() {
          isErrorShown.push(phone.texts().includes(AGAIN));
        },
      },
    },
  });
  await phone.signIn('ana', 'BillingScreen');
  await phone.press('Detalii factură');
  await phone.press(DOWNLOAD);
  await phone.sees(AGAIN);
  status = 200;
  await phone.press(AGAIN);
  await expect.poll(() => isErrorShown).toEqual([false]);
});

test('an amount is paid as it was typed: a Romanian phone has a comma in place of the point', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.press('Plătește factura');
  await phone.press('Modifică suma');
  for (const text of ['', '50,', '50.2', '50.25']) await phone.type('Sumă', text);
  await phone.press('Salvează suma');
  await phone.press('Plătește');
  expect((await phone.browser.view()).props.newSource.html).toContain('amount=50.25+lei');
});

test('the second press of a double one, which meets the next button, pays nothing', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.press('Plătește factura');
  await phone.press('Modifică datele');
  await expect.poll(async () => (await phone.button('Continuă')).props.pointerEvents).not.toBe('none');
  await phone.tap('Continuă');
  await sleep(150);
  await phone.tap('Plătește');
  await phone.rests();
  expect(phone.route).toBe('BillingScreen');
  await expect.poll(async () => (await phone.button('Plătește')).props.pointerEvents).not.toBe('none');
  await phone.tap('Plătește');
  expect((await phone.browser.view()).props.newSource.html).toContain('amount=142.50+lei');
});
