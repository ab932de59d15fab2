import type { SandboxPhone } from '../../sandbox/phones.ts';
import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const PLACED = 'Comandă plasată cu succes';
const CHARGE_OPEN = 'Plata cu cardul nu a fost confirmată';

/** Ana has no saved card. */
async function renewWithNewCard(phone: Phone, troubles: SandboxPhone['troubles'] = {}) {
  await phone.signIn('ana');
  await phone.press('Magazin');
  await phone.press('Telefoane la prețuri speciale');
  await phone.press(/Brisa 7/);
  await phone.press('Reinnoiesc abonamentul');
  await phone.press('Continuă');
  await phone.press('Confirmă datele');
  await phone.sees('Plată online, cu cardul');
  await phone.press(/^Am citit/);
  await phone.network.set({ troubles });
  await phone.press('Trimite comanda');
}

test('a phone is ordered with a new card, though its contract can not be said once more', async ({ phone }) => {
  await renewWithNewCard(phone, { 'POST /oidc/api/user/continueOnboarding': { status: 503 } });
  await phone.browser.load();
  await phone.browser.submit({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submit({ answer: 'yes' });
  await phone.sees(PLACED);
  expect(phone.texts()).not.toContain(CHARGE_OPEN);
});

test('an order whose answer is lost is found, without a word on its card', async ({ phone }) => {
  await renewWithNewCard(phone, { 'POST /bl/api/cart/checkout': { isCut: true, isCarriedOut: true } });
  await phone.press('Vezi comanda');
  await phone.sees(PLACED);
  await phone.sees(CHARGE_OPEN);
});
