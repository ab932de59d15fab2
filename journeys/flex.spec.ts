import { expect, type Page, test } from '@playwright/test';
import { setPhone, startAs } from './sandbox';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('somebody who is no customer yet orders a plan with a new number; the bank refuses once', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'vlad', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await setPhone(page, { troubles: { 'POST /bl/api/cart/item': { status: 500 } } });
  await button(page, 'Continuă').click();
  await expect(page.getByText('Ne cerem scuze, operațiunea nu s-a putut realiza.')).toBeVisible();
  await button(page, 'Continuă').click();
  await expect(page.getByText('9€ TVA inclus', { exact: true })).toBeVisible(); // after the free month
  await button(page, 'Continuă').click();
  await page.getByLabel('Adresă de livrare').fill('Str. Lungă 12');
  await button(page, 'Județ, Alege județ').click();
  await page.getByText('Sector 3').click();
  await page.getByLabel('Număr de contact').fill('070010010');
  await expect(button(page, 'Continuă')).toBeDisabled();
  await page.getByLabel('Număr de contact').fill('0700100107');
  await button(page, 'Continuă').click();
  await expect(page.getByText('Str. Lungă 12, Sector 3, București')).toBeVisible();
  await page.getByRole('checkbox').click();
  await button(page, 'Activează Quorvel Flex').click();
  await bank.getByText('Plătește 1 RON').click();
  await bank.getByText('Refuză').click();
  await expect(bank.getByText('Plata a fost refuzată')).toBeVisible();
  await button(page, 'Închide').click();
  await button(page, 'Activează Quorvel Flex').click();
  await bank.getByText('Plătește 1 RON').click();
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Cartela SIM', { exact: true })).toBeVisible();
  await button(page, 'Înapoi la contul tău').click();
  await expect(page.getByText('Bună Vlad Neagu')).toBeVisible();
});
