import {
  applyAmountChanges,
  applyRecordChanges,
  INITIAL_STATE,
  type Payment,
  PaymentLogActions,
  paymentsReducer,
} from './payments';

const AMOUNT_KEY = 'credit 0700100103';

/** What the credit is said to be after these were paid, each [before, by]. */
function creditAfter(
  changes: [from: number | undefined, by: number][],
  reported: number,
  state: Payment['state'] = 'done',
) {
  const payments = changes.reduce(
    (log, [from, by], id) =>
      paymentsReducer(
        paymentsReducer(log, PaymentLogActions.beginPayment(id, AMOUNT_KEY)),
        PaymentLogActions.notePayment(id, state, [{ figure: AMOUNT_KEY, from, by }]),
      ),
    INITIAL_STATE,
  );
  return applyAmountChanges(payments, AMOUNT_KEY, reported);
}

test.each<[string, [number | undefined, number][], number, number]>([
  ['nothing was paid', [], 7.35, 7.35],
  ['it isn’t counted yet', [[7.35, 10]], 7.35, 17.35],
  ['it is counted', [[7.35, 10]], 17.35, 17.35],
  ['it isn’t counted yet, but a call was made', [[7.35, 10]], 7.2, 17.2],
  ['it is counted, and a call was made', [[7.35, 10]], 17.2, 17.2],
  [
    'the first of two is counted',
    [
      [7.35, 10],
      [17.35, 5],
    ],
    17.35,
    22.35,
  ],
  [
    'two are counted, of which one has taken away',
    [
      [7.35, 10],
      [17.35, -8],
    ],
    9.35,
    9.35,
  ],
  ['nobody knows what it was before', [[undefined, -5]], 5, 0],
  ['a top-up is counted, and most of it was spent', [[0.5, 10]], 2.5, 2.5],
  [
    'a top-up and an option are counted, and most of the rest was spent',
    [
      [0.5, 10],
      [10.5, -2],
    ],
    2.5,
    2.5,
  ],
  ['a payment of a bill is counted, and a new charge was added', [[100, -50]], 60, 60],
  ['a payment of a bill isn’t counted yet, but a new charge is', [[100, -50]], 130, 80],
])('an amount where %s', (_, changes, reported, expected) => {
  expect(creditAfter(changes, reported)).toBe(expected);
});

test('what nobody has confirmed changes nothing', () => {
  expect(creditAfter([[7.35, 10]], 7.35, 'unanswered')).toBe(7.35);
});

test('a record says what was paid a moment ago, though the back end doesn’t yet', () => {
  const begun = paymentsReducer(INITIAL_STATE, PaymentLogActions.beginPayment(1, 'flex plan'));
  const changes = [{ record: 'flex plan', fields: { offerId: 9, gracePeriod: null } }];
  const reported = { id: 'FS-1', offerId: 7, gracePeriod: true };
  const paid = paymentsReducer(begun, PaymentLogActions.notePayment(1, 'done', changes));
  expect(applyRecordChanges(paid, 'flex plan', reported)).toEqual({ id: 'FS-1', offerId: 9, gracePeriod: null });
  expect(applyRecordChanges(paid, 'another', reported)).toBe(reported);
});
