import {
  applyAmountChanges,
  applyRecordChanges,
  INITIAL_STATE,
  isReflectedIn,
  type Payment,
  PaymentLogActions,
  paymentLogReducer,
} from './paymentLog';

const AMOUNT_KEY = 'credit 0700100103';

test.each<[string, from: number | undefined, by: number, amount: number, boolean]>([
  ['the amount matches', 7.35, 5, 12.35, true],
  ['the phone has used some credit since', 7.35, 5, 12.2, true],
  ['nothing has changed', 7.35, 0.65, 7.35, false],
  ['somebody else has added 4 €', 7.35, 5, 11.35, false],
  ['somebody else has added 10 €', 7.35, 5, 17.35, false],
  ['a part of the bill is still due', 142.5, -100, 42.5, true],
  ['another part of the bill was paid', 142.5, -100, 92.5, false],
  ['the previous amount is unknown', undefined, 5, 12.35, false],
])('tells whether an amount proves a payment: %s', (_, from, by, amount, isProven) => {
  expect(isReflectedIn({ amountKey: AMOUNT_KEY, from, by }, amount)).toBe(isProven);
});

/** Returns the credit after payments, each given as [before, change]. */
function creditAfter(
  changes: [from: number | undefined, by: number][],
  reported: number,
  state: Payment['state'] = 'done',
) {
  const payments = changes.reduce((log, [from, by], index) => {
    const id = Date.now() + index;
    return paymentLogReducer(
      paymentLogReducer(log, PaymentLogActions.beginPayment(id, AMOUNT_KEY)),
      PaymentLogActions.notePayment(id, state, [{ amountKey: AMOUNT_KEY, from, by }]),
    );
  }, INITIAL_STATE);
  return applyAmountChanges(payments, AMOUNT_KEY, reported);
}

test.each([
  ['counted', 2, 15.35, 15.35],
  ['not counted yet', 2, 5.35, 15.35],
  ['counted, and the purchase cost all credit', 7.35, 10, 10],
])(
  'subtracts a slow purchase once if the credit before the next top-up included it. The top-up is %s',
  (_, price, reported, expected) => {
    const { beginPayment, notePayment } = PaymentLogActions;
    const payments = [
      beginPayment(1, 'option 5201'),
      beginPayment(2, AMOUNT_KEY),
      notePayment(2, 'done', [{ amountKey: AMOUNT_KEY, from: 7.35 - price, by: 10 }]),
      notePayment(1, 'done', [{ amountKey: AMOUNT_KEY, from: 7.35, by: -price }]),
    ].reduce(paymentLogReducer, INITIAL_STATE);
    expect(applyAmountChanges(payments, AMOUNT_KEY, reported)).toBe(expected);
  },
);

test.each<[string, [number | undefined, number][], number, number]>([
  ['no payment', [], 7.35, 7.35],
  ['not counted yet', [[7.35, 10]], 7.35, 17.35],
  ['counted', [[7.35, 10]], 17.35, 17.35],
  ['not counted yet, and a call was made', [[7.35, 10]], 7.2, 17.2],
  ['counted, and a call was made', [[7.35, 10]], 17.2, 17.2],
  [
    'the first of two counted',
    [
      [7.35, 10],
      [17.35, 5],
    ],
    17.35,
    22.35,
  ],
  [
    'a top-up and a purchase counted',
    [
      [7.35, 10],
      [17.35, -8],
    ],
    9.35,
    9.35,
  ],
  ['unknown amount before', [[undefined, -5]], 5, 0],
  ['a top-up counted, and most of it spent', [[0.5, 10]], 2.5, 2.5],
  [
    'a top-up and a purchase counted, and most of the rest spent',
    [
      [0.5, 10],
      [10.5, -2],
    ],
    2.5,
    2.5,
  ],
  [
    'two top-ups counted, and most of the first spent before the second',
    [
      [0.5, 10],
      [2.5, 5],
    ],
    7.5,
    7.5,
  ],
  [
    'a top-up and a purchase counted, and most of the top-up spent before the purchase',
    [
      [0.5, 10],
      [2.5, -2],
    ],
    0.5,
    0.5,
  ],
  [
    'a top-up and a purchase counted, and somebody else has added 10 € in between',
    [
      [1.2, 5],
      [16.2, -8],
    ],
    8.2,
    8.2,
  ],
  [
    'a top-up counted, somebody else has added 10 €, and a purchase isn’t counted yet',
    [
      [1.2, 5],
      [16.2, -8],
    ],
    16.2,
    8.2,
  ],
  ['a bill payment counted, and a new charge added', [[100, -50]], 60, 60],
  ['a bill payment not counted yet, and a new charge added', [[100, -50]], 130, 80],
])('adds recent payments to an amount unless the back end has counted them: %s', (_, changes, reported, expected) => {
  expect(creditAfter(changes, reported)).toBe(expected);
});

test('includes a purchase that began before a top-up was done', () => {
  const [topUp, purchase] = [1, 2].map((id) => PaymentLogActions.beginPayment(id, AMOUNT_KEY));
  const noteChange = (id: number, by: number) =>
    PaymentLogActions.notePayment(id, 'done', [{ amountKey: AMOUNT_KEY, from: 5, by }]);
  const payments = [topUp, purchase, noteChange(1, 10), noteChange(2, -2)].reduce(paymentLogReducer, INITIAL_STATE);
  expect([5, 15, 13].map((reported) => applyAmountChanges(payments, AMOUNT_KEY, reported))).toEqual([13, 13, 13]);
});

test('ignores payments with an unknown outcome', () => {
  expect(creditAfter([[7.35, 10]], 7.35, 'unanswered')).toBe(7.35);
});

test('applies recent payments to a record', () => {
  const stateWithPayment = paymentLogReducer(INITIAL_STATE, PaymentLogActions.beginPayment(1, 'flex plan'));
  const changes = [{ recordKey: 'flex plan', fields: { offerId: 9, gracePeriod: null } }];
  const reported = { id: 'FS-1', offerId: 7, gracePeriod: true };
  const paid = paymentLogReducer(stateWithPayment, PaymentLogActions.notePayment(1, 'done', changes));
  expect(applyRecordChanges(paid, 'flex plan', reported)).toEqual({ id: 'FS-1', offerId: 9, gracePeriod: null });
  expect(applyRecordChanges(paid, 'another', reported)).toBe(reported);
});
