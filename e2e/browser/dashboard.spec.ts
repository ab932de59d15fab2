import { expect, type Page, test } from '@playwright/test';
import type { People } from '../../sandbox/people.ts';
import { readPhone, recordHostCalls, setPhone, startAs } from './sandbox.ts';
import { swipe } from './touch.ts';

test.use({ hasTouch: true });

const GATEWAY = 'GET /sso/api-gateway';
const CONTENT = 'GET /sca/prod/dashboardcmsconfig_v11.json';
const TRAY = 'GET /sca/prod/tray_config_v3.json';
const RECOMMENDED = 'GET /api/pega/services';
const COST_CONTROL = `${GATEWAY}/subscriber/cost-control/`;
const INVOICE = `${GATEWAY}/billing/invoice`;
const BALANCE = 'GET /dxl-billing-analysis-js/api/v1/balance';

const EXPECTED_TEXTS: [person: keyof People, who: string, texts: (string | RegExp)[]][] = [
  [
    'elena',
    'prepaid',
    ['Bună Elena Marin', '3277 MB', 'rămas din 8192 MB', 'Creditul tău actual:', '7.35€', /^Expiră la/],
  ],
  [
    'andrei',
    'postpaid',
    ['42.70 GB', 'rămas din 60 GB', '142.50 lei', /^de plătit până la \d\d/, '4.2€ cost suplimentar'],
  ],
  ['mihai', 'hybrid', [/^3.40 GB/, 'Plătește', 'Reîncarcă']],
  ['gabriela', 'business', [/^1.15 TB/, '12480.75 lei', '186.4€ cost suplimentar']],
  ['ana', 'cable', ['Factura ta', '7001', '142.50 lei']],
  ['irina', 'Flex', ['Oferta Flex a expirat.', '12.00€']],
  ['cristina', 'without a password', ['Bună Cristina Dumitru', 'nelimitat', /^Factura următoare se emite pe/]],
  ['dan', 'business without a password', [/^8.25 GB/, 'Deschide']],
  ['vlad', 'not a customer', ['Plătește', 'Reîncarcă']],
];

for (const [person, customerType, texts] of EXPECTED_TEXTS)
  test(`shows allowances, credit and bill: ${customerType}`, async ({ page }) => {
    await startAs(page, person);
    for (const text of texts) await expect(page.getByText(text).first()).toBeVisible();
  });

test('keeps the figures and the refresh button on the screen with the largest text', async ({ page }) => {
  await page.goto('/?signInAs=cristina&textSize=3.1');
  const amount = page.getByText('nelimitat').first();
  await expect(amount).toBeVisible();
  const { height } = (await amount.boundingBox()) as DOMRect;
  expect(height).toBeLessThan(100); // one line
  for (const text of [/^Se reînnoiește în/, /^Actualizat la ora/]) {
    const { x, width } = (await page.getByText(text).first().locator('xpath=..').boundingBox()) as DOMRect;
    expect(x + width).toBeLessThanOrEqual(390);
  }
});

test('shows cable customers that they have no bill yet', async ({ page }) => {
  await setPhone(page, { faults: { [BALANCE]: { status: 200, body: { bill: { amountDue: { value: 0 } } } } } });
  await startAs(page, 'ana');
  await expect(page.getByText('Nu a fost emisă')).toBeVisible();
});

const FAILURES: [call: string, text: string, repaired: string][] = [
  [COST_CONTROL, 'Informație inaccesibila', '42.70 GB'],
  [INVOICE, 'Informație inaccesibilă', '142.50 lei'],
];

for (const [call, text, textAfterRetry] of FAILURES)
  test(`replaces "${text}" with the figures after a retry`, async ({ page }) => {
    await setPhone(page, { faults: { [call]: { status: 500 } } });
    await startAs(page, 'andrei');
    await expect(page.getByText(text)).toBeVisible();
    await page.getByRole('button', { name: 'încearcă din nou' }).click();
    await expect(page.getByText(textAfterRetry)).toBeVisible();
    await expect(page.getByText(text)).toBeHidden();
  });

test('shows the figures even if all other requests fail', async ({ page }) => {
  const otherCalls = [
    CONTENT,
    TRAY,
    ...['system/labels/', 'system/configurations/', 'profile/'].map((call) => `${GATEWAY}/${call}`),
  ];
  await setPhone(page, {
    faults: Object.fromEntries(otherCalls.map((call) => [call, { status: 500, isPermanent: true }])),
  });
  await startAs(page, 'andrei');
  await expect(page.getByText('42.70 GB')).toBeVisible();
  await expect(page.getByText('142.50 lei')).toBeVisible();
  await setPhone(page, { faults: {} });
  await page.getByRole('button', { name: 'încearcă din nou' }).click();
  await expect(page.getByRole('button', { name: 'Mystery box' })).toBeVisible();
});

test('keeps the figures when a refresh fails, and shows a notice', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('142.50 lei')).toBeVisible();
  await setPhone(page, { faults: { [COST_CONTROL]: { isConnectionLost: true }, [INVOICE]: { status: 503 } } });
  await page.getByTestId('dashboard-RefreshTouchable').click();
  await expect(page.getByText('Actualizarea nu a reușit.')).toBeInViewport();
  await expect(page.getByText('42.70 GB')).toBeVisible();
  await expect(page.getByText('142.50 lei')).toBeVisible();
});

