import { getConsumptionTileProps, getRenewaleDays } from './consumption';

const GB = 1024 * 1024;

test.each([
  [
    'data of a prepaid customer',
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
    '“what you want” allowances in seconds',
    { amountTypeId: 'cvt', amountUnit: 'sec', remainingAmount: 90, totalAmount: 600 },
    { title: 'Ai', remainingAmount: { amount: '1.50', type: '' }, totalAmount: { amount: '10', type: 'Min/SMS' } },
  ],
  [
    '“what you want” allowances in units',
    { amountTypeId: 'cvt', amountUnit: 'num', remainingAmount: 3, totalAmount: 8 },
    { title: 'Mai ai', remainingAmount: { amount: '3.00' }, totalAmount: { amount: '8.00', type: 'ce vrei tu' } },
  ],
  [
    'a missing amount as an error',
    { amountTypeId: 'voice', amountUnit: 'sec' },
    { errorMessage: 'Error in displaying voice details' },
  ],
  [
    'an unreadable amount as an error',
    { amountTypeId: 'sms', amountUnit: 'sms', remainingAmount: '', totalAmount: 100 },
    { errorMessage: 'Error in displaying sms details' },
  ],
  [
    'data in an unknown unit as an error',
    { amountTypeId: 'data', amountUnit: 'GB', remainingAmount: 5, totalAmount: 10 },
    { errorMessage: 'Error in displaying data details' },
  ],
  ['an empty entry as an error', {}, { errorMessage: 'Informație inaccesibila' }],
])('formats %s', (_, balance, expected) => {
  expect(getConsumptionTileProps(balance, 'prepaid')).toMatchObject(expected);
});

test.each([
  ['later this month', 20, '2026-03-15', 5],
  ['next month', 10, '2026-03-15', 26],
  ['after a clock change', 1, '2026-03-15', 17],
  ['next year', 5, '2026-12-30', 6],
  ['in a month without that day', 31, '2026-02-10', 18],
  ['today', 15, '2026-03-15', 0],
  ['on an unknown day', undefined, '2026-03-15', 0],
])('counts the days until a renewal %s', (_, billCycleDate, today, days) => {
  expect(getRenewaleDays(billCycleDate, today)).toBe(days);
});
