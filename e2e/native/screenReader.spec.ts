import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

/** Irina's bank asks her to approve every payment. */
async function startTopUp(phone: Phone) {
  await phone.signIn('irina', 'TopUpDashboardScreen');
  await phone.waitForText('Reactivează oferta');
  await phone.click('Reîncarcă');
  await phone.click('Plătește');
  await expect.poll(phone.getWaitMessages).toContain('Se încarcă');
}

test('tells screen readers that a card payment is running and has succeeded', async ({ phone }) => {
  await startTopUp(phone);
  await phone.browser.load();
  await expect.poll(phone.getSpeech).toEqual(['(web page)']);
  await phone.browser.submitForm({ answer: 'yes' });
  const result = expect.stringMatching(/^Plată finalizată\nAi reîncărcat cu 5€/);
  await expect.poll(phone.getSpeech).toEqual(['(web page)', result]);
});

test('tells screen readers that a card payment has failed', async ({ phone }) => {
  await startTopUp(phone);
  await phone.network.setPhone({ faults: { 'GET /bank': { status: 500 } } });
  await phone.browser.load();
  await expect.poll(phone.getSpeech).toEqual([expect.stringContaining('Plata nu a fost efectuată')]);
});

test('tells screen readers that a bill may have been paid', async ({ phone }) => {
  await phone.signIn('ana', 'BillingScreen');
  await phone.network.setPhone({ faults: { 'POST /bank': { isConnectionLost: true } } });
  await phone.click('Plătește factura');
  await phone.click('Plătește');
  await phone.browser.load();
  await phone.browser.submitForm({ answer: 'yes' });
  await expect.poll(phone.getSpeech).toContainEqual(expect.stringMatching(/^Nu știm dacă ultima plată a fost făcută/));
});

test('moves screen readers from the field for a top-up code to the result', async ({ phone }) => {
  await phone.signIn('elena', 'TopUpDashboardScreen');
  await phone.click('Reîncarcă');
  await phone.click('Modifică modalitatea de plată');
  await phone.click('Folosește un cod de reîncărcare');
  await phone.click('Continuă');
  await phone.type('Cod reîncărcare', '12345678901234', { keepsFocus: true });
  await phone.click('Reîncarcă');
  const result = expect.stringMatching(/^Plată finalizată/);
  await expect.poll(() => phone.nativeCalls).toContainEqual(['screenReader.focus', result]);
});

test('tells screen readers only once that a number has been changed', async ({ phone }) => {
  await phone.signIn('elena', 'ChangeYourNumberScreen');
  await phone.click(/^Silver/);
  await phone.click('0722334455');
  await phone.click('Schimbă numărul');
  const question = expect.stringMatching(/^Sigur vrei să schimbi numărul/);
  await expect.poll(phone.getSpeech).toEqual([question]);
  await phone.click('Da, schimb numărul');
  await expect.poll(phone.getSpeech).toEqual([question, expect.stringMatching(/^Schimbare număr finalizată/)]);
});

test('keeps screen readers in the open tray, and returns them to its tab', async ({ phone }) => {
  const greeting = 'Bună Elena Marin';
  await phone.signIn('elena');
  await phone.waitForText(greeting);
  expect(phone.getReachableTexts()).toContain(greeting);
  await phone.click('Servicii');
  await expect.poll(phone.getSpeech).toEqual(['Servicii']);
  expect(phone.getReachableTexts()).not.toContain(greeting);
  await phone.click('Închide');
  await expect.poll(phone.getSpeech).toEqual(['Servicii', 'Servicii']);
  expect(phone.getReachableTexts()).toContain(greeting);
});

test('moves screen readers to the first error of a form, and again after another attempt', async ({ phone }) => {
  await phone.signIn('andrei', 'RequireServiceScreen');
  await phone.click('Trimite solicitarea');
  const first = 'Selectează producătorul telefonului';
  await expect.poll(phone.getSpeech).toEqual([first]);
  await phone.click('Trimite solicitarea');
  await expect.poll(phone.getSpeech).toEqual([first, first]);
});

test('reads only the chosen amount of a top-up before the button that pays', async ({ phone }) => {
  await phone.signIn('elena', 'TopUpDashboardScreen');
  await phone.click('Reîncarcă');
  const wheel = await phone.findView(({ props }) => props.accessibilityRole === 'adjustable', 'wheel');
  phone.sendEvent(wheel, 'topAccessibilityAction', { actionName: 'increment' });
  await phone.waitForText('67.75 Lei');
  const texts = phone.getReachableTexts();
  expect(texts.slice(texts.indexOf('Credit'))).toEqual([
    'Credit',
    'Credit, 11 €',
    '€',
    '67.75 Lei (TVA inclus)',
    'Modalitatea de plată',
    'Modifică modalitatea de plată, restrâns',
    'Visa, card terminat în 4821, expiră în 03/2029',
    'Plătește',
  ]);
});

test('reads a bill’s services and numbers, and its payment form with labels', async ({ phone }) => {
  await phone.signIn('ana');
  for (const line of [/^5500101-1/, /^7100201/]) await phone.click(line);
  await phone.open('BillingScreen');
  await phone.click('Detalii factură, TV Digital, Internet');
  const numbers = ['Cod Client, CID-1001', 'Număr factură, 7001'];
  expect(phone.getReachableTexts()).toEqual(
    expect.arrayContaining(phone.isIOS ? numbers.flatMap((text) => text.split(', ')) : numbers),
  );
  await phone.click('Plătește factura');
  await phone.click('Modifică suma');
  expect(phone.getReachableTexts()).toContain(phone.isIOS ? 'Sumă, 142.5' : '142.5, Sumă');
  await phone.click('Modifică datele');
  expect(phone.getReachableTexts()).toContain(phone.isIOS ? 'Email, ana.pop@example.ro' : 'ana.pop@example.ro, Email');
});

test('reads the price after a discount first', async ({ phone }) => {
  await phone.signIn('andrei', 'QuoFlexListScreen');
  await phone.click(/Flex 9/);
  await phone.click('Continuă');
  expect(phone.getReachableTexts()).toContain('0€ în loc de 9€');
});

test('says which step of the registration is the current one, and which answers are open', async ({ phone }) => {
  await phone.signIn('elena', 'PrepaidStartScreen');
  await phone.click(/^Ce date/);
  const texts = phone.getReachableTexts();
  expect(texts).toEqual(
    expect.arrayContaining(['Introducere, selectat', 'Tipul clientului', 'Finalizare înregistrare']),
  );
  expect(texts).toContain('Ce date sunt obligatorii?, extins');
  expect(texts).toContain('De ce este nevoie de înregistrare?, restrâns');
});
