import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import {
  createPendingResponse,
  flushPromises,
  gatewayError,
  gatewaySuccess,
  httpError,
  mockApi,
  primeSuccess,
} from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { renderScreen } from '../../../test/renderScreen';
import { survey } from '../../Analytics/survey';
import { paymentStatusTexts } from '../../Localisation/paymentStatusTexts';
import { PaymentLogActions } from '../../Store/paymentLog';
import { flexSwitchKey, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { type Purchase, TopUpActions } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { closeTopUp, openTopUp, showTopUpContent } from '../../Store/topUpSheet';
import { Colors } from '../../Theme/AppTheme';
import { AmountInLei } from './AmountInLei';
import { TopUpModal } from './TopUpModal';
import './TopUpSheet';
import { signIn } from '../../../test/signIn';

const card = { token: 'T1', cardType: 'Visa', cardNumberMasked: '****4821', cardExpirationDate: '2999-01-31T23:59:59' };
const RED = { color: Colors.redError };
const RECHARGE = 'post payment/recharge';
const CONVERSION = 'get api/v1/convert-eur-ron/10';

/** Opens the sheet as the dashboard does for a prepaid customer. */
async function openSheet(key: TopUpModalContent, changes: object = {}, purchase?: Purchase) {
  const calls = mockApi({
    'get payment/cards': gatewaySuccess({ cards: [card] }),
    'get recharges/recommended-values': gatewaySuccess({ recommendedRecharges: [{ amount: 10 }] }),
    [CONVERSION]: primeSuccess({ amountRonWithVAT: '61.59' }),
    'get subscriber/prepaid/balance/credit': gatewaySuccess({ balance: 17 }),
    [RECHARGE]: gatewaySuccess({}),
    ...changes,
  });
  renderScreen(TopUpModal);
  act(() => {
    signIn({
      webUser: { username: 'elena' },
      legacyUser: { qlSsoEmail: 'elena@example.ro' },
      legacyRole: { qlPhoneNumber: '40700100103' },
    });
    openTopUp(key, purchase);
  });
  return calls;
}
const tap = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

test('tops up the recommended amount with the saved card', async () => {
  const calls = await openSheet('topUp');
  await screen.findByText('61.59 Lei (TVA inclus)');
  await tap('Plătește');
  await screen.findByText('Plată finalizată');
  expect(screen.getByText(/10€ credit/)).toBeVisible();
  const { body } = calls.find(({ call }) => call === RECHARGE) ?? {};
  expect(body).toMatchObject({ amount: 10, email: 'elena@example.ro', phoneNumber: '40700100103', token: 'T1' });
});

test('converts its own amount to lei, and never shows the lei of another one', async () => {
  mockApi({
    'get api/v1/convert-eur-ron/7': primeSuccess({ amountRonWithVAT: '43.11' }),
    'get api/v1/convert-eur-ron/5': primeSuccess({ amountRonWithVAT: '30.80' }),
  });
  renderScreen(() => <AmountInLei euros={7} />);
  act(() => void store.dispatch(TopUpActions.showTopUpModal(true)));
  await screen.findByText('43.11 Lei (TVA inclus)');
  act(() => void store.dispatch(TopUpActions.convertEuroToRonAttempt(5)));
  await waitFor(() => expect(store.getState().topUp.euroToRonAmount).toBe('30.80'));
  expect(screen.queryByText(/Lei/)).toBeNull();
});

test('converts the amount to lei again when the user returns the next day', async () => {
  const changeAppState = mockAppState();
  const calls = await openSheet('topUp');
  await screen.findByText('61.59 Lei (TVA inclus)');
  const returnAfter = async (hours: number) => {
    const now = Date.now() + hours * 3_600_000;
    await changeAppState('background');
    jest.spyOn(Date, 'now').mockReturnValue(now);
    await changeAppState('active');
  };
  const getConversions = () => calls.filter(({ call }) => call === CONVERSION);
  await returnAfter(0.05);
  expect(getConversions()).toHaveLength(1);
  await returnAfter(14);
  expect(getConversions()).toHaveLength(2);
});

test('forgets the lei of a closed sheet by the next day', async () => {
  const changeAppState = mockAppState();
  mockApi({ 'get api/v1/convert-eur-ron/5': primeSuccess({ amountRonWithVAT: '30.80' }) });
  renderScreen(TopUpModal);
  act(() => void store.dispatch(TopUpActions.convertEuroToRonAttempt(5)));
  await waitFor(() => expect(store.getState().topUp.euroToRonAmount).toBe('30.80'));
  await changeAppState('background');
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 14 * 3_600_000);
  await changeAppState('active');
  expect(store.getState().topUp.convertedEuros).toBeNull();
});

