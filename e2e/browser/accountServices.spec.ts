import { expect, type Page, test } from '@playwright/test';
import { holdRequests, openDeepLink, setPhone, startAs, toDeepLink } from './sandbox';

const button = (page: Page, name: string) => page.getByRole('button', { name });

test('pays back advance credit by card', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'radu', 'OfferInAdvanceScreen');
  await expect(bank.getByText('Plătește 5 €')).toBeVisible();
  await button(page, 'Înapoi').click();
  await button(page, 'Returnează creditul primit').click();
  await expect(page.getByText('Datorie')).toBeVisible();
  await button(page, 'Returnează creditul primit').click();
  await bank.getByText('Plătește 5 €').click();
  const reloadDebt = await holdRequests(page, /eia\/order/);
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Plată finalizată')).toBeVisible();
  await expect(button(page, 'Se încarcă')).toBeVisible(); // can't be paid again while the debt reloads
  reloadDebt();
  await expect(page.getByText('Nu ai credit în avans de returnat')).toBeVisible();
  await page.getByRole('switch').click();
  await expect(page.getByText('Ai ales ca de acum înainte să primești credit în avans')).toBeVisible();
});

test('closes the card page if the app finds the payment after a lost response', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'radu', 'OfferInAdvanceScreen');
  await bank.getByText('Plătește 5 €').click();
  await setPhone(page, { faults: { 'GET /payment/done': { isConnectionLost: true, isExecuted: true } } });
  await bank.getByText('Confirmă').click();
  await expect(page.getByText('Nu ai credit în avans de returnat')).toBeVisible();
  await expect(page.getByText('Plată finalizată, ai reîncărcat cartela!')).toBeVisible();
  await button(page, 'Înapoi').last().click();
  await expect(page.getByText('Cu serviciul Ofertă în avans')).toBeVisible();
});

test('bars only incoming calls, diverts calls to a contact, and resets the switch if a change is refused', async ({
  page,
}) => {
  await startAs(page, 'elena', 'VoLTEScreen');
  const barring = page.waitForRequest((request) => request.method() === 'POST' && /barring/.test(request.url()));
  await page.getByRole('switch', { name: 'Toate primite' }).click();
  expect((await barring).url()).toMatch(/incoming$/);
  await expect(page.getByRole('switch', { name: 'Toate primite' })).toBeChecked();
  await expect(page.getByRole('switch', { name: 'Toate efectuate' })).not.toBeChecked();

  const busy = page.getByRole('switch', { name: 'Dacă sunt într-un alt apel' });
  await expect(busy).toBeDisabled();
  await button(page, 'Dacă sunt într-un alt apel').click();
  await button(page, 'Agendă de contacte').click();
  await button(page, 'Allow').click();
  await page.getByText('Ioana Dobre').click();
  await expect(page.getByLabel('Numar')).toHaveValue('0722000111');
  await button(page, 'Salveaza').click();
  await busy.click();
  await expect(busy).toBeChecked();

  await setPhone(page, { faults: { 'POST /volte/api/diversion': { status: 200, body: { errorCode: 'refused' } } } });
  await busy.click();
  await expect(page.getByRole('alert').getByText('operațiunea nu s-a putut realiza')).toBeVisible();
  await expect(busy).toBeChecked();
});

test('tops up the missing credit before changing the number', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'serban', 'ChangeYourNumberScreen');
  await page.getByRole('radio', { name: 'Silver' }).click();
  await page.getByRole('radio', { name: '0722334455' }).click();
  await expect(page.getByText('pentru 5€')).toBeVisible();
  await button(page, 'Schimbă numărul').click();
  await button(page, 'Da, schimb numărul').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Reîncarcă' }).click();
  await bank.getByText('Plătește 5 €').click();
  await bank.getByText('Confirmă').click();
  await button(page, 'Înapoi la schimbare număr').click();
  await page.getByLabel('Voucher').fill(' NUMAR2 '); // pasted from a message
  await expect(page.getByText('Silver 0722334455 3€')).toBeVisible();
  await button(page, 'Schimbă numărul').click();
  await button(page, 'Da, schimb numărul').click();
  await expect(page.getByText('noul tău număr de telefon va fi 722334455')).toBeVisible();
});

test('pays back advance credit while the payment page for a new number is still open', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'radu', 'ChangeYourNumberScreen');
  await page.getByRole('radio', { name: 'Silver' }).click();
  await page.getByRole('radio', { name: '0722334455' }).click();
  await button(page, 'Schimbă numărul').click();
  await button(page, 'Da, schimb numărul').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Reîncarcă' }).click();
  await expect(bank.getByText('Plătește 5 €')).toBeVisible();
  await openDeepLink(page, toDeepLink('advance-offers-rn'));
  await button(page, 'Returnează creditul primit').click();
  await expect(page.getByText('Datorie')).toBeVisible();
  await button(page, 'Returnează creditul primit').click();
  await bank.getByText('Plătește 5 €').click();
  await bank.getByText('Confirmă').click();
  await expect(page.getByRole('alert').getByText('Plată finalizată, ai reîncărcat cartela!')).toBeVisible();
});

test('asks before changing the number, also with the largest text', async ({ page }) => {
  await page.setViewportSize({ width: 375, height: 667 });
  await page.goto('/?signInAs=elena&open=ChangeYourNumberScreen&textSize=3.1');
  await page.getByRole('radio', { name: 'Silver' }).click();
  await page.getByRole('radio', { name: '0722334455' }).click();
  await button(page, 'Schimbă numărul').click();
  await expect(page.getByText('Sigur vrei să schimbi numărul de telefon?')).toBeInViewport({ ratio: 1 });
  await button(page, 'Nu, renunț').click();
  await expect(page.getByRole('dialog')).toBeHidden();
});
