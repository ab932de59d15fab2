import { expect, type Page, test } from '@playwright/test';
import { pressBack, setPhone, startAs } from './sandbox';
import { scrollUntilVisible } from './touch';

async function travelTo(page: Page, searchText: string, country: string) {
  await page.getByRole('button', { name: 'Unde mergi?' }).click();
  await page.getByPlaceholder('e.g. Franța').fill(searchText);
  await page.getByRole('button', { name: country, exact: true }).click();
}
const buy = (page: Page) => page.getByRole('dialog').getByText('Activează opțiunea').click();

test('buys an option for a country, and lists it as active afterwards', async ({ page }) => {
  await startAs(page, 'andrei', 'RoamingScreen');
  await travelTo(page, 'sir', 'Siria');
  await expect(page.getByText('Pachet Îndepărtat')).toBeVisible();
  await expect(page.getByText('Activează opțiunea')).toBeHidden();

  await page.getByRole('button', { name: 'Înapoi' }).click();
  await travelTo(page, 'FRA', 'Franța');
  await expect(page.getByText('Apel către Franța')).toBeVisible();
  await page.getByText('Activează opțiunea').click();
  const transactionFault = { faultCode: 'EC04103' };
  const refusal = { status: 200, body: { transactionStatus: 2, transactionFault } };
  await setPhone(page, {
    faults: { 'PUT /sso/api-gateway/offers/postpaid/available/:msisdn/:sid/:matrixId/': refusal },
  });
  await buy(page);
  await expect(page.getByText('Aveți o solicitare în așteptare')).toBeVisible();
  await page.getByTestId('Roaming-Payment-Error').click();
  await page.getByText('Activează opțiunea').click();
  await buy(page);
  await page.getByText('Înapoi la contul tău').click();

  await startAs(page, 'andrei', 'RoamingScreen');
  await expect(page.getByText('Europa Plus')).toBeVisible();
});

test('says that an option ends national offers, and shows that it has switched roaming on', async ({ page }) => {
  await startAs(page, 'elena', 'RoamingScreen');
  await expect(page.getByText('Inactiv')).toBeVisible();
  await travelTo(page, 'FRA', 'Franța');
  await page.getByText('Activează opțiunea').click();
  await expect(page.getByRole('dialog')).toContainText('va dezactiva orice ofertă națională');
  await buy(page);
  await page.getByText('Înapoi la contul tău').click();
  await page.getByRole('button', { name: 'Înapoi', exact: true }).click();
  await expect(page.getByText('Activ', { exact: true })).toBeVisible();
});

test('switches roaming off, and resets the screens when another line is selected', async ({ page }) => {
  await startAs(page, 'andrei', 'SimReplacementScreen');
  await expect(page.getByText('8940010200300400500')).toBeVisible();
  await page.evaluate(() => postMessage({ event: 'open', payload: { name: 'RoamingScreen' } }, location.origin));
  const roaming = page.getByRole('switch', { name: 'Serviciul de roaming' });
  await roaming.click();
  await setPhone(page, {
    faults: { 'PUT /sso/api-gateway/offers/postpaid/roaming/:msisdn/:sid/': { status: 500 } },
  });
  await page.getByText('DA', { exact: true }).click();
  await page.getByText('Încearcă din nou').click();
  await expect(page.getByText('Inactiv')).toBeVisible();
  await expect(roaming).not.toBeChecked();

  await page.getByText('Schimbă numărul').click();
  await page.getByText('4400104').click();
  await page.getByText('40700100124').click();
  await expect(page.getByText('0700100124', { exact: true })).toBeVisible();
  await expect(roaming).toBeChecked();
  await expect(page.getByRole('dialog')).toBeHidden();
  await pressBack(page);
  await expect(page.getByText('Bună Andrei Popescu')).toBeVisible();
});

test('shows hundreds of options for a country as the user scrolls, and the rates below them', async ({ page }) => {
  await setPhone(page, { dataFactor: 50 });
  await startAs(page, 'andrei', 'RoamingScreen');
  await travelTo(page, 'jap', 'Japonia');
  const options = page.getByText('Activează opțiunea');
  await expect(options.first()).toBeVisible();
  expect(await options.count()).toBeLessThan(40);
  await expect(page.getByText('Pachet Mondial Internet')).toBeHidden(); // more options would push it down
  await scrollUntilVisible(page, page.getByText('Mondial 5 GB~49'));
  await page
    .getByTestId(/Roaming-offers-Button/)
    .last()
    .click();
  await buy(page);
  await expect(page.getByText('Înapoi la contul tău')).toBeVisible();
  await page.getByText('Înapoi la contul tău').click();
  await scrollUntilVisible(page, page.getByText('Pachet Mondial Internet'));
});
