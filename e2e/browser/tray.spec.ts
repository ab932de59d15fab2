import { expect, type Page, test } from '@playwright/test';
import { mobileLine } from '../../sandbox/people';
import { pressBack, recordHostCalls, setPhone, startAs } from './sandbox';

const services = (page: Page) => page.getByRole('button', { name: 'Servicii', exact: true });
const account = (page: Page) => page.getByRole('button', { name: 'Contul meu' });
const card = (page: Page, name: string | RegExp) => page.getByRole('dialog').getByRole('button', { name });
/** The first card is the selected line. */
const firstCard = (page: Page) => page.getByTestId('subTrayItem0');

test('shows the figures of another line selected in the tray, also at the next start', async ({ page }) => {
  await startAs(page, 'andrei');
  await services(page).click();
  await expect(firstCard(page)).toHaveText('40700100104');
  await card(page, '40700100114').click();
  await expect(page.getByText('3.10 GB')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.reload();
  await expect(page.getByText('3.10 GB')).toBeVisible();
  await services(page).click();
  await expect(firstCard(page)).toHaveText('40700100114');
  await expect(card(page, '40700100114')).toHaveCount(1);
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
  await services(page).click();
  await expect(firstCard(page)).toHaveText('40700100105');
  await expect(card(page, '40710000399')).toBeInViewport(); // the latest line
  expect(await page.getByTestId(/^subTrayItem/).count()).toBeLessThan(50);

  await firstCard(page).hover();
  await page.mouse.wheel(100_000, 0);
  await card(page, '40700100115').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await services(page).click();
  await expect(firstCard(page)).toHaveText('40700100115');
  await expect(firstCard(page)).toBeInViewport();
});

test('selects a line even if the response is lost', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('42.70 GB')).toBeVisible();
  const choice = 'POST /dxl-aws-sso/api/identity/selectedidentity/sca';
  await setPhone(page, { faults: { [choice]: { isConnectionLost: true, isExecuted: true } } });
  await services(page).click();
  await card(page, '40700100114').click();
  await expect(page.getByText('3.10 GB')).toBeVisible();
});

test('closes the tray with the back key, then minimises the app', async ({ page }) => {
  await startAs(page, 'elena');
  await account(page).click();
  await expect(card(page, /^Carduri/)).toBeInViewport();
  const hostCalls = await recordHostCalls(page);
  await pressBack(page);
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(hostCalls).not.toContain('minimizeApp()');
  await pressBack(page);
  await expect.poll(() => hostCalls).toContain('minimizeApp()');
});

test('requires a password before showing the saved cards', async ({ page }) => {
  await startAs(page, 'cristina');
  await account(page).click();
  await card(page, /^Carduri/).click();
  await expect(page.getByText('Intră în cont dacă vrei să modifici datele cardurilor tale')).toBeInViewport();
  await page.getByRole('button', { name: 'Renunță' }).click();
  await account(page).click(); // the tray works again
  await expect(card(page, 'Intră în cont')).toBeVisible();
});

test('updates the dashboard after a change of name and a new line', async ({ page }) => {
  const pages = page.frameLocator('iframe');
  await startAs(page, 'andrei');
  await account(page).click();
  await card(page, /^Profil/).click();
  await pages.getByLabel('Prenume').fill('Andrei Ștefan');
  await pages.getByRole('button', { name: 'Salvează' }).click();
  await expect(page.getByText('Bună Andrei Ștefan Popescu')).toBeVisible();

  await services(page).click();
  await card(page, /^Asociază/).click();
  await pages.getByRole('button', { name: 'Un număr de telefon' }).click();
  await services(page).click();
  await expect(firstCard(page)).toHaveText(/^40700191/);
});
