import { expect, type Page, test } from '@playwright/test';
import { openDeepLink, pressBack, setPhone, startAs, toDeepLink } from './sandbox';
import { clickUntilHidden, clickUntilVisible } from './touch';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('orders a plan with a new number for a non-customer, after the bank declines once', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'vlad', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await setPhone(page, { faults: { 'POST /bl/api/cart/item': { status: 500 } } });
  await button(page, 'Continuă').last().click();
  await expect(page.getByText('Ne cerem scuze, operațiunea nu s-a putut realiza.')).toBeVisible();
  await button(page, 'Continuă').last().click();
  await expect(page.getByText('9€ TVA inclus', { exact: true })).toBeVisible(); // after the free month
  await button(page, 'Continuă').click();
  await page.getByLabel('Adresă de livrare').fill('Str. Lungă 12');
  await button(page, 'Județ, Alege județ').click();
  await page.getByText('Sector 3').click();
  await page.getByLabel('Număr de contact').fill('070010010');
  await expect(button(page, 'Continuă')).toBeDisabled();
  await page.getByLabel('Număr de contact').fill('0700100107');
  await button(page, 'Continuă').click();
  await expect(page.getByText('Str. Lungă 12, Sector 3, București')).toBeVisible();
  await page.getByRole('checkbox').click();
  await button(page, 'Activează Quorvel Flex').click();
  await bank.getByText('Plătește 1 RON').click();
  await bank.getByText('Refuză').click();
  await expect(bank.getByText('Plata a fost refuzată')).toBeVisible();
  await button(page, 'Închide').click();
  await button(page, 'Activează Quorvel Flex').click();
  await bank.getByText('Plătește 1 RON').click();
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Cartela SIM', { exact: true })).toBeVisible();
  await button(page, 'Înapoi la contul tău').click();
  await expect(page.getByText('Bună Vlad Neagu')).toBeVisible();
});

for (const [person, payment] of [
  ['elena', 'a saved card'],
  ['andrei', 'a saved card that the bank first declines'],
] as const)
  test(`sends the SIM card to the address for which the user went back: ${payment}`, async ({ page }) => {
    const bank = page.frameLocator('iframe');
    const confirmDelivery = async (address: string) => {
      await page.getByLabel('Adresă de livrare').fill(address);
      await button(page, 'Continuă').click();
      await page.getByRole('checkbox').click();
    };
    await startAs(page, person, 'QuoFlexListScreen');
    await page.getByText('Flex 9').click();
    await button(page, 'Continuă').last().click();
    await expect(page.getByText('9€ TVA inclus', { exact: true })).toBeVisible();
    await button(page, 'Continuă').click();
    await button(page, /^Județ/).click();
    await page.getByText('Sector 3').click();
    await confirmDelivery('Str. Lungă 12');
    if (person === 'andrei') {
      await button(page, 'Activează Quorvel Flex').click();
      await bank.getByText('Refuză').click();
      await expect(bank.getByText('Plata a fost refuzată')).toBeVisible();
      await button(page, 'Închide').click();
    }
    await pressBack(page);
    await confirmDelivery('Str. Mică 3');
    const order = page.waitForRequest('**/cart/checkout');
    await button(page, 'Activează Quorvel Flex').click();
    expect((await order).postDataJSON().shippingAddress.addressLine).toBe('Str. Mică 3');
    if (person === 'andrei') await bank.getByText('Confirmă').click();
    await expect(page.getByText('Plată confirmată')).toBeVisible();
  });

