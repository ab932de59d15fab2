import { setTimeout as sleep } from 'node:timers/promises';
import { runInNewContext } from 'node:vm';
import type { SandboxPhone } from '../../sandbox/phones.ts';
import { isWebView } from './browser.ts';
import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const PAYMENT_FAILED_TEXT = 'Plata nu a fost efectuată';
const NO_RESPONSE_TEXT = 'Nu am primit confirmarea plății.';

/** Irina's bank asks her to approve every payment. */
async function payWithCard(phone: Phone, faults: SandboxPhone['faults'] = {}, page?: { isComplete: boolean }) {
  await phone.signIn('irina', 'TopUpDashboardScreen');
  await phone.network.setPhone({ faults });
  await phone.waitForText('Reactivează oferta');
  await phone.click('Reîncarcă');
  await phone.click('Plătește');
  await phone.browser.load(page);
}
const SUCCESS_URL = 'http://operator.localhost/payment/done';
const confirmPayment = ({ browser }: Phone) => browser.submitForm({ answer: 'yes' });
const crashPage = ({ browser, isIOS }: Phone) =>
  browser.sendViewEvent(isIOS ? 'topContentProcessDidTerminate' : 'topRenderProcessGone', { didCrash: false });

for (const [title, faults, afterLoad, text] of [
  ['the first page is unreachable', { 'GET /bank': { isConnectionLost: true } }, undefined, PAYMENT_FAILED_TEXT],
  ['the first page returns a server error', { 'GET /bank': { status: 500 } }, undefined, PAYMENT_FAILED_TEXT],
  ['the bank’s response is lost', { 'POST /bank': { isConnectionLost: true } }, confirmPayment, NO_RESPONSE_TEXT],
  ['the bank returns an error', { 'POST /bank': { status: 502 } }, confirmPayment, NO_RESPONSE_TEXT],
  ['the system closes the page in the background', {}, crashPage, NO_RESPONSE_TEXT],
] as const)
  test(`shows the outcome of a card payment when ${title}`, async ({ phone }) => {
    await payWithCard(phone, faults, { isComplete: false }); // banks' pages may submit themselves before that
    await afterLoad?.(phone);
    await phone.waitForText(text);
  });

test('calls the outcome unknown if a payment’s first page fails after the user has reloaded it', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Plătește factura');
  await phone.click('Plătește');
  await phone.browser.load();
  await phone.network.setPhone({ faults: { 'POST /gateway': { status: 500 } } });
  await phone.click('Actualizează');
  await phone.browser.load();
  await phone.waitForText('Nu știm dacă ultima plată a fost făcută');
});

/** A fault is removed once it has been applied to a request. */
const hasRequestedFaultyPage = async ({ network }: Phone) =>
  Object.keys((await network.setPhone({})).faults).length === 0;
const HANGING = { delayMs: 8000 };
for (const [title, call, fault] of [
  ['returns an error', 'GET /payment/done', { status: 500 }],
  ['doesn’t exist', 'GET /payment/done', { status: 404 }],
  ['hangs', 'GET /payment/done', HANGING],
  ['is opened by a form and returns an error', 'POST /payment/done', { status: 502 }],
] as const)
  test(`requests the operator’s page after a card payment, and reports the payment even if the page ${title}`, async ({
    phone,
  }) => {
    await payWithCard(phone, { [call]: fault });
    const isForm = call.startsWith('POST');
    const page = phone.browser.submitForm({ answer: 'yes' }, isForm ? SUCCESS_URL : undefined);
    await phone.waitForText('Ai reîncărcat cu');
    expect(await hasRequestedFaultyPage(phone)).toBe(true);
    await page;
  });

test('reports a payment if the user leaves while the operator’s page loads', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.click('Plătește factura');
  await phone.click('Plătește');
  await phone.browser.load();
  await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.network.setPhone({ faults: { 'GET /payment/done': HANGING } });
  const page = phone.browser.submitForm({ answer: 'yes' });
  await expect.poll(() => hasRequestedFaultyPage(phone)).toBe(true);
  await phone.click('Înapoi');
  await phone.waitForText('Soldul va fi actualizat');
  await page;
});

