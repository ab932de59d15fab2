import type { SandboxPhone } from '../../sandbox/phones.ts';
import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const PLACED = 'Comandă plasată cu succes';
/** The topmost text comes last. */
const COVER = /Înregistrăm comanda\. Te rugăm să aștepți\.$/;
const CHARGE_OPEN = 'Plata cu cardul nu a fost confirmată';

/** Without a saved card, as Ana, the order opens the card gateway. */
async function renew(phone: Phone, person: 'ana' | 'andrei', faults: SandboxPhone['faults']) {
  await phone.signIn(person);
  await phone.click('Magazin');
  await phone.click('Telefoane la prețuri speciale');
  await phone.click(/Brisa 7/);
  await phone.click('Reinnoiesc abonamentul');
  await phone.click('Continuă');
  await phone.click('Confirmă datele');
  await phone.waitForText(person === 'ana' ? 'Plată online, cu cardul' : 'MASTERCARD');
  await phone.click(/^Am citit/);
  await phone.network.setPhone({ faults });
  phone.sendEvent(await phone.findButton('Trimite comanda'), 'topClick');
}

test('orders a phone with a new card, even if repeating the onboarding fails', async ({ phone }) => {
  await renew(phone, 'ana', { 'POST /oidc/api/user/continueOnboarding': { status: 503 } });
  await phone.browser.load();
  await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submitForm({ answer: 'yes' });
  await phone.waitForText(PLACED);
  expect(phone.getText()).not.toContain(CHARGE_OPEN);
  await expect.poll(phone.getSpeech).toEqual([expect.stringContaining(PLACED)]);
});

test('finds an order whose response was lost, and says that it isn’t paid', async ({ phone }) => {
  await renew(phone, 'ana', { 'POST /bl/api/cart/checkout': { isConnectionLost: true, isExecuted: true } });
  await phone.click('Vezi comanda');
  await phone.waitForText(PLACED);
  await phone.waitForText('Comanda nu este încă plătită.');
});

test('says on the summary that nothing was ordered, until the next tap on the button', async ({ phone }) => {
  await renew(phone, 'andrei', { 'GET /bl/api/cart': { status: 502 } });
  await phone.waitForText('comanda nu a fost trimisă');
  expect(phone.route).toBe('OrderSummaryScreen');
  await phone.click('Trimite comanda');
  await expect.poll(() => phone.route).toBe('NewCardScreen');
  expect(phone.getText()).not.toContain('comanda nu a fost trimisă');
});

const NEW_CARD = { number: '4000 0566 5566 5556', expiry: '08/31' };
for (const [payment, person, forms] of [
  ['a new card', 'ana', [NEW_CARD, { answer: 'yes' }]],
  ['a saved card', 'andrei', [{ answer: 'yes' }]],
  ['a card that the bank declines', 'andrei', [{ answer: 'no' }]],
] as const)
  test(`covers the app until the bank’s page of a slow order opens: ${payment}`, async ({ phone }) => {
    await renew(phone, person, { 'POST /bl/api/cart/checkout': { delayMs: 2000 } });
    await expect.poll(phone.getText).toMatch(COVER);
    phone.callApp('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
    phone.sendHostEvent('deepLinking', { deeplinkurl: 'https://localhost/new-kivo/roaming' });
    await phone.waitUntilIdle();
    expect(phone.route).toBe('NewCardScreen');
    await phone.browser.load();
    for (const form of forms) await phone.browser.submitForm(form);
    await phone.waitForText(PLACED);
    await phone.click('Înapoi la contul tău');
    await expect.poll(() => phone.route).toBe('RoamingScreen');
  });

test('opens the result in the next view if the host closes the app’s view during an order', async ({ phone }) => {
  const declined = { status: 400, body: { errorCode: 'stock' }, delayMs: 4000 };
  await renew(phone, 'ana', { 'POST /bl/api/cart/checkout': declined });
  await expect.poll(async () => (await phone.network.setPhone({})).faults).toEqual({}); // the order was sent
  phone.closeView();
  phone.returnToApp();
  phone.openView();
  await expect.poll(() => phone.route).toBe('DashboardScreen');
  await expect.poll(phone.getText).toMatch(COVER);
  await phone.findButton('Plasează o nouă comandă');
  expect(phone.getText()).toContain('comanda nu a fost trimisă');
});

test('keeps the bank’s page open in a second view that the host opens during an order', async ({ phone }) => {
  await renew(phone, 'andrei', { 'POST /bl/api/cart/checkout': { delayMs: 2000 } });
  await expect.poll(phone.getText).toMatch(COVER);
  phone.openView();
  await expect.poll(() => phone.route).toBe('NewCardScreen');
  await phone.browser.load();
  await phone.browser.submitForm({ answer: 'yes' });
  await phone.waitForText(PLACED);
});

test('uncovers the app if the host ends the session during an order', async ({ phone }) => {
  await renew(phone, 'andrei', { 'POST /bl/api/cart/checkout': { delayMs: 2000 } });
  await expect.poll(phone.getText).toMatch(COVER);
  phone.sendHostEvent('navigateToLandingScreen');
  await expect.poll(() => phone.route).toBe('LandingScreen');
  expect(phone.getText()).not.toMatch(COVER);
});
