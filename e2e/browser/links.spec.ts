import { expect, test } from '@playwright/test';
import { PASSWORD } from '../../sandbox/people.ts';
import {
  openDeepLink,
  pressBack,
  readPhone,
  recordHostCalls,
  setPhone,
  skipFirstRuns,
  startAfterFirstRuns,
  startAs,
  toDeepLink,
} from './sandbox.ts';

const USER_INFO = 'GET /sso/api-gateway/userinfo/';

test('opens a link after the sign-in, but only once', async ({ page }) => {
  await setPhone(page, { person: 'elena' });
  await skipFirstRuns(page);
  await page.goto(`/?initialDeepLink=${encodeURIComponent(toDeepLink('change-number-rn'))}`);
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
  await page.getByTestId('LANDING-Silver-Login').click();
  const signInPage = page.frameLocator('iframe');
  await signInPage.getByLabel('Parolă').fill(PASSWORD);
  await signInPage.getByRole('button', { name: 'Intră în cont' }).click();
  await expect(page.getByText('Schimbare număr')).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

for (const [person, expectedText] of [
  ['elena', 'Istoric și operațiuni credit'], // prepaid
  ['andrei', 'Bună Andrei Popescu'], // postpaid
  ['cristina', 'Bună Cristina Dumitru'], // without a password
] as const)
  test(`opens links while ${person} is signed in`, async ({ page }) => {
    await startAs(page, person, 'BillingScreen');
    await expect(page.getByText('Facturile mele')).toBeVisible();
    const hostCalls = await recordHostCalls(page);
    await openDeepLink(page, toDeepLink('showOffer?id=7'));
    await expect.poll(() => hostCalls).toContain('showOffer(7)');
    await openDeepLink(page, toDeepLink('topUpHistoryTab'));
    await expect(page.getByText(expectedText)).toBeVisible();
  });

test('closes the tray when a link opens another screen, which can then select a line', async ({ page }) => {
  await startAs(page, 'andrei');
  await page.getByRole('button', { name: 'Servicii', exact: true }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await openDeepLink(page, toDeepLink('roaming'));
  await page.getByText('Schimbă numărul').click();
  await expect(page.getByText('4400104')).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('4400104')).toBeHidden();
  await pressBack(page);
  await expect(page.getByText('Bună Andrei Popescu')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('minimises the app with the back key on the sign-in screen', async ({ page }) => {
  await startAfterFirstRuns(page);
  await page.getByTestId('LANDING-Silver-Login').click({ trial: true }); // wait until the splash screen has closed
  const hostCalls = await recordHostCalls(page);
  await pressBack(page);
  await expect.poll(() => hostCalls).toContain('minimizeApp()');
});

test('opens a link that arrives during startup once the app is ready', async ({ page }) => {
  await startAs(page, 'elena');
  await expect(page.getByText('7.35€')).toBeVisible(); // by then, the sign-in has been saved
  await setPhone(page, { faults: { [USER_INFO]: { delayMs: 1500 } } });
  const userInfoRequest = page.waitForRequest(/userinfo/);
  await page.reload();
  await userInfoRequest;
  await openDeepLink(page, toDeepLink('change-number-rn'));
  await expect(page.getByText('Schimbare număr')).toBeVisible();
});

test('opens a link only after the current sign-in', async ({ page }) => {
  await setPhone(page, { person: 'cristina' });
  await startAfterFirstRuns(page);
  await page.getByTestId('LANDING-Seamless-Login').click();
  const code = page.frameLocator('iframe').getByLabel('Cod din SMS');
  await expect(code).toBeEmpty();
  await openDeepLink(page, toDeepLink('roaming'));
  const { messages } = await readPhone(page);
  await code.fill(/\d{6}/.exec(messages.at(-1) ?? '')?.[0] ?? '');
  await code.press('Enter');
  await expect(page.getByText('Unde mergi?')).toBeVisible();
});

test('opens a link above a sheet, and shows the sheet again afterwards', async ({ page }) => {
  await startAs(page, 'dan');
  await page.getByRole('button', { name: 'Factura Deschide' }).click();
  const sheet = page.getByText('Salut Dan Vasilescu');
  await expect(sheet).toBeVisible();
  await openDeepLink(page, toDeepLink('roaming'));
  await expect(page.getByText('Unde mergi?')).toBeVisible();
  await expect(sheet).toBeHidden();
  await pressBack(page);
  await expect(sheet).toBeVisible();
});
