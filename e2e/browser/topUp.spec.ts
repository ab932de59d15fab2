import { expect, type Page, test } from '@playwright/test';
import { setPhone, startAs } from './sandbox';
import { clickUntilVisible, swipe } from './touch';

test.use({ hasTouch: true });

const button = (page: Page, name: string) => page.getByRole('button', { name });

test('tops up by the amount on the wheel with a saved card', async ({ page }) => {
  await startAs(page, 'elena');
  await page.getByText('7.35').click();
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeVisible(); // the recommended 10 €
  await button(page, 'Plătește').click({ trial: true }); // wait until the sheet has opened
  await swipe(page, [195, 430], [0, -260], { pause: 100 });
  await expect(page.getByText('92.38 Lei (TVA inclus)')).toBeVisible();
  await button(page, 'Plătește').click();
  await expect(page.getByText('Ai reîncărcat cu 15€ credit cartela cu numărul 0700100103.')).toBeVisible();
  await button(page, 'Înapoi la contul tău').click();
  await expect(page.getByText('22.35')).toBeVisible();
});

test('shows the amount and the card next to the pay button with large text, and scrolls past the wheel', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/?signInAs=elena&open=DashboardScreen&textSize=2');
  await page.getByText('7.35').click();
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('•••• 4821')).toBeInViewport({ ratio: 1 });
  await button(page, 'Plătește').click({ trial: true }); // wait until the sheet has opened
  await expect(page.getByText('elena.marin@example.ro')).not.toBeInViewport({ ratio: 1 });
  await swipe(page, [180, 330], [0, -200], { pause: 100 });
  await expect(page.getByText('elena.marin@example.ro')).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeInViewport({ ratio: 1 });
});

for (const [width, height, textSize] of [
  [320, 568, 1],
  [320, 568, 1.3],
  [360, 640, 1],
  [360, 740, 1],
  [390, 530, 1.5],
])
  test(`shows the card that pays on a small phone: ${width} × ${height}, text × ${textSize}`, async ({ page }) => {
    await page.setViewportSize({ width, height });
    await page.route('**/payment/cards**', async (route) => {
      const response = await route.fetch();
      const body = (await response.text()).replaceAll('"Visa"', '"A long brand name"');
      await route.fulfill({ response, body });
    });
    await page.goto(`/?signInAs=elena&open=DashboardScreen&textSize=${textSize}`);
    await page.getByText('7.35').click();
    await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeInViewport({ ratio: 1 });
    await button(page, 'Plătește').click({ trial: true }); // wait until the sheet has opened
    await expect(page.getByText('•••• 4821')).toBeInViewport({ ratio: 1 });
  });

test('pays with a new card after the bank declines once, and saves the card', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'radu');
  await page.getByText('1.20').click();
  await page.getByLabel('Email').fill('radu@example.ro');
  await button(page, 'Continuă').click();
  await page.getByText('Salvează cardul').click();
  await button(page, 'Plătește').click();
  await bank.getByText('Plătește 5 €').click();
  await bank.getByText('Refuză').click();
  await expect(bank.getByText('Plata a fost refuzată')).toBeVisible();
  await button(page, 'Închide').click();
  await button(page, 'Plătește').click();
  await bank.getByText('Plătește 5 €').click();
  await bank.getByText('Confirmă').click();
  await button(page, 'Înapoi la contul tău').click();
  await page.getByText('6.20').click();
  await page.getByLabel('Email').fill('radu@example.ro');
  await button(page, 'Continuă').click();
  await expect(page.getByText('•••• 5556')).toBeVisible();
});

