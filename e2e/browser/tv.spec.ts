import { expect, test } from '@playwright/test';
import { pressBack, setPhone, startAs } from './sandbox';
import { clickUntilVisible } from './touch';

const QTV = '/dxl-sca-qtv';
const refusal = { status: 200, body: { transactionFault: { faultCode: 'WC07299' } } };

test('selects an active TV service, renames and removes devices, and resets the PIN', async ({ page }) => {
  await startAs(page, 'andrei', 'QuorvelTvScreen');
  await page.getByRole('radio', { name: 'QTV-9900104' }).click();
  await expect(page.getByText('Vă rugăm selectați o altă identitate.')).toBeVisible();
  await page.getByRole('button', { name: 'QTV-9900104' }).click();
  await page.getByPlaceholder('Caută număr….').fill('0104');
  await page.getByRole('radio', { name: '0700100104' }).click();

  await page.getByRole('button', { name: 'Televizor dormitor' }).click();
  await page.getByRole('button', { name: 'Șterge dispozitiv' }).click();
  await expect(page.getByText('Televizor dormitor')).toBeHidden();
  await page.getByRole('button', { name: 'Telefonul lui Andrei' }).click();
  await page.getByRole('textbox', { name: 'Editează nume dispozitiv' }).fill('Telefon nou');
  await page.getByRole('button', { name: 'Salvează' }).click();
  await expect(page.getByRole('button', { name: 'Telefon nou' })).toBeVisible();

  await page.getByRole('button', { name: 'Resetează' }).click();
  await setPhone(page, { faults: { [`POST ${QTV}/api-ott/qtv/devices/action/resetpin`]: refusal } });
  await page.getByText('Da, resetează PIN').click();
  await page.getByText('Inchide', { exact: true }).click();
  await page.getByRole('button', { name: 'Resetează' }).click();
  await page.getByText('Da, resetează PIN').click();
  await expect(page.getByText('PIN resetat')).toBeVisible();
});

test('links to the offers when the user has no TV service, and sells TV options', async ({ page }) => {
  const noTv = page.getByText('Nu ai activat Quorvel TV pe acest cont.');
  await startAs(page, 'elena', 'QuorvelTvScreen');
  await page.getByText('Vezi ofertele').click();
  await expect(page.getByRole('tab', { name: 'Servicii' })).toHaveAttribute('aria-selected', 'true');
  await expect(noTv).toBeHidden();
  await pressBack(page);
  await expect(noTv).toBeVisible();
  await page.getByText('Nu acum').click();

  const menu = page.getByTestId('DBMeniuView');
  await menu.getByRole('button', { name: 'vezi mai mult' }).click();
  const activate = page.getByRole('button', { name: 'Activează opțiune' }).first();
  await clickUntilVisible(menu.getByRole('button', { name: 'Opțiuni Quorvel TV' }), activate);
  await activate.click();
  await page.getByText('Continuă').click();
  await expect(page.getByText('Felicitari!')).toBeVisible();
});

test('reports the refusal of an option to users who have left, not for the next option', async ({ page }) => {
  await setPhone(page, { faults: { [`PUT ${QTV}/offers/prepaid/available`]: { ...refusal, delayMs: 3000 } } });
  await startAs(page, 'elena');
  const menu = page.getByTestId('DBMeniuView');
  const seeMore = menu.getByRole('button', { name: 'vezi mai mult' });
  const activate = page.getByRole('button', { name: 'Activează opțiune' });
  const openOptions = () =>
    clickUntilVisible(menu.getByRole('button', { name: 'Opțiuni Quorvel TV' }), activate.first());
  await seeMore.click();
  await openOptions();
  await activate.first().click();
  const refused = page.waitForResponse((response) => response.request().method() === 'PUT');
  await page.getByText('Continuă').click();
  await pressBack(page); // closes the sheet
  await pressBack(page);
  await openOptions();
  await expect(page.getByRole('dialog')).toBeHidden();
  await activate.nth(1).click();
  await refused;
  await expect(page.getByText('Activezi opțiunea?')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('alert').getByText(/^Sport Total: .* nu s-a putut realiza/)).toBeVisible();
});
