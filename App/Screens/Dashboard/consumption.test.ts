import { getConsumptionTileProps, getRenewaleDays } from './consumption';

const GB = 1024 * 1024;

test.each([
  [
    'data of a prepaid customer, whose total is a text',
    { amountTypeId: 'data', amountUnit: 'kb', remainingAmount: GB / 2, totalAmount: GB },
    { remainingAmount: { amount: '512', type: 'MB' }, totalAmount: { amount: '1024', type: 'MB' }, progress: 50 },
  ],
  [
    'used-up data',
    { amountTypeId: 'data', amountUnit: 'kb', remainingAmount: 0, totalAmount: GB },
    { remainingAmount: { amount: '0', type: 'MB' }, progress: 0 },
  ],
  [
    'unlimited data',
    { amountTypeId: 'data', amountUnit: 'unl' },
    { remainingAmount: { amount: 0, type: 'Data', unlimited: true }, progress: 100 },
  ],
  [
    'minutes',
    { amountTypeId: 'voice', amountUnit: 'sec', remainingAmount: 600, totalAmount: 1200 },
    { remainingAmount: { amount: '10.00', type: '' }, totalAmount: { amount: 20, type: 'disponibl' }, progress: 50 },
  ],
  [
    'messages without a total',
    { amountTypeId: 'sms', amountUnit: 'num', remainingAmount: 99.6 },
    {
      title: 'sms naționale',
      remainingAmount: { amount: 100, type: 'sms' },
      hideTotal: true,
    },
  ],
  [
    'benefits',
    { amountTypeId: 'vas', amountUnit: 'num', remainingAmount: 5, totalAmount: 10 },
    { title: 'Beneficii naționale', remainingAmount: { amount: 5, type: 'Minute si mesaje' } },
  ],
  [
    'what you want, in seconds',
    { amountTypeId: 'cvt', amountUnit: 'sec', remainingAmount: 90, totalAmount: 600 },
    { title: 'Ai', remainingAmount: { amount: '1.50', type: '' }, totalAmount: { amount: '10', type: 'Min/SMS' } },
  ],
  [
    'what you want, in pieces',
    { amountTypeId: 'cvt', amountUnit: 'num', remainingAmount: 3, totalAmount: 8 },
    { title: 'Mai ai', remainingAmount: { amount: '3.00' }, totalAmount: { amount: '8.00', type: 'ce vrei tu' } },
  ],
  [
    'an entry without any amount',
    { amountTypeId: 'voice', amountUnit: 'sec' },
    { errorMessage: 'Error in displaying voice details' },
  ],
  [
    'an unreadable amount',
    { amountTypeId: 'sms', amountUnit: 'sms', remainingAmount: '', totalAmount: 100 },
    { errorMessage: 'Error in displaying sms details' },
  ],
  [
    'data in a unit that the app doesn’t know',
    { amountTypeId: 'data', amountUnit: 'GB', remainingAmount: 5, totalAmount: 10 },
    { errorMessage: 'Error in displaying data details' },
  ],
  ['an entry that says nothing', {}, { errorMessage: 'Informație inaccesibila' }],
])('%s', (_, balance, expected) => {
  expect(getConsumptionTileProps(balance, 'prepaid')).toMatchObject(expected);
});

test.each([
  ['before the day', 20, '2026-03-15T18:00', 5],
  ['after it', 10, '2026-03-15T00:00', 26],
  ['over a change of clocks', 1, '2026-03-15T23:59', 17],
  ['over the end of the year', 5, '2026-12-30T12:00', 6],
  ['in a month without that day', 31, '2026-02-10T12:00', 18],
  ['on the day itself', 15, '2026-03-15T12:00', 0],
  ['on an unknown day', undefined, '2026-03-15T12:00', 0],
])('days until the allowances renew, %s', (_, billCycleDate, now, days) => {
  expect(getRenewaleDays(billCycleDate, new Date(now))).toBe(days);
});
