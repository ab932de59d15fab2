import type { Phone } from './phone.ts';
import { expect, test } from './test.ts';

test('sends the payer’s name as the customer has entered it', async ({ phone }) => {
  await phone.signIn('serban', 'TopUpDashboardScreen');
  await phone.click('Reîncarcă');
  await phone.type('Nume', 'Țintea');
  await phone.type('Prenume', 'Șerban');
  await phone.type('Email', 'serban@example.ro '); // with the blank that keyboards add
  await phone.click('Continuă');
  await phone.click('Plătește');
  await phone.browser.findWebView();
  const { topUps } = await phone.network.setPhone({});
  expect(topUps).toMatchObject([{ payer: 'Șerban' }]);
});

/** Tops up Elena's credit. The payment is made, but its response is lost. */
async function loseTopUpResponse(phone: Phone) {
  const CREDIT = 'GET /sso/api-gateway/subscriber/prepaid/balance/credit';
  const unchangedCredit = {
    status: 200,
    body: { transactionStatus: 0, transactionSuccess: { balance: 7.35 } },
    isPermanent: true,
  };
  await phone.click(/7\.35/);
  await phone.waitForText('61.59 Lei');
  await phone.network.setPhone({
    faults: {
      'POST /sso/api-gateway/payment/recharge': { isConnectionLost: true, isExecuted: true },
      [CREDIT]: unchangedCredit,
      [`${CREDIT}/`]: unchangedCredit,
    },
  });
  await phone.click('Plătește');
  await phone.waitForText('Nu am primit confirmarea');
}

for (const [title, faults] of [
  ['', {}],
  [', and the sign-in can’t be renewed', { 'GET /sso/api-gateway/userinfo/': { status: 503, isPermanent: true } }],
] as const)
  test(`warns before repeating a payment, even if the stored payments were damaged before${title}`, async ({
    phone,
    startApp,
  }) => {
    await phone.signIn('elena');
    await expect.poll(() => [...phone.memory.files.keys()]).toContain('persist:newAuth');
    const files = new Map([...phone.memory.files, ['persist:newAuth', 'x'.repeat(100)]]);
    await phone.network.setPhone({ faults });
    const restartedPhone = startApp({ memory: { ...phone.memory, files } });
    await restartedPhone.waitForText('Bună Elena Marin');
    await loseTopUpResponse(restartedPhone);
    restartedPhone.problems.splice(0); // the damaged record was reported
    const secondRestart = startApp({ memory: restartedPhone.memory });
    await secondRestart.click(/7\.35/);
    await secondRestart.waitForText('Nu știm dacă ultima reîncărcare a reușit');
  });

/** Enters a card on the gateway's page, and confirms the payment with the bank. */
async function payByNewCard({ browser }: Phone) {
  await browser.load();
  await browser.submitForm({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await browser.submitForm({ answer: 'yes' });
}

test('tops up the credit that an option requires, and then buys the option', async ({ phone }) => {
  await phone.signIn('serban', 'TopUpDashboardScreen');
  await phone.click('Oferte');
  await phone.click(/^Nationala 8 GB/);
  await phone.click('Activează cu credit existent');
  await phone.click('Reîncarcă acum');
  await phone.type('Nume', 'Țintea');
  await phone.type('Prenume', 'Șerban');
  await phone.type('Email', 'serban@example.ro');
  await phone.click('Continuă');
  await phone.waitForText('9.24 Lei'); // 1.50 €
  await phone.click('Plătește');
  await payByNewCard(phone);
  await phone.click('Înapoi la contul tău');
  await phone.click('Activează cu credit existent');
  await phone.click('Da, activez oferta');
  await phone.waitForText('Activare finalizată');
});

test('opens the card page only for the service that the customer is using', async ({ phone }) => {
  const RECHARGE = 'POST /sso/api-gateway/payment/recharge';
  await phone.signIn('radu', 'ChangeYourNumberScreen');
  await phone.click(/Gold/);
  await phone.click('0722222229');
  await phone.click('Schimbă numărul');
  await phone.click('Da, schimb numărul');
  await phone.network.setPhone({ faults: { [RECHARGE]: { delayMs: 1500 } } });
  phone.sendEvent(await phone.findButton('Reîncarcă'), 'topClick'); // `click` would wait for the response
  await phone.open('OfferInAdvanceScreen');
  expect(phone.route).toBe('OfferInAdvanceScreen');
  await phone.click('Returnează creditul primit');
  await phone.waitForText('Datorie');
  await phone.click('Returnează creditul primit');
  await payByNewCard(phone);
  await phone.waitForText('Nu ai credit în avans de returnat');
});
