import { expect, type Page, test } from '@playwright/test';
import { pressBack, startAs } from './sandbox';

async function openPhone(page: Page, name: string) {
  await page.getByTestId('shop_products').getByRole('button', { name }).first().click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}
const line = (page: Page, name: string) => page.getByText(name, { exact: true }).locator('xpath=..');

test('replaces the phone in the cart, at the price from its page', async ({ page }) => {
  await startAs(page, 'andrei');
  await page.getByRole('button', { name: 'Magazin', exact: true }).click();
  await page.getByRole('button', { name: 'Telefoane la prețuri speciale' }).click();
  await openPhone(page, 'Zefir Brisa 7');
  await page.getByRole('button', { name: 'Reinnoiesc abonamentul' }).click();
  await expect(page.getByText(/^Zefir Brisa 7, /)).toBeVisible();
  await pressBack(page);
  await pressBack(page);

  await openPhone(page, 'Kaleo Nomad One');
  await page.getByRole('radio', { name: '256GB' }).click();
  await expect(page.getByRole('radio', { name: '256GB' })).toBeChecked();
  await page.getByRole('radio', { name: 'Activ 15' }).click();
  await page.getByRole('switch', { name: 'Cu rate' }).click();
  await expect(line(page, 'Avans')).toHaveText('Avans51 €');
  await expect(line(page, 'Rata')).toHaveText('Rata8.42 €');
  await page.getByRole('button', { name: 'Reinnoiesc abonamentul' }).click();

  await expect(page.getByText('Kaleo Nomad One, 8 GB RAM, 256GB')).toBeVisible();
  await expect(page.getByText('24 rate x 8.42 €')).toBeVisible();
  await expect(line(page, 'Avans telefon')).toContainText('51 €');
  await expect(line(page, 'Abonament (24 luni)')).toContainText('15 €');
  await expect(line(page, 'Total')).toContainText('51 €');
  await expect(page.getByText(/^Zefir Brisa 7, /)).toBeHidden();
});

test('applies and removes a voucher, and keeps the cart after a restart', async ({ page }) => {
  await startAs(page, 'elena', 'ProductListingScreen');
  await openPhone(page, 'Zefir Brisa 7');
  await page.getByRole('switch', { name: 'Cu abonament' }).click();
  await page.getByRole('button', { name: 'Adaugă în coș' }).click();
  const apply = async (code: string) => {
    await page.getByLabel('Cod Voucher').fill(code);
    await page.getByRole('button', { name: 'Aplica' }).click();
  };
  await apply('');
  await expect(page.getByText('Ne pare rau, codul de voucher este invalid')).toBeVisible();
  await apply('VARA');
  await expect(page.getByText('Ne pare rau, codul de voucher a mai fost folosit')).toBeVisible();
  await apply('PRIMAVARA');
  await expect(line(page, 'Total')).toContainText('239 €');

  await startAs(page, 'elena', 'ProductListingScreen');
  await page.getByRole('button', { name: 'Cosul meu' }).click();
  await expect(page.getByText('PRIMAVARA')).toBeVisible();
  await page.getByRole('button', { name: 'Renunță la voucher' }).click();
  await expect(line(page, 'Total')).toContainText('249 €');

  await page.getByRole('button', { name: 'Șterge din coș' }).click();
  await page.getByRole('button', { name: 'Cosul meu' }).click();
  await expect(page.getByText('Coșul tău este gol!')).toBeVisible();
});

test('offers a renewal while the cart contains a plan with a new number', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await button('Telefoane la prețuri speciale').click();
  await openPhone(page, 'Zefir Brisa 7');
  await button('Cumpără cu număr nou').click();
  await page.getByRole('checkbox').click();
  await button('Confirmă datele').click();
  await button('Adaugă în coș').click();
  await expect(button('Continuă')).toBeVisible();
  await pressBack(page);
  await button('Reinnoiesc abonamentul').click();
  await expect(button('Cumpără cu număr nou')).toBeVisible();

  await page.mouse.wheel(0, 2000); // Playwright may have scrolled up for a click, which hides the tab bar
  await button('Cosul meu').click();
  await button('Continuă').click();
  await expect(page.getByText('Datele tale de livrare')).toBeVisible();
  await pressBack(page);
  await expect(button('Continuă')).toBeVisible();
  await pressBack(page);
  await expect(button('Reinnoiesc abonamentul')).toHaveCount(1);
  await expect(button('Cumpără cu număr nou')).toBeVisible();
});