test("doesn't pay with a card that has expired since the sheet was opened", async () => {
  const calls = await openSheet('topUp');
  await screen.findByText('61.59 Lei (TVA inclus)');
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2999-02-02'));
  await tap('Plătește');
  expect(await screen.findAllByText('Card expirat')).toHaveLength(2); // on the card and, with large text, at the button
  expect(screen.getByRole('button', { name: 'Plătește' })).toBeDisabled();
  expect(calls.map(({ call }) => call)).not.toContain(RECHARGE);
});

test('mentions no expired card if the user deselects another payment method', async () => {
  const expiredCard = { ...card, token: 'T0', cardExpirationDate: '2020-01-31T23:59:59' };
  await openSheet('topUp', { 'get payment/cards': gatewaySuccess({ cards: [expiredCard, card] }) });
  await tap('Modifică modalitatea de plată');
  const newCard = await screen.findByRole('radio', { name: 'Plăteste cu un alt card' });
  fireEvent.press(newCard);
  fireEvent.press(newCard);
  expect(screen.getByRole('button', { name: 'Plătește' })).toBeDisabled();
  expect(screen.queryByRole('alert')).toBeNull();
});

test("doesn't pay while the wheel is turning", async () => {
  const calls = await openSheet('topUp');
  await screen.findByText('61.59 Lei (TVA inclus)');
  await act(flushPromises); // wait for the recommended amount
  const wheel = screen.getByTestId('WheelSelector', { includeHiddenElements: true });
  const pay = screen.getByRole('button', { name: 'Plătește' }); // query it first, because the wheel stops after a moment
  fireEvent(wheel, 'touchStart');
  fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { x: 0, y: 14 * 50 } } });
  fireEvent(wheel, 'touchEnd');
  fireEvent.press(pay);
  await waitFor(() => expect(store.getState().topUp.topUpAmount).toBe(15));
  expect(calls.map(({ call }) => call)).not.toContain(RECHARGE);
  await tap('Plătește');
  await screen.findByText(/15€ credit/);
});

test.each([
  ['no response', undefined],
  ['an invalid response', '<!doctype html>'],
  ['a server error', httpError(500, '')],
])('tells the user that the outcome is unknown after %s', async (_, response) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = await openSheet('topUp', { [RECHARGE]: response });
  await tap('Plătește');
  await screen.findByText('Nu am primit confirmarea');
  await waitFor(() => expect(calls.map(({ call }) => call)).toContain('get subscriber/prepaid/balance/credit'));
  expect(screen.getByRole('button', { name: 'Reîncearcă plata' })).toBeVisible();
  await tap('Înapoi la contul tău');
  expect(store.getState().topUp.isModalVisible).toBe(false);
});

