import { expect, type Page, test } from '@playwright/test';
import { emulateAndroidPhone } from './androidPhone';
import { pressBack, readPhone, recordHostCalls, setPhone, startAs } from './sandbox';
import { clickUntilVisible, waitUntilStill } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function startRegistration(page: Page) {
  await startAs(page, 'elena', 'PrepaidStartScreen');
  const { permissions } = await readPhone(page);
  await setPhone(page, { permissions: { ...permissions, camera: 'granted', photos: 'granted' } });
}

/** Retries, because taps do nothing until the camera is open, and the previous photo may still be closing. */
async function takePhoto(page: Page, [takeLabel, useLabel] = ['Fotografiază', 'Folosește fotografia']) {
  const useButton = button(page, useLabel);
  await expect(async () => {
    if (!(await useButton.isVisible())) await button(page, takeLabel).click({ timeout: 1000 });
    await useButton.click({ timeout: 3000 });
  }).toPass();
}

const PICTURE = { name: 'document.png', mimeType: 'image/png', buffer: Buffer.from('picture') };
async function upload(page: Page, name: string) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, name).click();
  await (await chooser).setFiles(PICTURE);
}

test('registers a citizen in English by identity card, then returns to the host app', async ({ page }) => {
  await startRegistration(page);
  const hostCalls = await recordHostCalls(page);
  await button(page, 'Română').click();
  await page.getByText('English').click();
  await expect(page.getByText('Your account data')).toBeVisible();
  await button(page, 'Continue').click();
  await button(page, 'Identity card').click();
  await takePhoto(page, ['Take a picture', 'Use the picture']);
  await expect(page.getByLabel('Last name')).toHaveValue('Marin');
  await button(page, 'Confirm my data').click();
  await button(page, 'Back to your profile').click();
  await expect.poll(() => hostCalls).toContain('goBackOCR()');
});

test('allows manual input after three unreadable scans of a foreign identity card', async ({ page }) => {
  await startRegistration(page);
  await button(page, 'Continuă').click();
  await clickUntilVisible(page.getByRole('tab', { name: 'Cetățean Străin' }), button(page, 'Țara'));
  await button(page, 'Țara').click();
  await page.getByPlaceholder('Caută țara').fill('UNG');
  await page.getByText('Ungaria').click();
  await button(page, 'Carte de identitate Ungaria').click();
  for (const nextButton of ['Scanează', 'Scanează', 'Introdu datele manual']) {
    await expect(page.getByText('Fotografiază cartea de identitate')).toBeVisible();
    await takePhoto(page);
    await expect(page.getByText('Fotografiază partea din spate')).toBeVisible();
    await takePhoto(page);
    await expect(page.getByText('Documentul este ilizibil')).toBeVisible();
    await button(page, nextButton).click();
  }
  await page.getByLabel('Nume', { exact: true }).fill('Szabó');
  await page.getByLabel('Prenume').fill('Anna');
  await page.getByLabel('CNP').fill('8920329400011');
  await upload(page, 'Încarcă document');
  await button(page, 'Confirm datele').click();
  await expect(page.getByText('Încărcărea părții din spate a documentului este obligatorie')).toBeVisible();
  await upload(page, 'Încarcă partea din spate a documentului');
  await button(page, 'Confirm datele').click();
  await expect(page.getByText('Felicitări!')).toBeVisible();
});

test('registers a company that is corrected on a slow connection, then its representative', async ({ page }) => {
  await emulateAndroidPhone(page);
  await startRegistration(page);
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/?signInAs=elena&open=PrepaidStartScreen&textSize=3.1'); // leaves the least room above the keyboard
  await button(page, 'Continuă').click();
  const company = page.getByLabel('Denumire firmă');
  await clickUntilVisible(page.getByRole('tab', { name: 'Persoană Juridică' }), company);
  await company.click();
  await expect(page.locator('#system-keyboard')).toBeVisible();
  await waitUntilStill(company); // the keyboard moves the sheet
  await expect(company).toBeInViewport({ ratio: 1 });
  await company.fill('Marin Consulting SRL');
  await page.getByLabel('Sediu social').fill('Str. Lungă 1, Brașov');
  await page.getByLabel('CUI', { exact: true }).fill('1');
  await expect(page.getByText('CUI-ul este invalid')).toBeVisible();
  await page.getByLabel('CUI', { exact: true }).fill('9876544');
  await upload(page, 'Încarcă document CUI');
  await button(page, 'Șterge').click();
  await upload(page, 'Încarcă document CUI');
  const names: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/company')) names.push(request.postDataJSON().companyName);
  });
  await setPhone(page, { faults: { 'POST /api/prepaid-registration/company': { delayMs: 2000 } } });
  const sendButton = page.getByRole('dialog').getByRole('button', { name: 'Continuă' });
  await sendButton.click();
  await company.fill('Marin Consult SRL');
  await sendButton.click();
  await takePhoto(page);
  expect(names).toEqual(['Marin Consulting SRL', 'Marin Consult SRL']);
  await expect(page.getByLabel('Nume', { exact: true })).toHaveValue('Marin');
});

const readCode = async (page: Page) => /este (\d{4})/.exec((await readPhone(page)).messages.at(-1) ?? '')?.[1] ?? '';

test('registers two numbers if the user goes back while the first code is checked', async ({ page }) => {
  await startAs(page, 'elena', 'EnrollNewPhoneNumberScreen');
  const code = page.getByLabel('Te rog folosește codul primit.');
  const sendCode = async (number: string, count: number) => {
    await page.getByLabel('Introdu numărul de telefon').fill(number);
    await button(page, 'OK').click();
    await expect.poll(async () => (await readPhone(page)).messages).toHaveLength(count);
    await code.fill(await readCode(page));
  };
  await setPhone(page, { faults: { 'POST /oidc/api/registerAndLoginByMsisdn': { delayMs: 2000 } } });
  await sendCode('0700100111', 1);
  await pressBack(page);
  await expect(page.getByRole('alert').getByText('0700100111: Numărul este înregistrat.')).toBeVisible();
  await sendCode('0700100103', 2);
  await expect(page.getByText('Felicitări!')).toBeVisible();
});

test('registers another number with a second code after a wrong one', async ({ page }) => {
  await startAs(page, 'elena', 'EnrollNewPhoneNumberScreen');
  const number = page.getByLabel('Introdu numărul de telefon');
  await number.fill('0700100104'); // not a prepaid number
  await expect(page.getByText('Numărul nu a putut fi înregistrat')).toBeVisible();
  await number.fill('0700100111');
  await button(page, 'OK').click();
  const code = page.getByLabel('Te rog folosește codul primit.');
  await code.fill('0000');
  await expect(page.getByText('Codul de validare este greșit.')).toBeVisible();
  await page.getByText('Retrimite codul').click();
  await expect.poll(async () => (await readPhone(page)).messages).toHaveLength(2);
  await code.fill(await readCode(page));
  await expect(page.getByText('Numărul este înregistrat.')).toBeVisible();
});