test('warns before repeating a top-up whose response was lost, and still shows the card on a small phone', async ({
  page,
}) => {
  const CREDIT = 'GET /sso/api-gateway/subscriber/prepaid/balance/credit';
  const staleBalance = {
    status: 200,
    body: { transactionStatus: 0, transactionSuccess: { balance: 7.35 } },
    isPermanent: true,
  };
  const lostResponse = { isConnectionLost: true, isExecuted: true };
  await startAs(page, 'elena');
  await page.getByText('7.35').click();
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeVisible();
  await setPhone(page, {
    faults: {
      'POST /sso/api-gateway/payment/recharge': lostResponse,
      [CREDIT]: staleBalance,
      [`${CREDIT}/`]: staleBalance,
    },
  });
  await clickUntilVisible(button(page, 'Plătește'), page.getByText('Nu am primit confirmarea')); // the wheel must stop first
  await page.reload();
  await page.getByText('7.35').click();
  await expect(page.getByText('Nu știm dacă ultima reîncărcare a reușit')).toBeVisible();
  await page.setViewportSize({ width: 320, height: 568 });
  await expect(page.getByText('61.59 Lei (TVA inclus)')).toBeInViewport({ ratio: 1 });
  await expect(page.getByTestId('WheelSelector')).toHaveCSS('height', '150px'); // otherwise it covers the price
  await expect(page.getByText('•••• 4821')).toBeInViewport({ ratio: 1 });
  for (const [width, height, textSize] of [
    [320, 568, 1.3],
    [360, 640, 2],
  ]) {
    await page.setViewportSize({ width, height });
    await page.goto(`/?textSize=${textSize}`);
    await page.getByText('7.35').click();
    await expect(page.getByText('Nu știm dacă ultima reîncărcare a reușit')).toBeInViewport({ ratio: 1 });
  }
});

for (const [size, person, screen, opener, first, last] of [
  ['390 × 400', 'elena', 'DashboardScreen', '7.35', '•••• 4821', '61.59 Lei (TVA inclus)'],
  ['844 × 390', 'ana', 'BillingScreen', 'Plătește factura', 'Ana Pop', '142.5 lei'],
] as const)
  test(`shows what users pay before they reach the button, in a low window: ${size}`, async ({ page }) => {
    const [width, height] = size.split(' × ').map(Number);
    await startAs(page, person, screen);
    await page.getByText(opener).first().click();
    const sheet = page.getByRole('dialog');
    const payButton = sheet.getByRole('button', { name: 'Plătește' });
    await payButton.click({ trial: true }); // wait until the sheet has opened
    await page.setViewportSize({ width, height }); // the user splits the screen or turns the phone
    await expect(sheet.getByText(first)).toBeInViewport({ ratio: 1 });
    await expect(payButton).not.toBeInViewport({ ratio: 1 });
    await payButton.click({ trial: true });
    await expect(sheet.getByText(last)).toBeInViewport({ ratio: 1 });
  });

test('allows a retry when the bank’s page fails to load', async ({ page }) => {
  await startAs(page, 'irina');
  await page.getByText('12.00').click();
  await setPhone(page, { faults: { 'GET /bank': { isConnectionLost: true } } });
  await button(page, 'Plătește').click();
  await expect(page.getByText('Plata nu a fost efectuată')).toBeVisible();
  await button(page, 'Reîncearcă plata').click();
  await button(page, 'Plătește').click();
  await expect(page.frameLocator('iframe').getByText('Plată de 5 €')).toBeVisible();
});

test('tops up a contact’s number with a code', async ({ page }) => {
  await page.goto('/gallery#TopUp');
  await button(page, 'topUpFAF').click();
  await button(page, 'Agendă de contacte').click();
  await button(page, 'Allow').click();
  await page.getByText('Radu Stan').click();
  await button(page, 'Continuă').click();
  await button(page, 'Modifică modalitatea de plată').click();
  await page.getByText('Folosește un cod de reîncărcare').click();
  await button(page, 'Continuă').click();
  await page.getByLabel('Cod reîncărcare').fill('12345678901234');
  await button(page, 'Reîncarcă').click();
  await expect(page.getByText('Ai reîncărcat cu 10€ credit cartela cu numărul 0733000222.')).toBeVisible();
});
