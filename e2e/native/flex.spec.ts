import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const ACTIVATE = 'Activează Quorvel Flex';
/** Doesn't wait for the response, unlike `phone.click`. */
const tap = async (phone: Phone, label: string) => phone.sendEvent(await phone.findButton(label), 'topClick');

async function confirmDelivery(phone: Phone, address: string) {
  await phone.type('Adresă de livrare', address);
  await phone.click('Continuă');
  await phone.waitForText(`${address}, Sector 3`);
  await phone.click(/^Am citit/);
}

test('orders a plan with a new card, after the user has changed the address of a slow order', async ({ phone }) => {
  await phone.signIn('vlad', 'QuoFlexListScreen');
  await phone.click(/Flex 9/);
  await phone.click('Continuă'); // with a new number
  await phone.waitForText('Coșul meu');
  await phone.click('Continuă');
  await phone.click(/^Județ/);
  await phone.click('Sector 3');
  await confirmDelivery(phone, 'Str. Lungă 12');
  await phone.network.setPhone({ faults: { 'POST /bl/api/cart/checkout': { delayMs: 2000 } } });
  await tap(phone, ACTIVATE);
  await tap(phone, 'Înapoi');
  await phone.waitForText('Comanda nu a fost trimisă');
  expect(phone.route).toBe('QuoFlexDeliveryScreen');
  await confirmDelivery(phone, 'Str. Mică 3');
  for (const answer of ['no', 'yes']) {
    await phone.click(ACTIVATE);
    await phone.browser.load();
    await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
    await phone.browser.submitForm({ answer });
    if (answer === 'no') await phone.click('Închide');
  }
  await phone.waitForText('Plată confirmată');
});
