import { expect, type Page, test } from '@playwright/test';
import {
  holdRequests,
  leaveAndReturn,
  openDeepLink,
  pressBack,
  setPhone,
  skipFirstRuns,
  startAs,
  toDeepLink,
  waitForNetworkIdle,
} from './sandbox';
import { clickUntilVisible } from './touch';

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

test('sells an option only at the price that the user has seen', async ({ page }) => {
  await startAs(page, 'elena', 'TopUpDashboardScreen');
  await page.getByRole('tab', { name: 'Oferte' }).click();
  await page.getByText('60 de minute în UE').click();
  await clickButton(page, 'Activează cu credit existent');
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByText('3€')).toBeVisible();

  const respond = await holdRequests(page, /offers\/prepaid\/available/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"offerPrice":3,', '"offerPrice":5,') });
  });
  await leaveAndReturn(page, 14);
  await expect(sheet.getByRole('button', { name: /încarcă/ })).toBeVisible();
  respond();
  await expect(sheet.getByText('Prețul s-a schimbat. Acum este 5€.')).toBeVisible();
  await clickButton(page, 'Da, activez oferta');
  await expect(page.getByText('Ai activat cu succes')).toBeVisible();
});

test('shows a Flex plan with its new price, also after a link to another plan', async ({ page }) => {
  await startAs(page, 'irina', 'TopUpDashboardScreen');
  await page.getByRole('tab', { name: 'Flex și oferte' }).click();
  await clickUntilVisible(
    page.getByRole('button', { name: /^Flex 12/ }),
    page.getByRole('button', { name: 'Activează Flex 12' }),
  );
  await page.route(/searchQuorvelOpen/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"amount":12', '"amount":15') });
  });
  await leaveAndReturn(page, 14);
  const price = page.getByText('15€').last();
  await expect(price).toBeVisible();
  await openDeepLink(page, toDeepLink('quo-flex'));
  await clickUntilVisible(page.getByText('Flex 7').last(), page.getByText('Alege un număr nou'));
  await pressBack(page);
  await pressBack(page);
  await expect(page.getByRole('button', { name: 'Activează Flex 12' })).toBeVisible();
  await expect(price).toBeVisible();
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

for (const screen of ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen'] as const)
  test(`asks for credit in advance only after checking that the user still owes it: ${screen}`, async ({ page }) => {
    await startAs(page, 'radu', screen);
    await page.frameLocator('iframe').getByText('Plătește').waitFor(); // opens automatically
    await pressBack(page);
    const repay = page.getByRole('button', { name: 'Returnează creditul primit' });
    await expect(repay).toBeVisible();
    const repaid = { payload: { value: 2 } };
    const respond = await holdRequests(page, /eia\/order/, (route) => route.fulfill({ json: repaid }));
    await leaveAndReturn(page, 14);
    if (screen === 'OfferInAdvanceScreen') await repay.click(); // opens the details
    await expect(page.getByText('Datorie')).toBeVisible();
    await expect(repay).toBeHidden();
    respond();
    await expect(page.getByText('Nu ai credit în avans de returnat')).toBeVisible();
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
