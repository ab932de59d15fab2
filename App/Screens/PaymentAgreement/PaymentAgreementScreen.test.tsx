import { screen } from '@testing-library/react-native';
import { mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { signIn } from '../../../test/signIn';
import { PaymentAgreementActions } from '../../Store/paymentAgreement';
import { store } from '../../Store/store';
import { PaymentAgreementScreen } from './PaymentAgreementScreen';

beforeEach(() => jest.useFakeTimers()); // for the sheet's animation

const QUERY = 'get billing/payment/agreement/';

test.each([
  ['a large company to call its specialist', 'XXL0', /contactaţi *specialistul/, false],
  ['a small company to write to its specialist', 'XL10', /Trimite o solicitare/, false],
  ['any other business to choose a date', 'XM00', 'Selectează data', true],
])('asks %s', async (_, qlCustomerTreatmentSegment, expected, isRequested) => {
  const calls = mockApi({ [QUERY]: { transactionStatus: 0, transactionSuccess: { maxAgreementDays: 5 } } });
  renderScreen(PaymentAgreementScreen, undefined, () => {
    const legacyRole = { qlCustomerType: 'nonquorvel', qlEBUMigrated: true, qlCustomerTreatmentSegment };
    signIn({ legacyRole });
    // Persisted result of a visit that ended when the app was closed.
    store.dispatch(PaymentAgreementActions.setActiveOverlay('Failure', 'of the last time'));
  });
  expect(await screen.findByText(expected)).toBeTruthy();
  expect(screen.queryByText(/last/)).toBeNull();
  expect(calls.some(({ call }) => call === QUERY)).toBe(isRequested);
});
