import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi, primeSuccess, WHILE_VERIFYING } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { QuoFlexOptionDetailsScreen } from './QuoFlexOptionDetailsScreen';

const SWITCH = 'post /bl/api/cart/primeSwitch';
const plan = { id: 'FS-1', offerId: 30007 };
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

function openPlan(externalId: string, isMainOffer: boolean, status?: typeof plan) {
  renderScreen(QuoFlexOptionDetailsScreen, { isMainOffer }, () => {
    const offer = { id: 9, externalId, name: 'Flex 9', salePrice: { amount: 9 }, defaultSku: { id: 'SKU-9' } };
    store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
    store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: status }));
  });
}

test.each([
  ['offers to end the user’s own plan', '30007', true, plan, 'Dezactivează'],
  ['offers nothing for an offer that runs beside the paid plan', '30009', true, plan, undefined],
  ['offers to switch to another plan', '30009', false, plan, 'Activează Flex 9'],
  ['offers no switch to users without a paid plan', '30009', false, undefined, undefined],
])('%s', (_, externalId, isMainOffer, status, name) => {
  openPlan(externalId, isMainOffer, status);
  if (name) expect(screen.getByRole('button', { name })).toBeVisible();
  else expect(screen.queryByRole('button', { name: /ctivează/ })).toBeNull();
});

test('opens no sheet for the error of an order', () => {
  openPlan('30007', true, plan);
  act(() => {
    store.dispatch(QuoFlexActions.setFlexProps('modalContent', 'checkoutFlexError'));
    store.dispatch(QuoFlexActions.setFlexProps('isModalVisible', true));
  });
  expect(screen.queryByText('Dezactivare Flex')).toBeNull();
});

test.each([
  ['charged immediately', primeSuccess({}), 'switchOfferSuccess'],
  ['the bank asks for a confirmation', primeSuccess({ url3DS: 'https://bank', successUrl: '' }), 'switchOffer3DS'],
  ['empty response', primeSuccess(), 'switchOfferError'],
  ['rejected', { errorCode: 'payment' }, 'switchOfferError'],
])('keeps the sheet open until the result of a switch is known: %s', async (_, response, outcome) => {
  jest.spyOn(console, 'error').mockImplementation(); // an invalid response is reported
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    [SWITCH]: pending,
    'get open/api/schedule': primeSuccess(plan),
  });
  openPlan('30009', false, plan);
  tap('Activează Flex 9');
  tap('Activează oferta');
  fireEvent.press(screen.getAllByRole('button', { name: 'Închide' }).at(-1) as never);
  expect(store.getState().quoFlex.isModalVisible).toBe(true);
  await act(flushPromises);
  respond(response);
  await waitFor(() => expect(store.getState().quoFlex.modalContent).toBe(outcome));
  expect(calls[0].body).toEqual({ scheduleId: 'FS-1', skuId: 'SKU-9' });
});

test.each([
  ['no response, but the plan has changed', undefined, 30009, 'Serviciu activat'],
  ['no response, and the plan hasn’t changed', undefined, 30007, /verifică dacă suma/],
  ['the user left the bank’s page after paying', primeSuccess({ url3DS: 'https://bank' }), 30009, 'Serviciu activat'],
  ['the user left the bank’s page', primeSuccess({ url3DS: 'https://bank' }), 30007, /verifică dacă suma/],
])('sends a switch only once, and checks its result: %s', async (_, response, offerId, outcome) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ [SWITCH]: response, 'get open/api/schedule': primeSuccess({ ...plan, offerId }) });
  openPlan('30009', false, plan);
  tap('Activează Flex 9');
  tap('Activează oferta');
  if (response) {
    await waitFor(() => expect(store.getState().quoFlex.modalContent).toBe('switchOffer3DS'));
    fireEvent.press(screen.getAllByRole('button', { name: 'Închide' }).at(-1) as never);
  }
  expect(await screen.findByText(outcome)).toBeVisible();
  expect(calls.filter(({ call }) => call === SWITCH)).toHaveLength(1);
});

test('can retry a switch after the current plan couldn’t be loaded', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({});
  openPlan('30009', false, plan);
  tap('Activează Flex 9');
  tap('Activează oferta');
  await screen.findByText('Nu am primit confirmarea', {}, WHILE_VERIFYING);
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataError('no answer'));
  const calls = mockApi({ [SWITCH]: primeSuccess({}), 'get open/api/schedule': primeSuccess(plan) });
  tap('Încearcă din nou');
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  tap('Activează oferta');
  expect(await screen.findByText('Serviciu activat')).toBeVisible();
  expect(calls[1].body).toEqual({ scheduleId: 'FS-1', skuId: 'SKU-9' });
});

test.each([
  ['it has ended', primeSuccess(), 'Serviciu dezactivat'],
  ['it is still active', primeSuccess(plan), 'Nu am primit confirmarea'],
  ['it can’t be loaded', undefined, 'Nu am primit confirmarea'],
])('checks the plan if the request to end it gets no response: %s', async (_, status, outcome) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ 'get open/api/schedule': status });
  openPlan('30007', true, plan);
  tap('Dezactivează');
  tap('Da, vreau să dezactivez');
  expect(await screen.findByText(outcome, {}, WHILE_VERIFYING)).toBeVisible();
});
