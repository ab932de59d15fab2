import { expect, type Locator, type Page, test } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import type { People } from '../../sandbox/people.ts';
import { setPhone, startAs } from './sandbox';
import { clickUntilVisible, swipe, waitUntilStill } from './touch';

test.use({ hasTouch: true });

const CENTER_X = 195;

async function openSheet(page: Page, name: string) {
  await page.goto('/gallery#Sheets');
  await page.getByRole('button', { name, exact: true }).click();
  await expect(page.getByText(`${name} is shown`)).toBeAttached();
}

test('closes a sheet after a long drag only, and not while its content can scroll', async ({ page }) => {
  await openSheet(page, 'Tall');
  const getSheetTop = async () => (await page.getByTestId('sheet_handle').boundingBox())?.y ?? 0;
  const restingTop = await getSheetTop();

  await swipe(page, [CENTER_X, 600], [0, -300]);
  await expect(page.getByText('Rândul 1', { exact: true })).not.toBeInViewport();
  await swipe(page, [CENTER_X, 300], [0, 100]);
  expect(await getSheetTop()).toBe(restingTop);

  await swipe(page, [CENTER_X, restingTop + 40], [0, 100], { pause: 200 });
  await expect.poll(getSheetTop).toBe(restingTop);
  await swipe(page, [CENTER_X, restingTop + 40], [0, 400]);
  await expect(page.getByText('Tall is hidden')).toBeVisible();
});

test('animates a sheet when the next step is lower', async ({ page }) => {
  await page.clock.install();
  await startAs(page, 'ana', 'BillingScreen');
  await page.getByRole('button', { name: 'Plătește factura' }).click();
  const editButton = page.getByRole('button', { name: 'Modifică datele' });
  await editButton.waitFor();
  const getSheetTop = async () => (await page.getByTestId('sheet_handle').boundingBox())?.y ?? 0;
  const initialTop = await waitUntilStill(page.getByTestId('sheet_handle'));
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await editButton.click();
  await expect(page.getByLabel('Email')).toBeVisible();
  expect(await getSheetTop()).toBe(initialTop);
  await page.clock.runFor(50);
  const topDuringAnimation = await getSheetTop();
  expect(topDuringAnimation).toBeGreaterThan(initialTop);
  await page.clock.runFor(500);
  expect(await getSheetTop()).toBeGreaterThan(topDuringAnimation + 10);
});

test('closes a sheet that cannot be dragged with its close button', async ({ page }) => {
  await openSheet(page, 'Cannot be dragged');
  await swipe(page, [CENTER_X, 450], [0, 350]);
  await expect(page.getByText('Închide cu crucea')).toBeInViewport();
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Cannot be dragged is hidden')).toBeVisible();
});

test('keeps the input of a sheet while another screen covers it', async ({ page }) => {
  await page.goto('/gallery#Sheets');
  await page.getByRole('button', { name: 'Covered by a screen' }).click();
  const field = page.getByLabel('Numele de pe card');
  await field.fill('Ana');
  await page.getByRole('button', { name: 'Termeni și condiții' }).click();
  await expect(field).toBeHidden();
  await page.getByRole('button', { name: 'Înapoi la foaie' }).click();
  await expect(field).toHaveValue('Ana');
  await page.getByRole('button', { name: 'Închide', exact: true }).click();
  await expect(page.getByText('Events: shown, hidden')).toBeVisible();
});

test('sends headers and scripts only to pages of the trusted origin', async ({ page }) => {
  await page.goto('/gallery#Web');
  const pageFrame = page.frameLocator('iframe').first();
  await page.getByRole('button', { name: 'Script' }).click();
  await expect(pageFrame.getByText('secret-7')).toBeVisible();
  await expect(pageFrame.getByText('Script 1')).toBeVisible();

  await page.getByRole('button', { name: 'Third party' }).click();
  await page.getByRole('button', { name: 'Script' }).click();
  await pageFrame.getByText('Mai departe').click();
  await expect(page.getByText('/given?again')).toBeVisible();
  await expect(pageFrame.getByText('secret-7')).toBeHidden();
  await expect(pageFrame.getByText('Script')).toBeHidden();
});

test('completes a card payment when the bank redirects, not when its page claims so', async ({ page }) => {
  await page.goto('/gallery#Web');
  const bank = page.frameLocator('iframe').last();
  await expect(bank.getByText('Plată de 142.50 lei')).toBeVisible();
  await bank.locator('body').evaluate(() => {
    const { port, href } = location;
    parent.postMessage({ type: 'address', value: `http://localhost:${Number(port) - 1}/payment/done` }, '*');
    parent.postMessage({ type: 'question', value: `${href}#told` }, '*'); // the app handles it after the first message
  });
  await expect.poll(() => page.frames().some((frame) => frame.url().endsWith('#told'))).toBe(true);
  await expect(page.getByText('Not paid yet')).toBeVisible();
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Payment complete')).toBeVisible();
});

