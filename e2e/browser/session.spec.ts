import { expect, type Page, test } from '@playwright/test';
import { setPhone, startAs, submitPassword } from './sandbox';

const greeting = (page: Page, name: string) => page.getByText(`Bună ${name}`);
const signInButton = (page: Page) => page.getByTestId('LANDING-Silver-Login');

/** Simulates a log-out on a screen of the host app. */
const logOut = (page: Page) => page.evaluate(() => postMessage({ event: 'navigateToLandingScreen' }, location.origin));

test('starts on the dashboard with an expired token', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(greeting(page, 'Andrei Popescu')).toBeVisible();
  await setPhone(page, { accessTokenExpiresAt: 0 });
  await page.goto('/');
  await expect(greeting(page, 'Andrei Popescu')).toBeVisible();
});

test('starts on the sign-in screen after the session has ended, also the next time', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(greeting(page, 'Andrei Popescu')).toBeVisible();
  await setPhone(page, { accessTokenExpiresAt: 0, refreshToken: '' });
  for (let start = 0; start < 2; start++) {
    await page.goto('/');
    await expect(signInButton(page)).toBeVisible();
  }
});

test('stays signed in when the profile fails to load, and logs out while it is still loading', async ({ page }) => {
  const profile = 'GET /sso/api-gateway/userinfo/';
  await startAs(page, 'andrei');
  await expect(greeting(page, 'Andrei Popescu')).toBeVisible();
  await setPhone(page, { faults: { [profile]: { status: 500 } } });
  await page.goto('/');
  await expect(page.getByText('142.50 lei')).toBeVisible();

  await setPhone(page, { faults: { [profile]: { delayMs: 600_000 } } });
  const userInfoRequest = page.waitForRequest(/userinfo/);
  await page.goto('/');
  await userInfoRequest;
  await logOut(page);
  await expect(signInButton(page)).toBeVisible();
});

for (const [outcome, fault] of Object.entries({
  succeeds: {},
  'is rejected': { status: 401 },
  'gets no response': { delayMs: 600_000 },
}))
  test(`shows the next user no data of the previous one, whose log-out ${outcome}`, async ({ page }) => {
    await setPhone(page, { faults: { 'POST /dxl-aws-sso/logout/sca': fault } });
    await startAs(page, 'ana');
    await expect(greeting(page, 'Ana Pop')).toBeVisible();
    await logOut(page);
    await signInButton(page).click();
    await submitPassword(page, 'elena.marin');
    await expect(greeting(page, 'Elena Marin')).toBeVisible();
    await expect(page.getByText(/Ana|142[.,]50/)).toHaveCount(0);
    await page.goto('/');
    await expect(greeting(page, 'Elena Marin')).toBeVisible();
  });