for (const [title, call, text] of [
  ['first page', 'POST /gateway', PAYMENT_FAILED_TEXT],
  ['operator’s page at the end', 'GET /payment/done', 'Plată finalizată'],
] as const)
  test(`closes a bill’s payment pages if the ${title} fails below another screen`, async ({ phone }) => {
    await phone.signIn('ana', 'BillingScreen');
    await phone.click('Plătește factura');
    await phone.click('Plătește');
    await phone.network.setPhone({ faults: { [call]: { status: 500, delayMs: 2000 } } });
    const pay = async () => {
      await phone.browser.load();
      if (call === 'POST /gateway') return;
      await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
      await confirmPayment(phone);
    };
    const payment = pay();
    await expect.poll(() => hasRequestedFaultyPage(phone)).toBe(true);
    await phone.open('SimReplacementScreen'); // for example from a notification
    await payment;
    await phone.click('Înapoi');
    expect(phone.route).toBe('PaymentWebView');
    await phone.waitForText(text);
    expect(phone.getViews().some(isWebView)).toBe(false); // otherwise, the user could pay again
  });

test('keeps another screen open when the card page below it fails', async ({ phone }) => {
  await phone.signIn('radu', 'OfferInAdvanceScreen');
  await phone.click('Returnează creditul primit');
  await phone.waitForText('Datorie');
  await phone.click('Returnează creditul primit');
  await phone.network.setPhone({ faults: { 'POST /gateway': { status: 500, delayMs: 2000 } } });
  const page = phone.browser.load();
  await expect.poll(() => hasRequestedFaultyPage(phone)).toBe(true);
  await phone.open('RoamingScreen');
  await page;
  await phone.waitUntilIdle();
  expect(phone.route).toBe('RoamingScreen');
});

test('shows no spinner when a script changes the page’s address', async ({ phone }) => {
  await payWithCard(phone);
  phone.browser.pushState('/step-2');
  await phone.waitUntilIdle();
  const spinners = phone.getViews().filter(({ viewName }) => /ActivityIndicator|ProgressBar/.test(viewName));
  expect(spinners).toEqual([]);
});

