import { expect, type Page, test } from '@playwright/test';
import {
  holdRequests,
  openDeepLink,
  pressBack,
  readPhone,
  setPhone,
  startAfterFirstRuns,
  startAs,
  toDeepLink,
} from './sandbox';
import { clickUntilVisible } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openFirstPhone(page: Page) {
  await button(page, 'Telefoane la prețuri speciale').click();
  await page.getByTestId('shop_products').getByRole('button').first().click();
}

async function addRenewal(page: Page) {
  await openFirstPhone(page);
  await button(page, 'Reinnoiesc abonamentul').click();
}

async function openRenewalSummary(page: Page) {
  await addRenewal(page);
  await button(page, 'Continuă').click();
  await button(page, 'Confirmă datele').click();
}

async function chooseSector(page: Page) {
  await page.getByRole('button', { name: /^Județ/ }).click();
  await page.getByText('Sector 3').click();
}

async function submitOrder(page: Page) {
  await page.getByRole('checkbox').click();
  await button(page, 'Trimite comanda').click();
}

test('renews with a phone by saved card, and refuses a second order while the first is processed', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await openRenewalSummary(page);
  await expect(page.getByText('MASTERCARD')).toBeVisible();
  await submitOrder(page);
  await page.frameLocator('iframe').getByText('Confirmă').click();
  await expect(page.getByText('Comandă plasată cu succes')).toBeVisible();
  await pressBack(page);
  await button(page, 'Înapoi la contul tău').click();

  await page.getByRole('button', { name: 'Magazin' }).first().click();
  await addRenewal(page);
  const refusals = page.getByText('Ai deja o comanda in procesare!').filter({ visible: true });
  await expect(refusals).toBeVisible(); // in the cart, before the user fills in the form
  await button(page, 'Continuă').click();
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('MASTERCARD')).toBeVisible();
  await expect(refusals).toBeVisible();
  await submitOrder(page);
  await expect(refusals).toHaveCount(2);
});

test('orders a plan with a new number after a new sign-in and a look at phones', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await expect(button(page, 'Telefoane la prețuri speciale')).toBeVisible();
  await button(page, 'Abonamente').click();
  await page.getByRole('button', { name: 'Activ 15' }).click();
  await clickUntilVisible(button(page, 'Vreau numar nou'), button(page, 'Continuă')); // moves while the header hides
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await button(page, 'Telefoane la prețuri speciale').click();
  await button(page, 'Cosul meu').click();
  await button(page, 'Continuă').click();
  await page.getByRole('checkbox').click();
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('Datele tale de livrare')).toBeVisible();
  await button(page, 'Confirmă datele').click();
  const order = page.waitForRequest('**/bl/api/cart/checkout');
  await submitOrder(page);
  expect((await order).postDataJSON()).toMatchObject({ serviceOnlyFlow: 'ACQ' });
  await expect(page.frameLocator('iframe').getByText('Plată de 15 €')).toBeVisible();
});

test('orders a plan for a prepaid customer with vetting, a photo of the identity card and cash payment', async ({
  page,
}) => {
  await startAs(page, 'elena', 'EshopDashboardScreen');
  const { permissions } = await readPhone(page);
  await setPhone(page, { permissions: { ...permissions, photos: 'granted' } });
  await openFirstPhone(page);
  await button(page, 'Cumpără cu număr nou').click();
  await expect(page.getByText('Datele tale personale')).toBeVisible();
  await pressBack(page);
  await button(page, 'Schimb cartela pe abonament').click(); // the identity is still unknown, so it is requested again

  await page.getByLabel('CNP').fill('290010112001');
  await page.getByLabel('Serie CI').fill('KX');
  await page.getByLabel('Număr CI').fill('123456');
  await page.getByLabel('Adresă din CI').fill('Str. Lungă 12');
  await chooseSector(page);
  await page.getByRole('checkbox').click();
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('CNP-ul trebuie sa contină 13 cifre')).toBeVisible();
  await page.getByLabel('CNP').fill('2900101120010');
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('Vezi oferta personalizata mai jos').last()).toBeVisible();
  await button(page, 'Schimb cartela pe abonament').click();
  await button(page, 'Continuă').click();

  await page.getByLabel('Adresa de livrare').fill('Str. Lungă 12');
  await chooseSector(page);
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('Te rugăm să încarci o poză cu buletinul tău.')).toBeVisible();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Încarcă poză buletin').click();
  await (await chooser).setFiles({ name: 'buletin.png', mimeType: 'image/png', buffer: Buffer.from('a card') });
  await expect(page.getByText('buletin.png')).toBeVisible();
  await button(page, 'Confirmă datele').click();

  await expect(page.getByText('VISA')).toBeVisible();
  await button(page, 'modifică').last().click();
  await page.getByRole('radio', { name: 'Plată la livrare, în numerar' }).click();
  await button(page, 'Alege plată la livrare').click();
  await button(page, 'modifică').first().click();
  await page.getByLabel('Adresa de livrare').fill('Str. Scurtă 3');
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('Str. Scurtă 3, Bucuresti, Sector 3')).toBeVisible();
  await expect(page.getByText('Plată la livrare, în numerar')).toBeVisible();
  await submitOrder(page);
  await expect(page.getByText('Comandă plasată cu succes')).toBeVisible();
});

test('orders a new number when another tab has replaced the renewal in the cart', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await openRenewalSummary(page);
  await expect(page.getByText('MASTERCARD')).toBeVisible();

  const otherTab = await page.context().newPage();
  await startAfterFirstRuns(otherTab);
  await otherTab.getByRole('button', { name: 'Magazin' }).first().click();
  await openFirstPhone(otherTab);
  await button(otherTab, 'Cumpără cu număr nou').click();
  await otherTab.getByRole('checkbox').click();
  await button(otherTab, 'Confirmă datele').click();
  await button(otherTab, 'Adaugă în coș').click();
  await expect(button(otherTab, 'Continuă')).toBeVisible();

  await submitOrder(page);
  await page.getByRole('radio', { name: 'Pentru un număr nou' }).click();
  await button(page, 'Continuă').click();
  await button(page, 'Confirmă datele').click();
  await expect(page.getByText('număr nou', { exact: true })).toBeVisible();
  await submitOrder(page);
  await expect(page.frameLocator('iframe').getByText('Plată de 230 €')).toBeVisible();
});

test('covers the app until a slow order is sent, and opens a link only after its result', async ({ page }) => {
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await openRenewalSummary(page);
  await expect(page.getByText('MASTERCARD')).toBeVisible();
  const sendOrder = await holdRequests(page, /bl\/api\/cart\/checkout/);
  const order = page.waitForRequest('**/bl/api/cart/checkout');
  await submitOrder(page);
  await order;
  const cover = page.getByRole('dialog', { name: 'Înregistrăm comanda' });
  await pressBack(page);
  await openDeepLink(page, toDeepLink('roaming'));
  await expect(cover).toBeVisible();
  sendOrder();

  await page.frameLocator('iframe').getByText('Confirmă').click();
  await expect(cover).toBeHidden();
  await button(page, 'Înapoi la contul tău').click();
  await expect(page.getByText('Unde mergi?')).toBeVisible();
});
