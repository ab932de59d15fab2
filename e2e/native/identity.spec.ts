import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

const SELECTION = 'POST /dxl-aws-sso/api/identity/selectedidentity/sca';
const [FIRST_LINE, SECOND_LINE] = ['40700100104', '40700100114'];
const [FIRST_DATA, SECOND_DATA] = ['42.70 GB', '3.10 GB'];

/** Signs in, and selects the first line in the selector. */
async function signIn(phone: Phone) {
  await phone.signIn('andrei');
  await phone.click('4400104');
  await phone.click(FIRST_LINE);
  await phone.waitForText(FIRST_DATA);
}

async function refresh(phone: Phone) {
  await phone.waitUntilIdle();
  await phone.click(/Actualizează$/);
}

test('switches lines in the tray, and restores the app’s line after a switch on the web', async ({ phone }) => {
  await signIn(phone);
  await phone.click('Servicii');
  await phone.network.setPhone({ faults: { [SELECTION]: { isConnectionLost: true, isExecuted: true } } });
  await phone.click(SECOND_LINE);
  await phone.waitForText(SECOND_DATA);

  await phone.network.setPhone({ chosenLines: { andrei: `SUB-${FIRST_LINE}` } });
  phone.leaveApp();
  phone.returnToApp();
  await phone.click('Închide'); // the selector asks which line to keep
  await refresh(phone);
  await phone.waitForText(SECOND_DATA);
  expect(phone.getText()).not.toContain(FIRST_DATA);
});

test('keeps the current line when the selector is closed during a selection', async ({ phone }) => {
  await signIn(phone);
  await phone.click('Servicii');
  await phone.click('Schimbă identitatea');
  await phone.click('4400104');
  await phone.network.setPhone({ faults: { [SELECTION]: { delayMs: 1000, isExecuted: true } } });
  await expect.poll(async () => (await phone.findButton(SECOND_LINE)).props.pointerEvents).not.toBe('none');
  await phone.tap(SECOND_LINE);
  const getServiceLine = async () => (await phone.network.setPhone({})).chosenLines.andrei;
  await expect.poll(getServiceLine).toBe(`SUB-${SECOND_LINE}`);
  await phone.tap('Închide');
  await refresh(phone);
  await phone.waitForText(FIRST_DATA);
  expect(phone.getText()).not.toContain(SECOND_DATA);
});

test('keeps the current line when the service refuses another one', async ({ phone }) => {
  await signIn(phone);
  await phone.click('Servicii');
  await phone.network.setPhone({ faults: { [SELECTION]: { status: 500, isExecuted: true } } });
  await phone.click(SECOND_LINE);
  await phone.click('Alege contul');
  await phone.click('Închide');
  await refresh(phone);
  await phone.waitForText(FIRST_DATA);
  await phone.click('Servicii');
  await phone.click(SECOND_LINE); // the tray still lists the lines
  await phone.waitForText(SECOND_DATA);
});

test('tops up the app’s only line after another one was linked and selected on the web', async ({ phone }) => {
  await phone.signIn('elena');
  await phone.click(/7\.35/);
  await phone.waitForText('61.59 Lei');
  await phone.network.linkLineOnWeb();
  phone.leaveApp();
  phone.returnToApp();
  await phone.click('Plătește');
  await phone.waitForText('Ai reîncărcat cu 10€ credit cartela cu numărul 0700100103.');
  const { topUps } = await phone.network.setPhone({});
  expect(topUps).toEqual([{ number: '40700100103', line: 'SUB-40700100103' }]);
  await phone.click('Înapoi la contul tău');
  await phone.waitForText('40700191001'); // the selector offers the new line, too
});

test('opens other screens while a drop-down list of the selector is open', async ({ phone }) => {
  const [company, subsidiary] = ['Stoica Construct Grup', /^Stoica Transport/];
  await phone.signIn('gabriela');
  await phone.click(company);
  await phone.click('Codul fiscal al companiei');
  await phone.findButton(subsidiary);
  await phone.open('CameraScreen');
  await phone.open('DashboardScreen');
  await phone.click(subsidiary);
  await phone.click(/^Codul fiscal al companiei, Stoica Transport/);
  phone.sendHostEvent('deepLinking', { deeplinkurl: 'https://localhost/new-kivo/roaming' });
  await phone.waitForText('Unde mergi?');
  await expect.poll(phone.getText).not.toContain('Codul fiscal al companiei'); // the new screen has its own selector
  await phone.click(company);
  await phone.click('Codul fiscal al companiei');
  await phone.click(subsidiary);
});

test('closes the selector when the user links a new service', async ({ phone }) => {
  await signIn(phone);
  await phone.click('Servicii');
  await phone.click('Schimbă identitatea');
  await phone.click(/^Asociaz/);
  await expect.poll(() => phone.route).toBe('AssociateServicesScreen');
  await phone.browser.load();
  await phone.click('Închide');
  await expect.poll(() => phone.route).toBe('DashboardScreen');
  await expect.poll(() => phone.getText()).not.toContain('4400104');
});

test('lets a customer without a mobile line log out', async ({ phone }) => {
  await phone.signIn('lidia');
  await phone.waitForText('Schimbă identitatea');
  await phone.click('Închide');
  await phone.click('Da, mă deconectez');
  await phone.waitForText('Intră în cont cu user si parolă');
});