test('reloads a page that was opened by a form', async ({ phone }) => {
  await phone.click('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submitForm({ username: 'elena.marin', password: 'wrong' });
  const { tag } = await phone.browser.findWebView();
  await phone.click('Actualizează');
  expect(phone.nativeCalls).toContainEqual(['RNCWebView.reload']);
  if (!phone.isIOS) await expect.poll(async () => (await phone.browser.findWebView()).tag).not.toBe(tag);
});

test('opens the bank’s app', async ({ phone }) => {
  await payWithCard(phone);
  const address = phone.isIOS ? 'bank://confirm' : 'intent://confirm#Intent;scheme=bank;package=ro.bank;end';
  expect(await phone.browser.mayOpen(address, 'other')).toBe(false); // by a script
  expect(phone.nativeCalls).toContainEqual([
    phone.isIOS ? 'LinkingManager.openURL' : 'IntentAndroid.openURL',
    'bank://confirm',
  ]);
});

for (const [title, canGoBack, text] of [
  ['continues a payment when Android has tried to load the bank’s app as a page', true, 'Ai reîncărcat cu'],
  ['calls the outcome unknown if Android can’t go back to the bank’s page then', false, NO_RESPONSE_TEXT],
] as const)
  test(title, async ({ startApp, platform }) => {
    test.skip(platform !== 'android');
    // The app is too busy to respond before the web view opens a link itself.
    const phone = startApp({ nativeOverrides: { RNCWebViewModule: { shouldStartLoadWithLockIdentifier() {} } } });
    await payWithCard(phone);
    await phone.browser.openLink('bank://confirm');
    expect(phone.nativeCalls).toContainEqual(['RNCWebView.goBack']);
    if (canGoBack) phone.browser.goBack();
    phone.returnToApp();
    await sleep(1100); // the app waits a second for the previous page
    if (canGoBack) await confirmPayment(phone);
    await phone.waitForText(text);
  });

test('allows redirects and frames in the club, but opens links to other sites outside the app', async ({ phone }) => {
  await phone.signIn('elena');
  const navigation = { url: 'http://operator.localhost/' };
  await phone.open('DashboardWebviewScreenLoyalty', { item: { extraInfo: { navigation } } });
  const otherSite = 'http://club.localhost/';
  expect(await phone.browser.mayOpen(otherSite, 'other')).toBe(true);
  await phone.browser.load();
  expect(await phone.browser.mayOpen(otherSite, 'click')).toBe(false);
  expect(await phone.browser.mayOpen('data:text/html,', 'other', false)).toBe(true);
});

test('gives the location only to the operator’s site on Android', async ({ phone }) => {
  test.skip(phone.isIOS, 'iOS asks the user for each site.');
  const { browser } = phone;
  /** The library gives the location to every page, unless it is switched off for the web view. */
  const canReadLocation = async () => (await browser.findWebView()).props.geolocationEnabled ?? true;
  await phone.signIn('elena', 'ShopsMapScreen');
  expect(await canReadLocation()).toBe(true); // the map can request it at once
  await browser.load();
  expect(await canReadLocation()).toBe(true);

  const otherSite = 'http://strangers.localhost/';
  expect(await browser.mayOpen(otherSite, 'click')).toBe(true);
  await expect.poll(canReadLocation).toBe(false); // before the page has loaded
  await browser.openLink(otherSite);
  await phone.waitUntilIdle();
  expect(await canReadLocation()).toBe(false);
  await browser.openLink('http://operator.localhost/magazine-quorvel');
  await expect.poll(canReadLocation).toBe(true);

  await browser.mayOpen('data:text/html,', 'other'); // a frame inside the page
  await phone.waitUntilIdle();
  expect(await canReadLocation()).toBe(true);
  browser.sendViewEvent('topLoadingFinish', { url: otherSite }); // a form or the page's history led to a 404 page
  await expect.poll(canReadLocation).toBe(false);
});

test('reloads a page once on Android if its scripts ran before the app’s data arrived', async ({ phone }) => {
  await phone.signIn('elena');
  const navigation = { url: 'http://operator.localhost/' };
  await phone.open('DashboardWebviewScreenLoyalty', { item: { extraInfo: { navigation } } });
  await phone.browser.load();
  const messages: string[] = [];
  const stored = new Map<string, string>();
  runInNewContext((await phone.browser.findWebView()).props.injectedJavaScript, {
    location: { origin: 'http://operator.localhost' },
    localStorage: {
      getItem: (key: string) => stored.get(key),
      setItem: (key: string, text: string) => stored.set(key, text),
    },
    document: { scripts: ['of the page'] },
    ReactNativeWebView: { postMessage: (message: string) => messages.push(message) },
  });
  expect(stored.get('X-React-Cookie')).toBeTruthy();
  for (const data of [...messages, ...messages]) phone.browser.sendPageEvent('Message', { url: navigation.url, data });
  expect(phone.nativeCalls.filter(([call]) => call === 'RNCWebView.reload')).toHaveLength(phone.isIOS ? 0 : 1);
});

test('deletes cached pages on Android when no user is signed in', async ({ phone }) => {
  test.skip(phone.isIOS, 'On iOS, only the host can do that.');
  phone.sendEvent(await phone.findView(({ props }) => props.newSource?.baseUrl, 'empty page'), 'topLoadingFinish');
  await expect.poll(() => phone.nativeCalls).toContainEqual(['RNCWebView.clearCache', true]);
});

test('removes the assistant’s tokens at the next start if the app was closed with it open', async ({
  phone,
  startApp,
}) => {
  await phone.signIn('elena');
  const { findView } = startApp({ memory: phone.memory });
  const cleaningWebView = await findView(({ props }) => props.newSource?.baseUrl, 'empty page');
  expect(cleaningWebView.props.newSource.html).toContain('localStorage.removeItem("refreshToken")');
});

test('shows notices instead of web pages and downloads while Android’s web view is disabled', async ({
  phone,
  startApp,
  platform,
}) => {
  test.skip(platform !== 'android');
  const restartedPhone = startApp({ memory: { ...phone.memory, hasNoWebView: true } });
  await restartedPhone.signIn('ana', 'BillingScreen');
  await restartedPhone.click('Detalii factură');
  await restartedPhone.click('Descarcă factura');
  await restartedPhone.waitForText('factura nu a fost descărcată');
  expect(restartedPhone.nativeCalls).not.toContainEqual(expect.arrayContaining(['ReactNativeBlobUtil.fetchBlob']));
  await restartedPhone.open('UpdateProfileScreen');
  await restartedPhone.findButton('Încearcă din nou');
});