test('ignores a stale response with cities of the previous county', async ({ page }) => {
  const selectCounty = async (county: string) => {
    await page.getByRole('button', { name: /^Județ, / }).click();
    await page.getByRole('radio', { name: county, exact: true }).click();
    await clickUntilVisible(page.getByRole('button', { name: /^Localitate, / }), page.getByLabel('Caută oraș'));
  };
  await setPhone(page, { faults: { 'GET /prime/api/locations/typeahead': { delayMs: 2500 } } });
  await page.goto('/gallery#Lists');
  await selectCounty('Cluj');
  const [delayedResponse, firstRequest] = [page.waitForResponse(/typeahead/), page.waitForRequest(/typeahead/)];
  await page.getByLabel('Caută oraș').fill('clu');
  await firstRequest;
  await page.getByRole('button', { name: 'Înapoi' }).click();

  await selectCounty('Dolj'); // close to the selected county, so visible without scrolling
  await page.getByLabel('Caută oraș').fill('fil');
  await expect(page.getByText('Filiași')).toBeInViewport();
  await (await delayedResponse).finished();
  await expect(page.getByText('Cluj-Napoca')).toBeHidden();
  await page.getByRole('button', { name: 'Filiași' }).click();
  await expect(page.getByRole('button', { name: 'Localitate, Filiași' })).toBeVisible();
});

test('opens a long list at the selected item, and shows search results from the top', async ({ page }) => {
  await page.goto('/gallery#Lists');
  const selectedItem = page.getByRole('radio', { checked: true });
  await expect(selectedItem).toBeInViewport();
  const found = page.getByRole('radio', { name: /^0722 100 200/ });
  await expect(found).toHaveCount(0); // not rendered, because it is far above
  await page.getByLabel('Caută număr…').pressSequentially('22 1', { delay: 50 });
  await expect(found).toBeInViewport();
  await expect(page.getByLabel('Caută număr…')).toHaveValue('22 1'); // the field kept the focus while the list scrolled
});

test('toggles a consent by tap or space bar, but not when one of its links is opened', async ({ page }) => {
  await page.goto('/gallery#Forms');
  const box = page.getByRole('checkbox', { name: /^Am citit/ });
  await page.getByRole('link', { name: /^termenii/ }).click();
  await expect(page.getByText('termeni', { exact: true })).toBeVisible();
  await page.getByRole('link', { name: /^politica/ }).press('Enter');
  await expect(page.getByText('confidențialitate', { exact: true })).toBeVisible();
  await expect(box).not.toBeChecked();
  await page.getByText('Am citit și sunt').click({ position: { x: 10, y: 10 } });
  await expect(box).toBeChecked();
  await box.press('Space');
  await expect(box).not.toBeChecked();
});

test('toggles a switch once per press of the space bar', async ({ page }) => {
  await page.goto('/gallery#FoundationControls');
  const toggle = page.getByRole('switch', { name: 'Off', exact: true }).first();
  await toggle.focus();
  for (let repeat = 0; repeat < 4; repeat++) await page.keyboard.down('Space'); // held down
  await page.keyboard.up('Space');
  await expect(toggle).toBeChecked();
  await toggle.press('Space');
  await expect(toggle).not.toBeChecked();
});

for (const [what, [person, screen], steps, control, getContent] of [
  ['a list', ['elena', 'RequireServiceScreen'], [], /^Județ/, (page) => page.getByRole('radio', { name: 'Alba' })],
  [
    'the amount of a bill',
    ['ana', 'BillingScreen'],
    ['Plătește factura'],
    'Modifică suma',
    (page) => page.getByLabel('Sumă'),
  ],
  [
    'the payment methods',
    ['elena', 'TopUpDashboardScreen'],
    ['Reîncarcă'],
    'Modifică modalitatea de plată',
    (page) => page.getByText('Folosește un cod de reîncărcare'),
  ],
  ['the tray', ['andrei', 'DashboardScreen'], [], 'Servicii', (page) => page.getByTestId('subTrayTitle')],
] satisfies [string, [keyof People, RouteName], string[], string | RegExp, (page: Page) => Locator][])
  test(`keeps ${what} open after a double tap`, async ({ page }) => {
    await page.clock.install();
    await startAs(page, person, screen);
    for (const name of steps) await page.getByRole('button', { name, exact: true }).click();
    const button = page.getByRole('button', { name: control });
    // Wait until the tray has slid in, because the click would scroll its container.
    if (screen === 'DashboardScreen') await expect(button).toBeInViewport({ ratio: 1 });
    await button.click({ trial: true }); // wait until it stops moving
    const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {};
    const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000));
    await tap();
    await page.clock.runFor(100);
    await expect(getContent(page)).toBeAttached();
    await page.clock.runFor(400);
    await tap();
    await page.clock.runFor(1000);
    await expect(getContent(page)).toBeInViewport();
  });

test('goes back two screens with two quick taps', async ({ page }) => {
  await page.clock.install();
  await startAs(page, 'andrei', 'EshopDashboardScreen');
  await page.getByRole('button', { name: 'Telefoane la prețuri speciale' }).click();
  await page.getByTestId('shop_products').getByRole('button').first().click();
  await page.getByText('Specificații').waitFor();
  const { x = 0, y = 0 } = (await page.getByRole('button', { name: 'Înapoi' }).boundingBox()) ?? {};
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000));
  await page.touchscreen.tap(x + 20, y + 20);
  await page.clock.runFor(300);
  await page.touchscreen.tap(x + 20, y + 20);
  await page.clock.runFor(1000);
  await expect(page.getByRole('button', { name: 'Telefoane la prețuri speciale' })).toBeVisible();
});