test('moves the selected one of two numbers to Flex', async ({ page }) => {
  const CHOICE = 'POST /dxl-aws-sso/api/identity/selectedidentity/sca';
  const number = page.getByText('40700100127');
  await startAs(page, 'doina', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await setPhone(page, { faults: { [CHOICE]: { status: 503 } } });
  await clickUntilVisible(page.getByText('Selectează un număr'), number);
  await number.click();
  const again = page.getByText('Alege contul');
  const closeButton = page.getByLabel('Schimbă identitatea').getByRole('button', { name: 'Închide' });
  await expect(again).toBeVisible();
  await clickUntilVisible(again, closeButton);
  await clickUntilHidden(closeButton);
  await expect(button(page, 'Continuă').first()).toBeDisabled(); // the selection has failed
  await clickUntilVisible(page.getByText('Selectează un număr'), number);
  await number.click();
  await button(page, 'Continuă').first().click();
  await expect(page.getByText('Coșul meu')).toBeVisible();
  await button(page, 'Continuă').click();
  await expect(page.getByText('0700100127', { exact: true })).toBeVisible();
});

test('ports a number from another operator to Flex', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'vlad', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await button(page, 'Continuă').first().click();
  await expect(page.getByText('9€ TVA inclus', { exact: true })).toBeVisible();
  await button(page, 'Continuă').click();
  await expect(page.getByText('câțiva pași simpli')).toBeVisible();
  await button(page, 'Continuă').click();
  await button(page, 'Operatorul actual, Selectează operatorul').click();
  await page.getByText('Digi').click();
  await button(page, 'Continuă').click();
  await expect(page.getByText('Completează cod de client operator actual')).toBeVisible();
  await page.getByRole('radio', { name: 'Cartelă prepay' }).click();
  await page.getByLabel('Serie cartelă SIM').fill('8940050012345678901');
  await button(page, 'Continuă').click();
  await page.getByLabel('CNP').fill('1800101221145');
  await expect(page.getByText('CNP-ul este invalid')).toBeVisible();
  await page.getByLabel('CNP').fill('1800101221144');
  await page.getByLabel('Serie CI').fill('KX');
  await page.getByLabel('Număr CI').fill('123456');
  await page.getByLabel('Adresa', { exact: true }).fill('Str. Lungă 12');
  await button(page, 'Județ, Alege județ').click();
  await page.getByText('Sector 3').click();
  await button(page, 'Continuă').click();
  await expect(page.getByLabel('Adresă de livrare')).toHaveValue('Str. Lungă 12');
  await button(page, 'Continuă').click();
  await page.getByRole('checkbox').click();
  await button(page, 'Activează Quorvel Flex').click();
  await bank.getByText('Plătește 1 RON').click();
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Plată confirmată')).toBeVisible();
});

test('pays back advance credit before moving a prepaid number to Flex', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'radu', 'QuoFlexListScreen');
  await page.getByText('Flex 9').click();
  await button(page, 'Selectează un număr').click();
  await page.getByTestId('lbl-entityName').click();
  await setPhone(page, { faults: { 'GET /ppb/api/eia/eligibility': { status: 500 } } });
  await button(page, 'Continuă').first().click();
  await expect(page.getByText('Ne cerem scuze, a aparut o eroare.')).toBeVisible();
  await button(page, 'Continuă').first().click();
  await button(page, 'Returnează creditul').click();
  await page.getByRole('textbox', { name: 'Email' }).fill('radu@example.ro');
  await button(page, 'Continuă').last().click();
  await button(page, 'Plătește').click();
  await bank.getByText(/Plătește/).click();
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Credit returnat')).toBeVisible();
  await button(page, 'Continuă').last().click();
  await button(page, 'Continuă').first().click();
  await expect(page.getByText('Coșul meu')).toBeVisible();
  await expect(page.getByText('Cost livrare SIM')).toBeHidden();
});

test('changes to a plan with roaming after the bank declines once, also on a small phone', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await page.setViewportSize({ width: 320, height: 568 });
  await startAs(page, 'irina', 'TopUpDashboardScreen');
  await page.getByRole('tab', { name: 'Flex și oferte' }).click();
  const activate = button(page, 'Activează Flex 12');
  await clickUntilVisible(page.getByRole('button', { name: /^Flex 12/ }), activate); // waits for the tab to slide in
  await activate.click();
  await button(page, 'Activează oferta').click();
  await bank.getByText('Refuză').click();
  await expect(bank.getByText('Plata a fost refuzată')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Nu știm dacă ultima plată a fost făcută')).toBeInViewport({ ratio: 1 });
  await button(page, 'Activează oferta').click();
  await bank.getByText('Confirmă').click();
  await button(page, 'Înapoi la contul tău').click();
  await button(page, 'Vezi mai multe').click();
  await expect(page.getByText('Următoarea plată automată:')).toBeVisible();
  await expect(page.getByText('Flex 12').first()).toBeVisible();
});

test('continues a change of plan after a link has opened another plan', async ({ page }) => {
  await startAs(page, 'irina', 'TopUpDashboardScreen');
  await page.getByRole('tab', { name: 'Flex și oferte' }).click();
  const activate = button(page, 'Activează Flex 12');
  await clickUntilVisible(page.getByRole('button', { name: /^Flex 12/ }), activate);
  await activate.click();
  await setPhone(page, { faults: { 'POST /bl/api/cart/primeSwitch': { delayMs: 2000 } } });
  await button(page, 'Activează oferta').click();
  await openDeepLink(page, toDeepLink('quo-flex'));
  const newNumber = page.getByText('Alege un număr nou');
  await clickUntilVisible(page.getByText('Flex 7').last(), newNumber);
  await pressBack(page);
  await expect(newNumber).toBeHidden();
  await pressBack(page);
  await expect(page.frameLocator('iframe').getByText('Plată de 12 €')).toBeVisible();
  await page.frameLocator('iframe').getByText('Confirmă').click();
  await expect(page.getByText('Serviciu activat')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Flex 12', includeHidden: true }).first()).toBeAttached();
});
