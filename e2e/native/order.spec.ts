import type { SandboxPhone } from '../../sandbox/phones.ts';
import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const PLACED = 'Comandă plasată cu succes';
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

const NEW_CARD = { number: '4000 0566 5566 5556', expiry: '08/31' };
for (const [payment, person, forms] of [
  ['a new card', 'ana', [NEW_CARD, { answer: 'yes' }]],
  ['a saved card', 'andrei', [{ answer: 'yes' }]],
  ['a card that the bank declines', 'andrei', [{ answer: 'no' }]],
] as const)
  test(`opens the bank’s page of a slow order after the user has added another phone: ${payment}`, async ({
    phone,
  }) => {
    await renew(phone, person, { 'POST /bl/api/cart/checkout': { delayMs: 3000 } });
    await phone.waitForText('Înregistrăm comanda. ');
    for (const screen of ['CollectShippingAddressScreen', 'ShoppingCartScreen', 'ProductDetailsScreen'] as const) {
      phone.sendEvent(await phone.findButton('Închide'), 'topClick');
      await expect.poll(() => phone.route).toBe(screen);
    }
    phone.sendEvent(await phone.findButton('Reinnoiesc abonamentul'), 'topClick');
    await expect.poll(() => phone.route, { timeout: 10_000 }).toBe('NewCardScreen');
    await phone.browser.load();
    for (const form of forms) await phone.browser.submitForm(form);
    await phone.waitForText(PLACED);
    await phone.click('Înapoi la contul tău');
    await phone.open('ShoppingCartScreen');
    await phone.waitForText('Brisa 7'); // added after the order
  });

test('says that a slow order was declined, after the user has gone back', async ({ phone }) => {
  const declined = { status: 400, body: { errorCode: 'stock' }, delayMs: 2000 };
  await renew(phone, 'andrei', { 'POST /bl/api/cart/checkout': declined });
  await phone.waitForText('Înregistrăm comanda. ');
  phone.sendEvent(await phone.findButton('Închide'), 'topClick');
  await phone.waitForText('comanda nu a fost trimisă');
  await phone.findButton('Plasează o nouă comandă');
});