test.each([
  [
    'by card',
    false,
    'activateOfferPaymentWithCard',
    'Plătește',
    /dacă suma a fost retrasă din contul bancar\. Dacă da, opțiunea apare .* în câteva minute/,
  ],
  [
    'from credit',
    true,
    'activatePrepaidOffer',
    'Da, activez oferta',
    /peste câteva minute dacă opțiunea apare printre cele active\.$/,
  ],
] as const)('says what to check before an option is bought again: %s', async (_, isFromCredit, form, button, text) => {
  const responses = {
    'get payment/cards': gatewaySuccess({ cards: [{ ...card, tokenId: 'ID1' }] }),
    'get api/v1/convert-eur-ron/2': undefined,
    'post payment/reo': undefined,
    'put offers/prepaid/available/5201/': undefined,
    'get offers/prepaid/current': gatewaySuccess({ activeOffersList: [] }),
    'get subscriber/cost-control': gatewaySuccess({}),
  };
  await openSheet(form, responses, { kind: 'option', isFromCredit });
  const selectedOffer = { offerId: '5201', offerName: 'Extra 1 GB', offerPrice: 2 };
  act(() => void store.dispatch(TopUpActions.setTopUpProps('selectedOffer', selectedOffer)));
  await tap(button);
  expect(await screen.findByText(text)).toBeVisible();
  // The user may pay the other way now.
  act(() => void showTopUpContent('activatePrepaidOffer', { kind: 'option', isFromCredit: !isFromCredit }));
  expect(await screen.findByText(/peste câteva minute .* verifică și contul bancar/)).toBeVisible();
});

test('shows the paid amount, even if the wheel has turned since', async () => {
  const { pending, respond } = createPendingResponse();
  await openSheet('topUp', { [RECHARGE]: pending });
  await screen.findByText('61.59 Lei (TVA inclus)');
  await tap('Plătește');
  await act(flushPromises);
  act(() => void store.dispatch(TopUpActions.setTopUpProps('topUpAmount', 20)));
  respond(gatewaySuccess({}));
  expect(await screen.findByText(/10€ credit/)).toBeVisible();
});

test('stays open during a payment, and resets its state afterwards', async () => {
  const calls = await openSheet('topUp');
  await tap('Plătește');
  fireEvent.press(screen.getByTestId('sheet_backdrop'));
  expect(screen.queryByRole('button', { name: 'Închide' })).toBeNull();
  await tap('Înapoi la contul tău');
  expect(calls.filter(({ call }) => call === RECHARGE)).toHaveLength(1);
  expect(store.getState().topUp).toMatchObject({ isModalVisible: false, topUpAmount: 5, spinnerLoading: true });
});

test.each([
  ['accepts', null, 'Pentru cine reîncarci'],
  ['rejects', { faultCode: 'EC1' }, 'Numar de telefon invalid'],
])('checks the number after "Continuă", and the back end %s it', async (_, transactionFault, text) => {
  const calls = await openSheet('topUpFAF', {
    'get subscriber/0711000222/validation': { transactionStatus: 0, transactionFault },
  });
  await type('Email', 'mama@example.ro');
  await type('Număr de telefon', '0711000222');
  await tap('Continuă');
  await screen.findByText(text);
  if (transactionFault) return;
  await tap('Plătește');
  await screen.findByText('Plată finalizată');
  const { body } = calls.find(({ call }) => call === RECHARGE) ?? {};
  expect(body).toMatchObject({ email: 'mama@example.ro', phoneNumber: '0711000222' });
});

test('checks the number again after "Continuă" if the first check got no response', async () => {
  const isPrepaid = { transactionStatus: 0, transactionFault: null };
  await openSheet('topUpFAF', {
    'get subscriber/0711000222/validation': jest.fn(() => isPrepaid).mockReturnValueOnce(undefined as never),
  });
  await type('Email', 'mama@example.ro');
  await type('Număr de telefon', '0711000222');
  await screen.findByText(/Verifică dacă ai o conexiune/);
  expect(screen.queryByText('Numar de telefon invalid')).toBeNull();
  await tap('Continuă');
  expect(await screen.findByText('Pentru cine reîncarci')).toBeVisible();
});

test('stays on the form if the user deletes the e-mail during the number check', async () => {
  await openSheet('topUpFAF', {
    'get subscriber/0711000222/validation': { transactionStatus: 0, transactionFault: null },
  });
  await type('Email', 'mama@example.ro');
  await type('Număr de telefon', '0711000222');
  fireEvent.press(screen.getByRole('button', { name: 'Continuă' }));
  fireEvent.changeText(screen.getByLabelText('Email'), '');
  expect(await screen.findByText('Introdu adresa de email')).toBeVisible();
});

