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
