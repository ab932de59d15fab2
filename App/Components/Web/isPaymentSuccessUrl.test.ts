import { isPaymentSuccessUrl } from './isPaymentSuccessUrl';

const SUCCESS = 'https://pay.example/done?order=7';

test.each([
  ['the success address', 'https://pay.example/done?order=7&state=ok', SUCCESS, true],
  [
    'the success address with its parameters in another order',
    'https://pay.example/done?state=ok&order=7',
    SUCCESS,
    true,
  ],
  [
    'the success address with another session ID',
    'https://pay.example/done;jsessionid=5B?order=7',
    'https://pay.example/done;jsessionid=4F!node1?order=7',
    true,
  ],
  ['a page of the operator', 'http://operator.localhost/', SUCCESS, true],
  ['a page on a subdomain of the operator', 'http://shop.operator.localhost/thanks', '', true],
  ['a bank with the success address in its query', `https://bank.example/3ds?return=${SUCCESS}`, SUCCESS, false],
  [
    'a bank with the success address in its fragment',
    'https://bank.example/#http://operator.localhost/',
    SUCCESS,
    false,
  ],
  ['a host that only looks like the operator', 'http://operator.localhost.example/', SUCCESS, false],
  ['a user name before the host', 'http://operator.localhost@bank.example/', SUCCESS, false],
  ['a bank with the success address in its path', `https://bank.example/back/${SUCCESS}`, SUCCESS, false],
  ['another port of the shop', 'https://pay.example:8443/done', SUCCESS, false],
  ['the same page with another status', 'https://pay.example/end?state=no', 'https://pay.example/end?state=ok', false],
  [
    'the same page with another route in its fragment',
    'https://pay.example/#/refused',
    'https://pay.example/#/done',
    false,
  ],
  [
    'the same page with another route after the query',
    'https://pay.example/?a=1#/refused',
    'https://pay.example/?a=1#/done',
    false,
  ],
  [
    'the same route with another status',
    'https://pay.example/#/end?state=no',
    'https://pay.example/#/end?state=ok',
    false,
  ],
  ['a page whose name only starts the same', 'https://pay.example/done-not', SUCCESS, false],
  ['a subpage of the success address', 'https://pay.example/done/receipt#top', 'https://pay.example/done/', true],
  [
    'the home page, if the success address has no path',
    'https://pay.example/?order=7#top',
    'https://pay.example',
    false,
  ],
  ['another page, if the success address has no path', 'https://pay.example/refused', 'https://pay.example/', false],
  ['any page, if there is no success address', 'https://bank.example/', undefined, false],
])('tells whether an address means that the payment succeeded: %s', (_, address, successUrl, expected) => {
  expect(isPaymentSuccessUrl(address, successUrl)).toBe(expected);
});
