import { isPaymentSuccessUrl } from './isPaymentSuccessUrl';

const SUCCESS = 'https://pay.example/done?order=7';

test.each([
  ['the success address', 'https://pay.example/done?order=7&state=ok', SUCCESS, true],
  ['the success address with its entries in another order', 'https://pay.example/done?state=ok&order=7', SUCCESS, true],
  ['a page of the operator', 'http://operator.localhost/', SUCCESS, true],
  ['a page below its domain', 'http://shop.operator.localhost/thanks', '', true],
  ['a bank that knows the way back', `https://bank.example/3ds?return=${SUCCESS}`, SUCCESS, false],
  ['a bank with the way back in its fragment', 'https://bank.example/#http://operator.localhost/', SUCCESS, false],
  ['a host that only looks like the operator', 'http://operator.localhost.example/', SUCCESS, false],
  ['a name before the host', 'http://operator.localhost@bank.example/', SUCCESS, false],
  ['a bank with the way back in its path', `https://bank.example/back/${SUCCESS}`, SUCCESS, false],
  ['another port of the shop', 'https://pay.example:8443/done', SUCCESS, false],
  ['the same page, saying no', 'https://pay.example/end?state=no', 'https://pay.example/end?state=ok', false],
  ['the page of a refusal', 'https://pay.example/#/refused', 'https://pay.example/#/done', false],
  [
    'the page of a refusal, after a query',
    'https://pay.example/?a=1#/refused',
    'https://pay.example/?a=1#/done',
    false,
  ],
  ['the same fragment, saying no', 'https://pay.example/#/end?state=no', 'https://pay.example/#/end?state=ok', false],
  ['a page whose name only begins like it', 'https://pay.example/done-not', SUCCESS, false],
  ['a page below it', 'https://pay.example/done/receipt#top', 'https://pay.example/done/', true],
  ['the first page, when the address has no path', 'https://pay.example/?order=7#top', 'https://pay.example', false],
  ['another page, when the address has no path', 'https://pay.example/refused', 'https://pay.example/', false],
  ['any page when there is no success address', 'https://bank.example/', undefined, false],
])('paid or not: %s', (_, address, successUrl, expected) => {
  expect(isPaymentSuccessUrl(address, successUrl)).toBe(expected);
});
