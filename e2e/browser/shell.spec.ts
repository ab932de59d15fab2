import { expect, test } from '@playwright/test';
import { startAs } from './sandbox';

test('encrypts the stored customer data', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('Bună Andrei Popescu')).toBeVisible();
  const records = await page.evaluate(() => JSON.stringify(localStorage));
  expect(records).toContain('newSSOAuth');
  expect(records).not.toMatch(/token|andrei|407\d{8}/i);
});

test('shows an alert after a fatal error, then signs out', async ({ page }) => {
  await startAs(page, 'andrei');
  test.skip(await page.evaluate(() => __DEV__), 'the development build shows the error itself');
  await expect(page.getByText('Bună Andrei Popescu')).toBeVisible();
  await page.evaluate(
    () =>
      void setTimeout(() => {
        throw new Error('broken');
      }),
  );
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Eroare neașteptată');
  await page.keyboard.press('Escape');
  await alert.getByRole('button').click();
  await expect(page.getByTestId('LANDING-Silver-Login')).toBeVisible();
});