test('shows the expected format while the user types, and asks for empty fields after "Continuă"', async () => {
  await openSheet('topUpFAF');
  await type('Număr de telefon', '07');
  await type('Număr de telefon', '');
  expect(screen.getByText('Numărul de telefon trebuie sa contină 10 cifre')).toBeVisible();
  await tap('Continuă');
  expect(screen.getByText('Introdu numărul de telefon')).toBeVisible();
});

test('ignores hidden fields when the user changes the payer', async () => {
  await openSheet('topUp');
  await tap('Modifică datele');
  await type('Email', 'alta@example.ro');
  await tap('Continuă');
  expect(await screen.findByText('alta@example.ro')).toBeVisible();
});

test('tops up the credit that an option requires, even after the user has changed the payer', async () => {
  const option = { offerId: '5101', offerName: 'Nelimitat 20 GB', offerPrice: 8 };
  const calls = await openSheet(
    'activatePrepaidOffer',
    {
      'get subscriber/prepaid/balance/credit': gatewaySuccess({ balance: 7.35 }),
      'put offers/prepaid/available/5101/': gatewayError({ faultCode: 'EC1' }),
    },
    { kind: 'option', isFromCredit: true },
  );
  act(() => void store.dispatch(TopUpActions.setTopUpProps('selectedOffer', option)));
  await tap('Da, activez oferta');
  await tap('Reîncarcă acum');
  await tap('Modifică datele');
  await tap('Continuă');
  expect(await screen.findByText('0.65 €')).toBeVisible();
  await tap('Plătește');
  await screen.findByText('Plată finalizată');
  expect(calls.find(({ call }) => call === RECHARGE)?.body).toMatchObject({ amount: '0.65' });
});

test('opens without the previous number’s error and without an expired card', async () => {
  const expiredCard = { ...card, token: 'T2', cardExpirationDate: '2020-01-31T23:59:59' };
  await openSheet('topUpFAF', {
    'get subscriber/0711000222/validation': gatewayError({ faultCode: 'EC1' }),
    'get payment/cards': gatewaySuccess({ cards: [card, expiredCard] }),
  });
  const getLabel = () => screen.getByText('Număr de telefon', { includeHiddenElements: true });
  await type('Număr de telefon', '0711000222');
  await waitFor(() => expect(getLabel()).toHaveStyle(RED));
  act(closeTopUp);
  expect(store.getState().payment.selectedPaymentMethod).toBeNull();
  act(() => openTopUp('topUpFAF'));
  expect(getLabel()).not.toHaveStyle(RED);
});

test('closes when another screen with a top-up sheet opens', async () => {
  await openSheet('topUpFAF');
  await type('Număr de telefon', '0711000222');
  render(<TopUpModal />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  expect(store.getState().topUp.isModalVisible).toBe(false);
});

test('warns before paying for an expired Flex plan if the user may have paid for another one', async () => {
  const plan = { id: 'FS-1', offerName: 'Flex 7', amountEur: 7, gracePeriod: true };
  await openSheet('quoFlexManualPayment', { 'get open/api/schedule': primeSuccess(plan) });
  act(() => {
    store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: plan }));
    store.dispatch(PaymentLogActions.beginPayment(1, flexSwitchKey({ name: 'Flex 12' }, '40700100103')));
    store.dispatch(PaymentLogActions.notePayment(1, 'unanswered'));
  });
  expect(await screen.findByText(paymentStatusTexts.unanswered)).toBeVisible();
});

test('offers the survey only once', async () => {
  survey.address = 'https://survey.example';
  await openSheet('topUp');
  await tap('Plătește');
  await tap('Nu acum');
  expect(survey.address).toBe('');
  expect(store.getState().topUp.isModalVisible).toBe(false);
});
