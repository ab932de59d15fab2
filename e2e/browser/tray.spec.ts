import { expect, type Page, test } from '@playwright/test';
import { mobileLine } from '../../sandbox/people';
import { pressBack, recordHostCalls, setPhone, startAs } from './sandbox';
import { clickUntilVisible } from './touch';

const servicesButton = (page: Page) => page.getByRole('button', { name: 'Servicii', exact: true });
const accountButton = (page: Page) => page.getByRole('button', { name: 'Contul meu' });
const trayItem = (page: Page, name: string | RegExp) => page.getByRole('dialog').getByRole('button', { name });
/** The first card is the selected line. */
const firstTrayItem = (page: Page) => page.getByTestId('subTrayItem0');

test('shows the figures of another line selected in the tray, also at the next start', async ({ page }) => {
  await startAs(page, 'andrei');
  await servicesButton(page).click();
  await expect(firstTrayItem(page)).toHaveText('40700100104');
  await trayItem(page, '40700100114').click();
  await expect(page.getByText('3.10 GB')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.reload();
  await expect(page.getByText('3.10 GB')).toBeVisible();
  await servicesButton(page).click();
  await expect(firstTrayItem(page)).toHaveText('40700100114');
  await expect(trayItem(page, '40700100114')).toHaveCount(1);
});

test('renders hundreds of lines as they scroll into view, and selects one of the last', async ({ page }) => {
  const numbers = [
    '40700100105',
    '40700100115',
    ...Array.from({ length: 400 }, (_, index) => `${40710000000 + index}`),
  ];
  const body = numbers.map((number) => mobileLine(number, '4400105'));
  await startAs(page, 'gabriela', 'LandingScreen');
  await setPhone(page, {
    faults: { 'POST /dxl-identity-selector/bans/subscribers': { status: 200, body, isPermanent: true } },
  });
  await startAs(page, 'gabriela');
  await servicesButton(page).click();
  await expect(firstTrayItem(page)).toHaveText('40700100105');
  await expect(trayItem(page, '40710000399')).toBeInViewport(); // the latest line
  expect(await page.getByTestId(/^subTrayItem\d/).count()).toBeLessThan(50);

  await firstTrayItem(page).hover();
  await page.mouse.wheel(100_000, 0);
  await trayItem(page, '40700100115').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await servicesButton(page).click();
  await expect(firstTrayItem(page)).toHaveText('40700100115');
  await expect(firstTrayItem(page)).toBeInViewport();
});

test('selects a line even if the response is lost', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('42.70 GB')).toBeVisible();
  const selectLineRequest = 'POST /dxl-aws-sso/api/identity/selectedidentity/sca';
  await setPhone(page, { faults: { [selectLineRequest]: { isConnectionLost: true, isExecuted: true } } });
  await servicesButton(page).click();
  await trayItem(page, '40700100114').click();
  await expect(page.getByText('3.10 GB')).toBeVisible();
});

test('closes the tray with the back key, then minimises the app', async ({ page }) => {
  await startAs(page, 'elena');
  await accountButton(page).click();
  await expect(trayItem(page, /^Carduri/)).toBeInViewport();
  const hostCalls = await recordHostCalls(page);
  await pressBack(page);
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(hostCalls).not.toContain('minimizeApp()');
  await pressBack(page);
  await expect.poll(() => hostCalls).toContain('minimizeApp()');
});

test('keeps the second tap of a double tap from reaching the dashboard below', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 }); // the top-up tile is below the card
  await startAs(page, 'elena');
  await expect(page.getByText('7.35')).toBeVisible();
  await accountButton(page).click();
  const card = trayItem(page, /^Carduri/);
  await card.click({ trial: true }); // waits until the tray has opened
  const { x, y, width, height } = (await card.boundingBox()) as DOMRect;
  const hostCalls = await recordHostCalls(page);
  await card.click();
  await page.waitForTimeout(100);
  await page.mouse.click(x + width / 2, y + height / 2);
  await accountButton(page).click(); // fails if the top-up sheet has opened
  await expect(card).toBeInViewport();
  expect(hostCalls).toEqual(['showCreditCard()']);
});

test('requires a password before showing the saved cards', async ({ page }) => {
  await startAs(page, 'cristina');
  await accountButton(page).click();
  await trayItem(page, /^Carduri/).click();
  await expect(page.getByText('Intră în cont dacă vrei să modifici datele cardurilor tale')).toBeInViewport();
  await page.getByRole('button', { name: 'Renunță' }).click();
  await accountButton(page).click(); // the tray works again
  await expect(trayItem(page, 'Intră în cont')).toBeVisible();
});

test('updates the dashboard after a change of name and a new line', async ({ page }) => {
  const webPage = page.frameLocator('iframe');
  await startAs(page, 'andrei');
  await accountButton(page).click();
  await trayItem(page, /^Profil/).click();
  await webPage.getByLabel('Prenume').fill('Andrei Ștefan');
  await webPage.getByRole('button', { name: 'Salvează' }).click();
  await expect(page.getByText('Bună Andrei Ștefan Popescu')).toBeVisible();

  await servicesButton(page).click();
  await trayItem(page, /^Asociază/).click();
  await webPage.getByRole('button', { name: 'Un număr de telefon' }).click();
  await servicesButton(page).click();
  await expect(firstTrayItem(page)).toHaveText(/^40700191/);
});

test('shows the first line of a new customer once it can be loaded, and doesn’t block the app until then', async ({
  page,
}) => {
  await startAs(page, 'vlad');
  await servicesButton(page).click();
  await trayItem(page, /^Asociază/).click();
  await setPhone(page, { faults: { 'GET /dxl-identity-selector/contact-roles': { status: 500, isPermanent: true } } });
  await page.frameLocator('iframe').getByRole('button', { name: 'Un număr de telefon' }).click();
  const retryButton = page.getByRole('button', { name: 'Încearcă din nou' });
  await clickUntilVisible(page.getByRole('button', { name: 'Alege contul' }), retryButton);
  await page.getByLabel('Schimbă identitatea').getByRole('button', { name: 'Închide' }).click();
  await page.getByRole('button', { name: 'Mystery box' }).click();
  await pressBack(page);

  await servicesButton(page).click();
  await trayItem(page, /^Asociază/).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Nimic acum' }).click();
  await clickUntilVisible(page.getByRole('button', { name: 'Alege contul' }), retryButton);
  await setPhone(page, { faults: {} });
  await retryButton.click();
  await expect(page.getByText('Factura ta')).toBeVisible();
  await expect(page.getByText('Schimbă identitatea')).toBeHidden();
});
