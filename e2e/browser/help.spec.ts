import { expect, type Page, test } from '@playwright/test';
import { pressBack, recordHostCalls, setPhone, startAs } from './sandbox';
import { clickUntilVisible, waitUntilStill } from './touch';

/** Returns the storage keys of web pages, without those of the app. */
async function getWebPageStorageKeys(page: Page) {
  const { origins } = await page.context().storageState();
  const pageOrigins = origins.filter(({ origin }) => origin !== new URL(page.url()).origin);
  return pageOrigins.flatMap(({ localStorage }) => localStorage.map(({ name }) => name));
}

test('loads questions ten at a time, and opens an answer', async ({ page }) => {
  await startAs(page, 'mihai');
  await page.getByTestId('trayKiru').click();
  const questions = page.getByRole('dialog').locator('[aria-expanded]');
  for (const number of [10, 20, 30]) {
    await expect(questions).toHaveCount(number);
    await questions.last().scrollIntoViewIfNeeded();
  }
  await page.getByRole('button', { name: 'Unde găsesc un magazin?' }).click();
  await expect(page.getByText('harta magazinelor')).toBeVisible();
  await pressBack(page);
  await expect(questions).toHaveCount(0);
  await expect(page.getByTestId('trayKiru')).toBeInViewport();
});

test('lets the assistant renew and end the session, but gives other pages no data', async ({ page }) => {
  await startAs(page, 'elena');
  const hostCalls = await recordHostCalls(page);
  await page.getByTestId('trayKiru').click();
  const kiru = page.frameLocator('iframe');
  await expect(kiru.getByText('Bună, Elena Marin!')).toBeVisible();
  await kiru.getByRole('button', { name: 'De ce e factura mai mare?' }).click();
  await expect.poll(() => hostCalls.some((call) => call.startsWith('setUserToken'))).toBe(true);

  await kiru.getByText('Răspunde la un sondaj').click();
  await expect(kiru.getByText('Ce am primit')).toBeVisible();
  await expect(kiru.locator('#storage')).toHaveText('{}');

  await expect.poll(() => getWebPageStorageKeys(page)).toContain('refreshToken');
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect.poll(() => getWebPageStorageKeys(page)).toEqual([]);
  await page.getByTestId('trayKiru').click();
  await waitUntilStill(page.locator('iframe')); // otherwise, the button moves away before the mouse is released
  await kiru.getByRole('button', { name: 'Intră cu alt cont' }).click();
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
  await expect.poll(() => getWebPageStorageKeys(page)).toEqual([]);
  expect(hostCalls).not.toContain('logOut()');
});

test('removes the assistant’s tokens at the next start if the app was closed with it open', async ({ page }) => {
  await startAs(page, 'elena');
  await page.getByTestId('trayKiru').click();
  await expect(page.frameLocator('iframe').getByText('Bună, Elena Marin!')).toBeVisible();
  await expect.poll(() => getWebPageStorageKeys(page)).toContain('refreshToken');
  await page.reload();
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
  // The app first waits for 5 s, so that the start isn't slower.
  await expect.poll(() => getWebPageStorageKeys(page), { timeout: 15_000 }).toEqual([]);
});

test('sends a repair request', async ({ page }) => {
  await startAs(page, 'elena');
  await page.getByTestId('DBAsistențăView').getByRole('button', { name: 'Solicită service' }).click();
  await page.getByRole('button', { name: /^Producator/ }).click();
  await page.getByRole('radio', { name: 'A&B' }).click();
  await page.getByRole('button', { name: /^Model/ }).click();
  await page.getByLabel('Cauta Model').fill('two');
  await page.getByRole('radio', { name: 'A&B Two' }).click();
  await page.getByRole('button', { name: 'Data de achiziție' }).click();
  const typed = {
    ...{ IMEI: '12345678901234', 'Numar factura achizitie': '12345678', Detalii: 'Nu se mai încarcă.' },
    ...{ 'Nume si Prenume': 'Elena Marin', Email: 'elena.marin@example.ro', Telefon: '0700100103' },
    ...{ 'Cod postal': '030001', Strada: 'Lipscani', Numar: '5', 'Restul Adresei': 'ap. 2' },
  };
  for (const [name, text] of Object.entries(typed)) await page.getByRole('textbox', { name, exact: true }).fill(text);
  await page.getByRole('button', { name: /^Județ/ }).click();
  await page.getByRole('radio', { name: 'Sector 3' }).click();

  const send = page.getByRole('button', { name: 'Trimite solicitarea' });
  await send.click();
  await expect(page.getByText('Codul IMEI trebuie sa contină 15 cifre')).toBeInViewport();
  await page.getByRole('textbox', { name: 'IMEI' }).fill('123456789012345');
  await setPhone(page, { faults: { 'POST /api/service-claim/send-request': { status: 500 } } });
  await send.click();
  await expect(page.getByText('Nu știm dacă solicitarea a ajuns la noi')).toBeInViewport();
  await send.click();
  await expect(page.getByText('Solicitarea dvs a fost trimisă')).toBeVisible();
  await page.getByRole('button', { name: 'Înapoi la dashboard' }).click();
  await expect(page.getByText('Bună Elena Marin')).toBeVisible();
});

test('signs the user in to the club and the game', async ({ page }) => {
  await setPhone(page, { permissions: { contacts: 'granted' } as never });
  await startAs(page, 'andrei');
  await expect(page.getByRole('button', { name: 'Mystery box' })).toBeVisible();
  await page.getByTestId('DBMeniuView').getByRole('button', { name: 'vezi mai mult' }).click();
  await setPhone(page, { accessTokenExpiresAt: 0 });
  await clickUntilVisible(page.getByRole('button', { name: 'Quorvel Club', exact: true }), page.locator('iframe'));
  await expect(page.frameLocator('iframe').getByText('Bine ai revenit, Andrei Popescu!')).toBeVisible();
  await page.getByRole('button', { name: 'Închide' }).click();

  await page.getByRole('button', { name: 'Mystery box' }).click();
  const game = page.frameLocator('iframe');
  await expect(game.locator('dt')).toHaveText([
    ...['subscriberid', 'uid', 'activationdate', 'subscribereffectivedate', 'billcycledate', 'urole', 'isvmb'],
  ]);
  for (const count of [1, 2]) {
    await game.getByRole('button', { name: 'Trimite o cutie unui prieten' }).click();
    await page.getByRole('button', { name: /^Ioana Dobre/ }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(game.getByText(`Cutia ${count} a plecat spre Ioana, +40722000111`)).toBeVisible();
  }
});
