import { expect, type Page, test } from '@playwright/test';
import { leaveAndReturn, pressBack, setPhone, skipFirstRuns, startAs, waitForNetworkIdle } from './sandbox';

test.beforeEach(({ page }) => page.clock.install());

const clickButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('opens the app when the user returns after the maintenance', async ({ page }) => {
  await setPhone(page, { switches: { showScaErrorBanner: true, showNavLinkScaErrorBanner: false } });
  await skipFirstRuns(page);
  await page.goto('/');
  const maintenance = page.getByText('Lucrăm la îmbunătățirea serviciilor');
  await expect(maintenance).toBeVisible();
  await setPhone(page, { switches: { showScaErrorBanner: false, showNavLinkScaErrorBanner: false } });
  await leaveAndReturn(page, 20);
  await expect(page.getByText('Bun venit în My Quorvel')).toBeVisible();
});

test('keeps the order of a Flex plan open after half an hour, but not the list of plans below it', async ({ page }) => {
  await startAs(page, 'irina', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await page.getByRole('button', { name: 'Continuă' }).last().click();
  await expect(page.getByText('9€ TVA inclus', { exact: true })).toBeVisible();
  await clickButton(page, 'Continuă');
  const address = page.getByLabel('Adresă de livrare');
  await address.fill('Str. Lungă 12');
  await leaveAndReturn(page, 0.6);
  await expect(address).toHaveValue('Str. Lungă 12');
  await pressBack(page);
  await expect(page.getByText('Coșul meu')).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('Bună Irina Radu')).toBeVisible();
});

test('pays the rest of a bill whose other part was paid on the web in the meantime', async ({ page }) => {
  await startAs(page, 'ana');
  await page.getByRole('button', { name: /Factura ta/ }).click();
  await clickButton(page, 'Plătește factura');
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByText('142.5 lei')).toBeVisible();
  await page.route(/api\/v1\/(bill\/|balance)/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('142.5', '42.5') });
  });
  await page.route(/api\/v1\/bill\//, (route) => route.abort(), { times: 1 });
  await leaveAndReturn(page, 10);
  await expect(sheet.getByRole('button', { name: /încarcă/ })).toBeVisible();
  const payment = page.waitForRequest(/payment\/pbu/);
  await clickButton(page, 'Plătește');
  expect((await payment).postDataJSON()).toMatchObject({ amount: 42.5 });
});

test('after a short break, only checks which line the session acts for', async ({ page }) => {
  await startAs(page, 'elena', 'TopUpDashboardScreen');
  await page.getByRole('tab', { name: 'Oferte' }).click();
  await expect(page.getByText('60 de minute în UE')).toBeVisible();
  await waitForNetworkIdle(page);
  const requests: string[] = [];
  page.on('request', (request) => {
    if (request.resourceType() === 'xhr') requests.push(new URL(request.url()).pathname);
  });
  const lineCheck = page.waitForResponse(/userinfo/);
  await leaveAndReturn(page, 0.05);
  await lineCheck;
  await page.evaluate(() => fetch('/sandbox/phone')); // requests that had waited for the line would be sent before
  expect(requests).toEqual(['/sso/api-gateway/userinfo/']);
});

test.describe('in New York', () => {
  test.use({ timezoneId: 'America/New_York' });

  test('postpones a bill only to days that aren’t over in Romania', async ({ page }) => {
    await page.clock.setSystemTime('2027-01-15T23:00:00Z'); // 1 a.m. on the 16th in Romania
    await startAs(page, 'andrei', 'PaymentAgreementScreen');
    const day = (date: number) => page.getByLabel(new RegExp(` ${date} ianuarie 2027`, 'i'));
    await expect(day(15)).toHaveAttribute('aria-disabled', 'true');
    await day(16).click();
    await page.getByRole('button', { name: 'Amană plata' }).click();
    await expect(page.getByRole('button', { name: 'Da', exact: true })).toBeVisible();
  });
});
