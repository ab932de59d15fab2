import { expect, test } from './test.ts';

test('sends the payer’s name as the customer has entered it', async ({ phone }) => {
  await phone.signIn('serban', 'TopUpDashboardScreen');
  await phone.click('Reîncarcă');
  await phone.type('Nume', 'Țintea');
  await phone.type('Prenume', 'Șerban');
  await phone.type('Email', 'serban@example.ro');
  await phone.click('Continuă');
  await phone.click('Plătește');
  await phone.browser.findWebView();
  const { topUps } = await phone.network.setPhone({});
  expect(topUps).toMatchObject([{ payer: 'Șerban' }]);
});

test('warns before repeating a payment, even if the phone was locked when the app was started', async ({
  phone,
  startApp,
}) => {
  const CREDIT = 'GET /sso/api-gateway/subscriber/prepaid/balance/credit';
  const unchangedCredit = {
    status: 200,
    body: { transactionStatus: 0, transactionSuccess: { balance: 7.35 } },
    isPermanent: true,
  };
  await phone.signIn('elena');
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
  await phone.waitForText('Nu am primit răspunsul');

  const brokenKeychains = ['default'];
  const restartedPhone = startApp({ memory: { ...phone.memory, brokenKeychains } });
  await restartedPhone.findButton('Intră în cont cu user si parolă');
  brokenKeychains.pop();
  await restartedPhone.signIn('elena');
  await restartedPhone.click(/7\.35/);
  await restartedPhone.waitForText('Nu știm dacă ultima plată a fost făcută');
  restartedPhone.problems.splice(0); // the locked key store was reported
});
