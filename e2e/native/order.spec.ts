import type { SandboxPhone } from '../../sandbox/phones.ts';
import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const PLACED = 'Comandă plasată cu succes';
const CHARGE_OPEN = 'Plata cu cardul nu a fost confirmată';

/** Ana has no saved card, so the order opens the card gateway. */
async function renewWithNewCard(phone: Phone, faults: SandboxPhone['faults'] = {}) {
  await phone.signIn('ana');
  await phone.click('Magazin');
  await phone.click('Telefoane la prețuri speciale');
  await phone.click(/Brisa 7/);
  await phone.click('Reinnoiesc abonamentul');
  await phone.click('Continuă');
  await phone.click('Confirmă datele');
  await phone.waitForText('Plată online, cu cardul');
  await phone.click(/^Am citit/);
  await phone.network.setPhone({ faults });
  phone.sendEvent(await phone.findButton('Trimite comanda'), 'topClick');
}

test('orders a phone with a new card, even if repeating the onboarding fails', async ({ phone }) => {
  await renewWithNewCard(phone, { 'POST /oidc/api/user/continueOnboarding': { status: 503 } });
  await phone.browser.load();
  await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submitForm({ answer: 'yes' });
  await phone.waitForText(PLACED);
  expect(phone.getText()).not.toContain(CHARGE_OPEN);
  await expect.poll(phone.getSpeech).toEqual([expect.stringContaining(PLACED)]);
});

test('finds an order whose response was lost, and warns that the card payment is unconfirmed', async ({ phone }) => {
  await renewWithNewCard(phone, { 'POST /bl/api/cart/checkout': { isConnectionLost: true, isExecuted: true } });
  await phone.click('Vezi comanda');
  await phone.waitForText(PLACED);
  await phone.waitForText(CHARGE_OPEN);
});

test('opens the card page of a slow order after the user has gone back and added a phone again', async ({ phone }) => {
  await renewWithNewCard(phone, { 'POST /bl/api/cart/checkout': { delayMs: 3000 } });
  await phone.waitForText('Îți trimitem comanda');
  for (const screen of ['CollectShippingAddressScreen', 'ShoppingCartScreen', 'ProductDetailsScreen'] as const) {
    phone.sendEvent(await phone.findButton('Închide'), 'topClick');
    await expect.poll(() => phone.route).toBe(screen);
  }
  phone.sendEvent(await phone.findButton('Reinnoiesc abonamentul'), 'topClick');
  await expect.poll(() => phone.route, { timeout: 10_000 }).toBe('NewCardScreen');
  await phone.browser.load();
  await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submitForm({ answer: 'yes' });
  await phone.waitForText(PLACED);
  expect(phone.getText()).not.toContain(CHARGE_OPEN);
  await phone.click('Înapoi la contul tău');
  await phone.open('ShoppingCartScreen');
  await phone.waitForText('Brisa 7'); // added after the order
});
