import { screen } from '@testing-library/react-native';
import { mockApi } from '../../../tools/mockApi';
import { renderScreen } from '../../../tools/renderScreen';
import { signIn } from '../../../tools/signIn';
import { PaymentAgreementActions } from '../../Store/paymentAgreement';
import { store } from '../../Store/store';
import { PaymentAgreementScreen } from './PaymentAgreementScreen';

beforeEach(() => jest.useFakeTimers()); // the sheet moves

const QUERY = 'get billing/payment/agreement/';

test.each([
  ['a large company calls its specialist', 'XXL0', /contactaţi *specialistul/, false],
  ['a small one writes to theirs', 'XL10', /Trimite o solicitare/, false],
  ['any other chooses a day', 'XM00', 'Selectează data', true],
])('business customers: %s', async (_, qlCustomerTreatmentSegment, expected, isAsked) => {
  const calls = mockApi({ [QUERY]: { transactionStatus: 0, transactionSuccess: { maxAgreementDays: 5 } } });
  renderScreen(PaymentAgreementScreen, undefined, () => {
    const legacyRole = { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCustomerTreatmentSegment };
    signIn({ legacyRole });
    // As the phone remembers it of a visit that ended with the app.
    store.dispatch(PaymentAgreementActions.setActiveOverlay('Failure', 'of the last time'));
  });
  expect(await screen.findByText(expected)).toBeTruthy();
  expect(screen.queryByText(/last/)).toBeNull();
  expect(calls.some(({ call }) => call === QUERY)).toBe(isAsked);
});
