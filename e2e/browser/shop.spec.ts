import { expect, type Page, test } from '@playwright/test';
import { pressBack, setPhone, startAs } from './sandbox';

const SEARCH = 'GET /bl/api/catalog/search';
const FAILURE = 'Ne cerem scuze, operațiunea nu s-a putut realiza.';

const phones = (page: Page) => page.getByTestId('shop_products');
const phone = (page: Page, name: string) => phones(page).getByRole('button', { name });
const getScrollTop = (page: Page) => phones(page).evaluate(({ scrollTop }) => scrollTop);

test('finds a phone by filter, sorting and paging, and restores the scroll position afterwards', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await page.getByRole('button', { name: 'Telefoane la prețuri speciale' }).click();
  await page.getByRole('button', { name: 'Filtrează:' }).click();
  await page.getByRole('button', { name: 'Tehnologia ecranului' }).click();
  await page.getByRole('checkbox', { name: 'OLED' }).click();
  await page.getByRole('button', { name: 'Aplica filtre' }).click();
  await page.getByRole('button', { name: 'Sortează' }).click();
  await page.getByRole('radio', { name: 'Pret descrescator' }).click();
  await expect(phones(page).getByRole('button').first()).toHaveText(/^Zefir Brisa Fold.*1299 €$/);

  await page.getByRole('button', { name: 'mai multe' }).click();
  await phone(page, 'Vantis Alto V30 Pro').scrollIntoViewIfNeeded();
  const scrollTop = await getScrollTop(page);
  expect(scrollTop).toBeGreaterThan(500);
  await phone(page, 'Vantis Alto V30 Pro').click();
  await expect(page.getByRole('heading', { name: 'Vantis Alto V30 Pro' })).toBeVisible();
  await pressBack(page);
  await expect(phone(page, 'Vantis Alto V30 Pro')).toBeVisible();
  expect(await getScrollTop(page)).toBe(scrollTop);
});

test('finds a phone by name', async ({ page }) => {
  await startAs(page, 'elena', 'ProductListingScreen');
  await page.getByRole('button', { name: 'Cauta' }).click();
  await page.getByPlaceholder('Caută').pressSequentially('v20');
  await page.getByRole('button', { name: 'Alto V20+' }).click();
  await expect(page.getByRole('heading', { name: 'Vantis Alto V20+' })).toBeVisible();
  await expect(page.getByText('269 €').last()).toBeVisible();
});

test('keeps the phones in the list when filtering or paging fails', async ({ page }) => {
  await startAs(page, 'vlad', 'ProductListingScreen');
  await expect(phone(page, 'Zefir Brisa 7')).toBeVisible();
  await page.getByRole('button', { name: 'Filtrează:' }).click();
  await page.getByRole('button', { name: 'Producator' }).click();
  await setPhone(page, { faults: { [SEARCH]: { status: 500 } } });
  await page.getByRole('checkbox', { name: 'Kaleo' }).click();
  await expect(page.getByRole('dialog').getByText(FAILURE)).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Kaleo' })).not.toBeChecked();
  await page.getByRole('checkbox', { name: 'Kaleo' }).click();
  await expect(page.getByText('9 telefoane')).toBeVisible();
  await page.getByRole('button', { name: 'Aplica filtre' }).click();

  await setPhone(page, { faults: { [SEARCH]: { isConnectionLost: true } } });
  await page.getByRole('button', { name: 'mai multe' }).click();
  await expect(page.getByText(FAILURE)).toBeVisible();
  await expect(phone(page, 'Kaleo Nomad Go')).toBeVisible();
});

test('tells hybrid customers that the shop has no offers for them', async ({ page }) => {
  await startAs(page, 'mihai', 'EshopDashboardScreen');
  await expect(page.getByText('Momentan nu avem oferte pentru tine')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Telefoane' })).toBeHidden();
});

test('keeps the switch for a contract on the screen with the largest text', async ({ page }) => {
  await page.setViewportSize({ width: 375, height: 667 });
  await page.goto('/?signInAs=andrei&open=ProductListingScreen&textSize=3.1');
  await phone(page, 'Zefir Brisa 7').first().click();
  const { x, width } = (await page.getByRole('switch', { name: 'Cu abonament' }).boundingBox()) ?? { x: 0, width: 0 };
  expect(width).toBeGreaterThan(0);
  expect(x + width).toBeLessThanOrEqual(375);
});
