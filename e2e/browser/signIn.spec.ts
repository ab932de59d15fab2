import { expect, type Page, test } from '@playwright/test';
import type { People } from '../../sandbox/people.ts';
import { pressBack, readPhone, setPhone, startAfterFirstRuns, submitPassword } from './sandbox.ts';

async function openSignInScreen(page: Page, person: keyof People, network: 'wifi' | 'cellular' = 'wifi') {
  await setPhone(page, { person, network });
  await startAfterFirstRuns(page);
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
}
const startSeamlessSignIn = (page: Page) => page.getByTestId('LANDING-Seamless-Login').click();
const startPasswordSignIn = (page: Page) => page.getByTestId('LANDING-Silver-Login').click();
const web = (page: Page) => page.frameLocator('iframe');

const submitCode = async (page: Page, code: string) => {
  await expect(web(page).getByLabel('Cod din SMS')).toBeEmpty(); // otherwise the previous page is still open
  await web(page).getByLabel('Cod din SMS').fill(code);
  await web(page).getByRole('button', { name: 'Continuă' }).click();
};

async function signInUnconfirmedUser(page: Page) {
  await openSignInScreen(page, 'stefan');
  await startPasswordSignIn(page);
  await submitPassword(page, 'stefan.turcanu');
  await expect(web(page).getByText('Confirmă datele contului')).toBeVisible();
}

test('shows an error for a wrong password, and stays signed in after a restart', async ({ page }) => {
  await openSignInScreen(page, 'elena');
  await startPasswordSignIn(page);
  await submitPassword(page, 'elena.marin', 'wrong');
  await expect(web(page).getByRole('alert')).toHaveText('Utilizatorul sau parola nu sunt corecte.');
  await submitPassword(page, 'elena.marin');
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

test('requires the account confirmation, also after a restart', async ({ page }) => {
  await signInUnconfirmedUser(page);
  await page.reload();
  await startPasswordSignIn(page);
  await submitPassword(page, 'stefan.turcanu');
  await web(page).getByRole('button', { name: 'Confirm datele' }).click();
  await expect(page.getByText('Bună Ștefan Țurcanu')).toBeVisible();
});

test('returns to the sign-in screen when the user declines the confirmation', async ({ page }) => {
  await signInUnconfirmedUser(page);
  await web(page).getByText('Renunță').click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
  await startPasswordSignIn(page);
  await submitPassword(page, 'elena.marin');
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

test('does not show a cancelled confirmation to the next user', async ({ page }) => {
  await signInUnconfirmedUser(page);
  await pressBack(page);
  await startPasswordSignIn(page);
  await submitPassword(page, 'elena.marin');
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

test('signs in over the mobile network', async ({ page }) => {
  await openSignInScreen(page, 'cristina', 'cellular');
  await startSeamlessSignIn(page);
  await expect(page.getByText('Bună Cristina Dumitru')).toBeVisible();
});

test('signs in with an SMS code on Wi-Fi, and stops after three wrong codes', async ({ page }) => {
  await openSignInScreen(page, 'cristina');
  await startSeamlessSignIn(page);
  for (let i = 0; i < 3; i++) await submitCode(page, '000000');
  await expect(page.getByText('Codul nu e valid')).toBeVisible();
  await page.getByRole('button', { name: 'încearcă din nou' }).click();
  await startSeamlessSignIn(page);
  await expect(web(page).getByText('Ți-am trimis un SMS')).toBeVisible();
  const { messages } = await readPhone(page);
  await submitCode(page, /\d{6}/.exec(messages.at(-1) ?? '')?.[0] ?? '');
  await expect(page.getByText('Bună Cristina Dumitru')).toBeVisible();
});

test('allows another sign-in after a cancelled or expired one', async ({ page }) => {
  await openSignInScreen(page, 'ana');
  await startPasswordSignIn(page);
  await web(page).getByText('Renunță').click();
  await expect(web(page).locator('body')).toBeHidden();
  await expect(page.getByText('Autentificarea nereușită')).toBeHidden();
  await setPhone(page, { signInPageTimeoutSeconds: 1 });
  await startPasswordSignIn(page);
  await expect(page.getByText('Sesiunea a expirat')).toBeVisible();
  await page.getByRole('button', { name: 'încearcă din nou' }).click();
  await setPhone(page, { signInPageTimeoutSeconds: 300 });
  await startSeamlessSignIn(page);
  await expect(page.getByText('Autentificarea nereușită')).toBeVisible(); // the phone has no SIM card of the operator
});

const OBTAIN_TOKEN = 'POST /sso/api-gateway/obtaintoken/';
const SETTINGS = 'GET /sso/api-gateway/system/configurations/';
const signInError = (page: Page) => page.getByText('Autentificarea nereușită');

for (const [failure, fault] of Object.entries({
  'is rejected': { status: 500 },
  'loses the connection': { isConnectionLost: true },
}))
  test(`allows another sign-in when the token request ${failure}`, async ({ page }) => {
    await openSignInScreen(page, 'elena');
    await setPhone(page, { faults: { [OBTAIN_TOKEN]: fault, [SETTINGS]: { status: 500 } } });
    await startPasswordSignIn(page);
    const settingsResponse = page.waitForResponse(/configurations/);
    await submitPassword(page, 'elena.marin');
    await settingsResponse; // must not remove the error message
    await expect(signInError(page)).toBeVisible();
    await page.getByRole('button', { name: 'încearcă din nou' }).click();
    await expect(signInError(page)).toBeHidden();
    await startPasswordSignIn(page);
    await submitPassword(page, 'elena.marin');
    await expect(page.getByText('Bună Elena Marin')).toBeVisible();
  });

test('asks for the account confirmation again if its result was lost', async ({ page }) => {
  await signInUnconfirmedUser(page);
  await setPhone(page, { faults: { 'GET /sso/api-gateway/userinfo/': { status: 500 } } });
  await web(page).getByRole('button', { name: 'Confirm datele' }).click();
  await page.getByRole('button', { name: 'încearcă din nou' }).click();
  await startPasswordSignIn(page);
  await submitPassword(page, 'stefan.turcanu');
  await expect(page.getByText('Bună Ștefan Țurcanu')).toBeVisible();
});

test('lets the user cancel a slow sign-in', async ({ page }) => {
  await openSignInScreen(page, 'elena');
  await setPhone(page, { faults: { [OBTAIN_TOKEN]: { delayMs: 60_000 } } });
  await startPasswordSignIn(page);
  await submitPassword(page, 'elena.marin');
  await expect(page.getByLabel('Se încarcă')).toBeVisible();
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
});
