import { test } from './test';

test('somebody signs in, pays with a new card, and is known after a restart', async ({ phone, start }) => {
  await phone.press('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submit({ username: 'radu.lungu', password: 'Parola-1234' });
  await phone.press(/1\.20€/);
  await phone.type('Email', 'radu@example.ro');
  await phone.press('Continuă');
  await phone.press('Plătește');
  await phone.browser.load();
  await phone.browser.submit({ number: '4000 0566 5566 5556', expiry: '08/31' });
  await phone.browser.submit({ answer: 'yes' });
  await phone.press('Înapoi la contul tău');

  const again = start({ memory: phone.memory });
  await again.sees('Bună Radu');
  await again.sees('6.20');
});
