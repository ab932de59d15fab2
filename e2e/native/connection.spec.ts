import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from './test';
import type { View } from './viewTree';

const NOTICE = 'Lipsă conexiune internet';

test('shows no offline notice while the phone doesn’t know its connection, or for a moment without one', async ({
  phone,
}) => {
  await phone.signIn('elena');
  phone.connection.set('unknown');
  await sleep(2500);
  expect(phone.getText()).not.toContain(NOTICE);
  phone.connection.set('none');
  await sleep(1000);
  phone.leaveApp();
  await sleep(1500);
  phone.returnToApp();
  await sleep(500);
  phone.connection.set('wifi');
  await sleep(2000);
  expect(phone.getText()).not.toContain(NOTICE);
});

for (const [title, connection, isConnectionLost] of [
  ['the phone reports a connection', 'cellular', true],
  ['the operator responds, even if the phone still reports no connection', 'none', false],
] as const)
  test(`closes the offline notice when the user tries again and ${title}`, async ({ phone }) => {
    await phone.signIn('elena');
    await phone.network.setPhone({ faults: { 'GET /sca/prod/sca_landing_config_v2.json': { isConnectionLost } } });
    phone.connection.set('none');
    await phone.waitForText(NOTICE);
    phone.connection.setSilently(connection);
    await phone.click('Încearcă din nou');
    await expect.poll(phone.getText).not.toContain(NOTICE);
  });

test('adds a phone to the cart on Android at once after the connections have died without notice', async ({
  phone,
  platform,
}) => {
  test.skip(platform !== 'android');
  await phone.signIn('andrei', 'ProductListingScreen');
  await phone.click(/Brisa 7/);
  await phone.findButton('Reinnoiesc abonamentul');
  phone.network.hasDeadConnections = true;
  await phone.click('Reinnoiesc abonamentul');
  await phone.findButton('Continuă');
});

test('covers the whole window on iOS only while a sheet is open, because it may contain screens of the host', async ({
  phone,
  platform,
}) => {
  test.skip(platform !== 'ios');
  await phone.signIn('elena', 'PrepaidStartScreen');
  const countOverlays = () => phone.getViews().filter(({ viewName }) => viewName === 'RNSFullWindowOverlay').length;
  phone.connection.set('none');
  await phone.waitForText(NOTICE);
  expect(countOverlays()).toBe(0);
  phone.connection.set('wifi');
  await phone.click('Română');
  phone.connection.set('none');
  await expect.poll(countOverlays).toBe(1);
});

test('loads failed images again when the dashboard reloads', async ({ phone }) => {
  await phone.signIn('elena');
  const isImage = (file: string) => (view: View) => JSON.stringify(view.props.source)?.includes(file);
  const files = ['club.svg', 'roaming.svg']; // a tile and an offer
  const findImages = () => Promise.all(files.map((file) => phone.findView(isImage(file), file)));
  for (const image of await findImages()) phone.sendEvent(image, 'topError', { error: 'offline' });
  await expect.poll(() => files.filter((file) => phone.getViews().some(isImage(file)))).toEqual([]);
  await phone.click(/Actualizează$/);
  await findImages();
});