test('shows the offline notice above an open sheet', async ({ page }) => {
  await startAs(page, 'dan');
  await page.getByRole('button', { name: 'Factura Deschide' }).click();
  const signInButton = page.getByRole('button', { name: 'Intră în cont cu user și parolă' });
  await expect(signInButton).toBeInViewport();
  await setPhone(page, { network: 'none' });
  await page.evaluate(() => postMessage('network', location.origin));
  await expect(page.getByText('Lipsă conexiune internet')).toBeVisible();
  await setPhone(page, { network: 'wifi' });
  await page.getByRole('button', { name: 'Încearcă din nou' }).click(); // fails if something covers the button
  await expect(page.getByText('Lipsă conexiune internet')).toBeHidden();
});

test('loads the figures automatically when the connection returns after an offline start', async ({ page }) => {
  await startAs(page, 'andrei');
  await expect(page.getByText('42.70 GB')).toBeVisible();
  await setPhone(page, { network: 'none' });
  await page.goto('/');
  await expect(page.getByText('Lipsă conexiune internet')).toBeVisible();
  await expect(page.getByText('Informație inaccesibila')).toBeAttached(); // behind the notice
  await setPhone(page, { network: 'cellular' });
  await page.evaluate(() => postMessage('network', location.origin));
  await expect(page.getByText('42.70 GB')).toBeVisible();
  await expect(page.getByText('142.50 lei')).toBeVisible();
});

test('shows the time of the update only after the figures have loaded', async ({ page }) => {
  await startAs(page, 'elena');
  await expect(page.getByText('7.35€')).toBeVisible();
  await setPhone(page, { offlineUntil: Date.now() + 5000 });
  await page.goto('/');
  await expect(page.getByText('Informație inaccesibilă').first()).toBeVisible();
  await expect(page.getByText('Actualizat la ora')).toBeHidden();
  await expect(page.getByText('7.35€')).toBeVisible({ timeout: 30_000 }); // the app retries after ten seconds
  await expect(page.getByText('Actualizat la ora')).toBeVisible();
});

const sendHostEvent = (page: Page, event: string, payload?: object) =>
  page.evaluate((message) => postMessage(message, location.origin), { event, payload });

const REFRESH_TRIGGERS: [name: string, come: (page: Page) => Promise<void>][] = [
  ['a tap on refresh', (page) => page.getByTestId('dashboard-RefreshTouchable').click()],
  ['pulling down', (page) => swipe(page, [195, 150], [0, 160])],
  ['a payment in the host app', (page) => sendHostEvent(page, 'updateUserFactura')],
  [
    'new tokens from the host',
    async (page) => {
      const { accessToken, refreshToken } = await readPhone(page);
      await sendHostEvent(page, 'updateReactRefreshToken', { accessToken, refreshToken });
    },
  ],
];

for (const [name, triggerRefresh] of REFRESH_TRIGGERS)
  test(`refreshes the figures after ${name}`, async ({ page }) => {
    await startAs(page, 'andrei');
    await expect(page.getByText('142.50 lei')).toBeVisible();
    await expect(page.getByText('42.70 GB')).toBeVisible(); // pulling does nothing during a request
    const invoice = { invoiceNo: '204418', invoiceAmount: 35, issueDate: '2027-02-05T00:00:00' };
    const body = { transactionStatus: 0, transactionSuccess: invoice };
    await setPhone(page, { faults: { [INVOICE]: { status: 200, body } } });
    await triggerRefresh(page);
    await expect(page.getByText('35.00 lei')).toBeVisible();
  });

test('opens a host screen only once after a double tap', async ({ page }) => {
  await startAs(page, 'andrei');
  const bill = page.getByRole('button', { name: /^Factura ta/ });
  await expect(bill).toBeVisible();
  const hostCalls = await recordHostCalls(page);
  await bill.dblclick();
  await page.getByRole('button', { name: /^Internet mobil național/ }).click();
  await expect.poll(() => hostCalls).toContain('showServicesTale()'); // calls arrive in order
  expect(hostCalls.filter((call) => call === 'navigateToBillingOverview()')).toHaveLength(1);
});

test('does not refresh after a horizontal swipe or a short pull', async ({ page }) => {
  await startAs(page, 'andrei');
  const details = page.getByRole('button', { name: /^Minute naționale, nelimitat/ });
  await expect(page.getByText('42.70 GB')).toBeVisible();
  await swipe(page, [300, 150], [-250, 40]);
  await expect(details).toBeInViewport();
  await swipe(page, [195, 150], [0, 60]);
  await expect(details).toBeInViewport();
});

test('stops retrying when a back end rejects every token', async ({ page }) => {
  const requests: string[] = [];
  page.on('request', (request) => requests.push(`${request.method()} ${new URL(request.url()).pathname}`));
  const countRequests = (call: string) => requests.filter((one) => one === call).length;
  const refused = { status: 401, isPermanent: true };
  await setPhone(page, { faults: { [COST_CONTROL]: refused, [RECOMMENDED]: refused } });
  await startAs(page, 'andrei');
  await expect(page.getByText('Informație inaccesibila')).toBeVisible();
  await page.getByRole('button', { name: 'încearcă din nou' }).click();
  await expect(page.getByText('Informație inaccesibila')).toBeVisible();
  expect(countRequests('GET /sca/prod/dashboardcmsconfig_v11.json')).toBe(2); // at startup and after the tap
  expect(countRequests(RECOMMENDED)).toBeLessThanOrEqual(2); // repeated once with new tokens
});
