import { expect, type Page, test } from '@playwright/test';
import { PASSWORD } from '../sandbox/people.ts';
import { pressBack, setPhone, startAs } from './sandbox';

const link = (page: string) => `https://localhost/new-kivo/${page}`;
/** As the host application does when a customer presses a link elsewhere. */
const follow = (page: Page, deeplinkurl: string) =>
  page.evaluate(
    (url) => window.postMessage({ event: 'deepLinking', payload: { deeplinkurl: url } }, location.origin),
    deeplinkurl,
  );

test('a link leads through the sign-in to its place, once', async ({ page }) => {
  await setPhone(page, { person: 'elena' });
  await page.addInitScript(() => localStorage.setItem('@appOpeningsOnBoarding', '1'));
  await page.goto(`/?initialDeepLink=${encodeURIComponent(link('change-number-rn'))}`);
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
  await page.getByTestId('LANDING-Silver-Login').click();
  const web = page.frameLocator('iframe');
  await web.getByLabel('Parolă').fill(PASSWORD);
  await web.getByRole('button', { name: 'Intră în cont' }).click();
  await expect(page.getByText('ChangeYourNumberScreen')).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

test('links open what the customer may see', async ({ page }) => {
  await startAs(page, 'elena');
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
  await follow(page, link('topUpHistoryTab'));
  await expect(page.getByText('TopUpDashboardScreen')).toBeVisible();
});
