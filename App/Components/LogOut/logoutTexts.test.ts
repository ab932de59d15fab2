import { logoutTexts } from './logoutTexts';

const PHONE = '40712345678';

test.each([
  ['', 'Intră în cont cu user și parolă', 'Intră în cont pentru a putea accesa toate serviciile.'],
  [
    'ShowCreditCard',
    'Carduri',
    'Intră în cont dacă vrei să modifici datele cardurilor tale pentru numărul 0712.345.678.',
  ],
  ['QuorvelTv', 'Quorvel TV', 'Intră în cont pentru a administra serviciile tale Quorvel TV.'],
  ['UpdateProfile', 'Intră în cont cu user și parolă', 'Intră în cont pentru a putea accesa serviciul.'],
  ['DiscoveryCard', 'Descoperă', 'Intră în cont pentru a putea accesa serviciul.'],
  ['VoLTEScreen', 'Descoperă', 'Intră în cont pentru a putea accesa serviciul.', 'DiscoveryCard'],
  ['VoLTEScreen', 'Apeluri', 'Intră în cont pentru a putea accesa serviciul.', 'Apeluri'],
])('invites users without a password to sign in, for the feature "%s"', (feature, title, message, itemTitle = '') => {
  expect(logoutTexts(true, { feature, title: itemTitle, phoneNumber: PHONE })).toMatchObject({ title, message });
});

test('asks users with a password whether to log out, for any feature', () => {
  expect(logoutTexts(false, { feature: 'ShowCreditCard', title: 'Carduri', phoneNumber: '' })).toMatchObject({
    title: 'Rămâi conectat',
    confirm: 'Da, mă deconectez',
  });
});
