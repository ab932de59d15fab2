import { expect, test } from '@playwright/test';
import { setPhone, startAfterFirstRuns } from './sandbox';

const LANDING_FILE = 'GET /sca/prod/sca_landing_config_v2.json';

test('requests permissions at the first start, and shows Flex at the next two', async ({ page }) => {
  const landing = page.getByText('Bun venit în My Quorvel');
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('switch', { name: 'Rețea și localizare' }).click();
  await page.getByRole('button', { name: 'Continuă' }).click();
  await expect(page.getByText('Allow location?')).toBeVisible();
  await page.clock.runFor(60_000); // the user reads the question
  await expect(landing).toBeHidden();
  await page.getByRole('button', { name: 'Allow' }).click();
  await expect(page.getByText('Allow backgroundLocation?')).toBeVisible();
  await page.getByRole('button', { name: 'Allow' }).click();
  await expect(landing).toBeVisible();
  for (let start = 2; start < 4; start++) {
    await page.reload();
    await expect(page.getByRole('button', { name: 'Mai departe' })).toBeVisible();
  }
  await page.reload();
  await expect(landing).toBeVisible();
});

test('shows the maintenance screen, with and without a button to continue', async ({ page }) => {
  const maintenance = { showScaErrorBanner: true, showNavLinkScaErrorBanner: true };
  await setPhone(page, { switches: maintenance });
  await startAfterFirstRuns(page);
  await expect(page.getByText('Lucrăm la îmbunătățirea serviciilor')).toBeVisible();
  await page.getByText('Inapoi la contul tau').click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
  await setPhone(page, { switches: { ...maintenance, showNavLinkScaErrorBanner: false } });
  await page.reload();
  await expect(page.getByText('Lucrăm la îmbunătățirea serviciilor')).toBeVisible();
  await expect(page.getByText('Inapoi la contul tau')).toBeHidden();
});

test('covers the app while offline, and keeps the input', async ({ page }) => {
  await setPhone(page, { faults: { [LANDING_FILE]: { status: 500 } } });
  await startAfterFirstRuns(page);
  await page.getByTestId('LANDING-Silver-Login').click();
  const password = page.frameLocator('iframe').getByLabel('Parolă');
  await password.fill('half a pass');
  await setPhone(page, { network: 'none' });
  await page.evaluate(() => window.postMessage('network', location.origin));
  await expect(page.getByText('Lipsă conexiune internet')).toBeVisible();
  await setPhone(page, { network: 'cellular' });
  await page.getByRole('button', { name: 'Încearcă din nou' }).click();
  await expect(page.getByText('Lipsă conexiune internet')).toBeHidden();
  await expect(password).toHaveValue('half a pass');
});
