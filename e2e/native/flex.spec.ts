import type { Phone } from './phone.ts';
import { test } from './test.ts';

const ACTIVATE = 'Activează Quorvel Flex';

async function confirmDelivery(phone: Phone, address: string) {
  await phone.type('Adresă de livrare', address);
  await phone.click('Continuă');
  await phone.waitForText(`${address}, Sector 3`);
  await phone.click(/^Am citit/);
}

test('orders a plan with a new card, after the bank has declined another and the user has changed the address', async ({
  phone,
}) => {
  await phone.signIn('vlad', 'QuoFlexListScreen');
  await phone.click(/Flex 9/);
  await phone.click('Continuă'); // with a new number
  await phone.waitForText('Coșul meu');
  await phone.click('Continuă');
  await phone.click(/^Județ/);
  await phone.click('Sector 3');
  await confirmDelivery(phone, 'Str. Lungă 12');
  for (const answer of ['no', 'yes']) {
    await phone.click(ACTIVATE);
    await phone.browser.load();
    await phone.browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
    await phone.browser.submitForm({ answer });
    if (answer === 'yes') break;
    await phone.click('Închide');
    await phone.click('Înapoi');
    await confirmDelivery(phone, 'Str. Mică 3');
  }
  await phone.waitForText('Plată confirmată');
});
