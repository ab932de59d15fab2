import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mockApi, NO_RESPONSE, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import type { AppUser } from '../../Customer/appUser';
import { AuthActions } from '../../Store/auth';
import { QuoFlexActions } from '../../Store/quoFlex';
import { SessionActions } from '../../Store/session';
import { store } from '../../Store/store';
import { KeepNumberOption } from './KeepNumberOption';
import { QuoFlexProductScreen } from './QuoFlexProductScreen';

const offer = { name: 'Flex 9', salePrice: { amount: 9 }, defaultSku: { id: 'SKU-9' } };

const userOf = (phone: string, isPrimeSubscriber = 'false', contact_id?: string, userRole?: string) => ({
  accessToken: 'a',
  refreshToken: 'r',
  isSeamless: false,
  webUser: { username: 'elena', phone_number: '40700100103', contact_id },
  legacyRole: { qlPhoneNumber: phone, userRole, isPrimeSubscriber },
});
const signIn = (user: ReturnType<typeof userOf>) => () => {
  store.dispatch(AuthActions.loginSuccess({ userData: user }, { id: 'once' }, true));
  store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
};

test.each(['PrepaidUser', 'ResSub'])(
  'loads the profile of the selected number, and checks whether it owes credit: %s',
  async (role) => {
    const user = userOf('40700100103', 'false', 'C-1', role);
    renderScreen(KeepNumberOption, {}, () => {
      signIn(user)();
      store.dispatch(QuoFlexActions.getFlexProfileSuccess({ firstName: 'Elena', primeOrder: false }));
    });
    expect(screen.getByText('Păstrează-ți numărul')).toBeVisible();
    const continueButton = () => screen.getByRole('button', { name: 'Continuă' });
    expect(continueButton()).toBeDisabled();

    const calls = mockApi({
      'get /user/api/profile/digital': primeSuccess({ firstName: 'Elena', primeOrder: true }),
      'get /ppb/api/eia/eligibility': primeSuccess({ value: 0 }),
      'get /ppb/api/eia/order': primeSuccess({ value: { debt: 5 } }),
    });
    const line = { entityId: 'S-2', entityClass: 'Subscriber', subscriber: { serialNumber: '40700100199' } };
    act(() => {
      store.dispatch(QuoFlexActions.saveSelectedSubscriberFlex(line));
      const next = { ...store.getState().auth.user, ...userOf('40700100199', 'false', 'C-1', role) } as AppUser;
      store.dispatch(AuthActions.selectedIdentitySuccess({ user: next, selected: [], isAssociating: false }));
      store.dispatch(SessionActions.loginEshopSuccess({ access_token: 'p' }));
    });
    await waitFor(() => expect(store.getState().quoFlex.primeOrder).toBe(true));
    fireEvent.press(continueButton());
    await waitFor(() => expect(store.getState().topUp.modalContent).toBe('prepaidToFlexHasDebt'));
    expect(store.getState().quoFlex).toMatchObject({ flowType: 'PRE2_PRIME', loading: false });
    expect(calls.map(({ call }) => call)).not.toContain('delete /bl/api/cart');
  },
);

test('shows no number as selected unless the session acts for it', () => {
  renderScreen(KeepNumberOption, {}, () => {
    signIn(userOf('40700100103', 'false', 'C-1'))();
    const line = { entityId: 'S-2', entityClass: 'Subscriber', subscriber: { serialNumber: '40700100199' } };
    store.dispatch(QuoFlexActions.saveSelectedSubscriberFlex(line));
  });
  expect(screen.getByText('Selectează un număr')).toBeVisible();
  expect(screen.queryByText('40700100199')).toBeNull();
});

test.each([
  ['offers to port a number from another operator', userOf('40700100107'), 'Portează-ți numărul'],
  ['hides the option for a number that already has the Flex plan', userOf('40700100109', 'true', 'C-1'), undefined],
])('%s', (_, user, title) => {
  renderScreen(KeepNumberOption, {}, signIn(user));
  if (title) expect(screen.getByText(title)).toBeVisible();
  else expect(screen.queryByRole('button')).toBeNull();
});

test('uncovers the list of plans if the user goes back before a plan is added', () => {
  mockApi({ 'delete /bl/api/cart': NO_RESPONSE });
  const { close } = renderScreen(QuoFlexProductScreen, {}, signIn(userOf('40700100107')));
  fireEvent.press(screen.getAllByRole('button', { name: 'Continuă' })[0]);
  expect(store.getState().quoFlex.loading).toBe(true);
  close();
  expect(store.getState().quoFlex.loading).toBe(false);
});
