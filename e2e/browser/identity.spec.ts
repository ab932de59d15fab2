import { expect, type Page, test } from '@playwright/test';
import type { People } from '../../sandbox/people.ts';
import { leaveAndReturn, linkLineOnWeb, readPhone, setPhone, startAs } from './sandbox';
import { clickUntilHidden, clickUntilVisible } from './touch';

const LINES = 'POST /dxl-identity-selector/bans/subscribers';
const SELECTION = 'POST /dxl-aws-sso/api/identity/selectedidentity/sca';

async function chooseEntity(page: Page, field: string, entity: string) {
  await page.getByRole('button', { name: field }).click();
  await page.getByRole('radio', { name: entity }).click();
}

/** Also waits until the app has selected its line, because that would replace a selection on the web. */
async function startAndWaitForLine(page: Page, person: keyof People) {
  const selection = page.waitForResponse(/selectedidentity/);
  await startAs(page, person);
  await selection;
}

/** Restarts the app, and returns the line that it selects automatically. */
async function restartAndGetLine(page: Page) {
  let isRestarted = false; // the previous run may still select one
  page.once('framenavigated', () => {
    isRestarted = true;
  });
  const selection = page.waitForRequest((request) => isRestarted && request.url().endsWith('/selectedidentity/sca'));
  await page.reload();
  return (await selection).postDataJSON().subscriber.serialNumber;
}

test('finds a company’s line by account and by number, and selects it again at the next start', async ({ page }) => {
  await setPhone(page, { faults: { [LINES]: { status: 404 } } });
  await startAs(page, 'gabriela');
  const company = page.getByText('Stoica Construct Grup');
  await clickUntilVisible(page.getByText('Alege contul'), company); // the saved line can't be loaded
  await company.click();
  await chooseEntity(page, 'Codul fiscal al companiei', 'Stoica Transport');
  await chooseEntity(page, 'Contul de client', '3100501');
  await chooseEntity(page, 'Cod client', '4400135');

  await page.getByLabel('Schimbă identitatea').getByRole('button', { name: 'Închide' }).click();
  await page.getByText('Vreau să rămân conectat').click();
  await page.getByText('Următorul').click();
  await expect(page.getByText('40700100185')).toBeVisible();
  await page.getByRole('button', { name: 'Înapoi' }).click();
  await chooseEntity(page, 'Cod client, 4400135', '4400125');
  await page.getByText('Următorul').click();
  await page.getByPlaceholder('Caută număr…').fill('0700100165');
  await page.getByText('40700100165').click();
  await expect(page.getByPlaceholder('Caută număr…')).toBeHidden();
  expect(await restartAndGetLine(page)).toBe('40700100165');
  await expect(page.getByText('Bună Gabriela Stoica')).toBeVisible();
  await expect(page.getByText('Schimbă identitatea')).toBeHidden();
});

test('asks once when another line was selected on the web, then keeps the app’s line', async ({ page }) => {
  await startAndWaitForLine(page, 'doina');
  const credit = page.getByText('14.20€');
  await expect(credit).toBeVisible();
  await setPhone(page, { chosenLines: { doina: 'SUB-40700100127' } });
  await page.reload();
  const closeButton = page.getByLabel('Schimbă identitatea').getByRole('button', { name: 'Închide' });
  await expect(closeButton).toBeVisible();
  await clickUntilHidden(closeButton);
  await expect(credit).toBeVisible();
});

test('asks for another line when the saved one no longer exists', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('Bună Andrei Popescu')).toBeVisible();
  expect(await restartAndGetLine(page)).toBe('40700100104');
  await setPhone(page, { faults: { [LINES]: { status: 200, body: [] } } });
  await page.reload();
  const line = page.getByText('40700100114');
  await clickUntilVisible(page.getByText('4400104'), line);
  await line.click();
  await expect(page.getByPlaceholder('Caută număr…')).toBeHidden();
  expect(await restartAndGetLine(page)).toBe('40700100114');
});

test('keeps the current line when the selector is closed during a selection', async ({ page }) => {
  await startAs(page, 'andrei');
  const ownData = page.getByText('42.70 GB');
  await expect(ownData).toBeVisible();
  await page.getByRole('button', { name: 'Servicii' }).click();
  await page.getByRole('button', { name: 'Schimbă identitatea' }).click();
  const selector = page.getByLabel('Schimbă identitatea');
  const line = selector.getByText('40700100114'); // the menu below lists it too, until it has closed
  await clickUntilVisible(selector.getByText('4400104'), line);
  await setPhone(page, { faults: { [SELECTION]: { delayMs: 1500, isExecuted: true } } });
  const selection = page.waitForRequest(/selectedidentity/);
  await line.click();
  await selection;
  await clickUntilHidden(selector.getByRole('button', { name: 'Închide' }));
  const consumptionResponse = page.waitForResponse(/cost-control/);
  await page.getByRole('button', { name: 'Actualizează' }).click();
  await consumptionResponse;
  await expect(ownData).toBeVisible();
  await expect(page.getByText('3.10 GB')).toHaveCount(0);
});

test('tops up the app’s only line after another one was linked and selected on the web, then offers both', async ({
  page,
}) => {
  await startAndWaitForLine(page, 'elena');
  await page.getByText('7.35').click();
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeVisible();
  const payButton = page.getByRole('button', { name: 'Plătește' });
  await payButton.click({ trial: true }); // wait until the sheet has opened
  await linkLineOnWeb(page);
  await leaveAndReturn(page);
  await payButton.click();
  await expect(page.getByText('Ai reîncărcat cu 10€ credit cartela cu numărul 0700100103.')).toBeVisible();
  expect((await readPhone(page)).topUps).toEqual([{ number: '40700100103', line: 'SUB-40700100103' }]);

  await page.getByRole('button', { name: 'Înapoi la contul tău' }).click();
  const selector = page.getByLabel('Schimbă identitatea');
  await expect(selector.getByText('40700100103')).toBeVisible();
  await selector.getByText('40700191001').click();
  await expect.poll(async () => (await readPhone(page)).chosenLines.elena).toBe('SUB-40700191001');
  await expect(selector).toBeHidden();
});
