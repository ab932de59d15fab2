import { isCnp, isEmail } from './fieldRules';

test.each([
  ['ana.pop@posta.ro', true],
  ['ana-maria_1@posta.co.uk', true],
  ['ana+factura@posta.ro', true],
  ['ana@magazin.online', true],
  ['ana@posta', false],
  ['ana..pop@posta.ro', false],
  ['ștefan@posta.ro', false],
])('validates the email address %s', (text, isValid) => {
  expect(isEmail(text)).toBe(isValid);
});

test.each([
  ['without an "@"', 'a'.repeat(200_000)],
  ['with many parts', `a@a${'.aa'.repeat(70_000)}!`],
  ['with many signs before the "@"', `${'a+'.repeat(100_000)}a`],
  ['with a long ending', `a@a.${'a'.repeat(200_000)}!`],
])('rejects a very long email address without blocking the app: %s', (_, text) => {
  const start = Date.now();
  expect(isEmail(text)).toBe(false);
  expect(Date.now() - start).toBeLessThan(1000);
});

test.each([
  ['1800101221144', true],
  ['1800101220021', true], // a remainder of 10 counts as 1
  ['6000229700014', true], // 29 February, without a county
  ['1800101221145', false],
  ['1801301221142', false], // month 13
  ['180010122114', false],
])('validates the personal code %s', (code, isValid) => {
  expect(isCnp(code)).toBe(isValid);
});
