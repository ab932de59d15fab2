import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, primeSuccess } from '../../../tools/mockApi';
import { renderScreen } from '../../../tools/renderScreen';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { QuoFlexOptionDetailsScreen } from './QuoFlexOptionDetailsScreen';

const SWITCH = 'post /bl/api/cart/primeSwitch';
const plan = { id: 'FS-1', offerId: 30007 };
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

function openPlan(externalId: string, isMainOffer: boolean, status?: typeof plan) {
  renderScreen(QuoFlexOptionDetailsScreen, { isMainOffer }, () => {
    const offer = { id: 9, externalId, name: 'Flex 9', salePrice: { amount: 9 }, defaultSku: { id: 'SKU-9' } };
    store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
    store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: status }));
  });
}

test.each([
  ['the own plan', '30007', true, plan, 'Dezactivează'],
  ['one that runs beside the plan paid for', '30009', true, plan, undefined],
  ['another plan', '30009', false, plan, 'Activează Flex 9'],
  ['another plan, while none is paid for', '30009', false, undefined, undefined],
])('%s', (_, externalId, isMainOffer, status, name) => {
  openPlan(externalId, isMainOffer, status);
  if (name) expect(screen.getByRole('button', { name })).toBeVisible();
  else expect(screen.queryByRole('button', { name: /ctivează/ })).toBeNull();
});

test.each([
  ['charged at once', primeSuccess({}), 'switchOfferSuccess'],
  ['the bank asks', primeSuccess({ url3DS: 'https://bank', successUrl: '' }), 'switchOffer3DS'],
  ['no word of it', primeSuccess(), 'switchOfferError'],
  ['refused', { errorCode: 'payment' }, 'switchOfferError'],
])('a change of plan, %s: the sheet stays until there is an answer', async (_, response, outcome) => {
  jest.spyOn(console, 'error').mockImplementation(); // an unreadable answer is reported
  let respond = (_response: unknown) => {};
  const calls = mockApi({
    [SWITCH]: new Promise((resolve) => (respond = resolve)),
    'get open/api/schedule': primeSuccess(plan),
  });
  openPlan('30009', false, plan);
  press('Activează Flex 9');
  press('Activează oferta');
  fireEvent.press(screen.getAllByRole('button', { name: 'Închide' }).at(-1) as never);
  expect(store.getState().quoFlex.isModalVisible).toBe(true);
  respond(response);
  await waitFor(() => expect(store.getState().quoFlex.modalContent).toBe(outcome));
  expect(calls[0].body).toEqual({ scheduleId: 'FS-1', skuId: 'SKU-9' });
});

test.each([
  ['no answer came, and the plan is the new one', undefined, 30009, 'Serviciu activat'],
  ['no answer came, and the plan is the old one', undefined, 30007, /verifică dacă suma/],
  ['the bank was left after it had agreed', primeSuccess({ url3DS: 'https://bank' }), 30009, 'Serviciu activat'],
  ['the bank was left', primeSuccess({ url3DS: 'https://bank' }), 30007, /verifică dacă suma/],
])('nobody pays twice for a change of plan: %s', async (_, response, offerId, outcome) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ [SWITCH]: response, 'get open/api/schedule': primeSuccess({ ...plan, offerId }) });
  openPlan('30009', false, plan);
  press('Activează Flex 9');
  press('Activează oferta');
  if (response) {
    await waitFor(() => expect(store.getState().quoFlex.modalContent).toBe('switchOffer3DS'));
    fireEvent.press(screen.getAllByRole('button', { name: 'Închide' }).at(-1) as never);
  }
  expect(await screen.findByText(outcome)).toBeVisible();
  expect(calls.filter(({ call }) => call === SWITCH)).toHaveLength(1);
});

test('a change of plan is tried again though the plan could not be read meanwhile', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({});
  openPlan('30009', false, plan);
  press('Activează Flex 9');
  press('Activează oferta');
  await screen.findByText('Nu am primit răspunsul');
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataError('no answer'));
  const calls = mockApi({ [SWITCH]: primeSuccess({}), 'get open/api/schedule': primeSuccess(plan) });
  press('Încearcă din nou');
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  press('Activează oferta');
  expect(await screen.findByText('Serviciu activat')).toBeVisible();
  expect(calls[1].body).toEqual({ scheduleId: 'FS-1', skuId: 'SKU-9' });
});

test.each([
  ['and no plan is left', primeSuccess(), 'Serviciu dezactivat'],
  ['and the plan is still there', primeSuccess(plan), 'Nu am primit răspunsul'],
  ['nor does the plan', undefined, 'Nu am primit răspunsul'],
])('the end of a plan is not answered, %s', async (_, status, outcome) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ 'get open/api/schedule': status });
  openPlan('30007', true, plan);
  press('Dezactivează');
  press('Da, vreau să dezactivez');
  expect(await screen.findByText(outcome)).toBeVisible();
});
