import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { registerOpenLayer } from 'rn-qlx-foundation/Components/openLayers';
import { createPendingResponse, flushPromises, httpError, NO_RESPONSE } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { mockNavigator } from '../../../test/mockNavigator';
import { signIn } from '../../../test/signIn';
import {
  createAccount,
  createLine,
  createSelection,
  firstLine,
  LINES,
  SELECT,
  secondLine,
  selectionResponse,
  startWithLines,
} from '../../../test/startWithLines';
import type { ContactRole } from '../../Customer/contactRoles';
import { createOwnLineSelection } from '../../Customer/subscriberService';
import { createIdentityRequest } from '../../Customer/trayLines';
import { hostBridge } from '../../Platform/hostBridge';
import { createStore } from '../../Shell/createStore';
import { AuthActions } from '../../Store/auth';
import { IdentityActions } from '../../Store/identity';
import { IdentitySelector } from './IdentitySelector';
import './IdentitySheet'; // loads the lazy component in advance

test('opens only on the topmost screen, and shows an error only once', async () => {
  const store = createStore();
  const isOpen = () => store.getState().dashboard.IDSVisible;
  const screens = (isRoamingOpen: boolean) => (
    <Provider store={store}>
      <IdentitySelector hasErrorOverlay />
      {isRoamingOpen && <IdentitySelector />}
    </Provider>
  );
  render(screens(true));
  act(() => void store.dispatch(IdentityActions.showSelector()));
  expect(await screen.findAllByText('Schimbă identitatea')).toHaveLength(1);
  act(() => void store.dispatch(IdentityActions.showFailure()));
  expect(screen.queryByText('Date indisponibile')).toBeNull();
  expect(isOpen()).toBe(true);

  screen.rerender(screens(false));
  expect(await screen.findByText('Date indisponibile')).toBeTruthy();
  expect(isOpen()).toBe(false);

  // Selecting a line has closed the selector.
  act(() => void store.dispatch(IdentityActions.hideSelector()));
  screen.rerender(screens(true));
  act(() => void store.dispatch(IdentityActions.showFailure()));
  expect(await screen.findAllByText('Date indisponibile')).toHaveLength(1);
});

test('waits until other sheets are closed', async () => {
  const store = createStore();
  const closeOther = registerOpenLayer();
  render(
    <Provider store={store}>
      <IdentitySelector />
    </Provider>,
  );
  act(() => void store.dispatch(IdentityActions.showSelector()));
  expect(screen.queryByText('Schimbă identitatea')).toBeNull();
  act(closeOther);
  expect(await screen.findByText('Schimbă identitatea')).toBeTruthy();
});

test.each([
  ['closes', { selected: firstLine, selectedEntity: [createSelection(createAccount('B'), firstLine)] }, false],
  ['stays open without a line', {}, true],
])('%s when the user links a new service', async (_, selection, isShown) => {
  const navigate = jest.fn();
  mockNavigator(navigate);
  const { store } = startWithLines({ contactRoles: [createAccount('B'), createAccount('C')], ...selection });
  render(
    <Provider store={store}>
      <IdentitySelector />
    </Provider>,
  );
  await waitFor(() => expect(store.getState().auth.lineStatus).toBe('known'));
  act(() => void store.dispatch(IdentityActions.showSelector()));
  fireEvent.press(await screen.findByText('Asociază serviciu nou'));
  expect(navigate).toHaveBeenCalledWith('AssociateServicesScreen');
  expect(store.getState().identity.isSelectorShown).toBe(isShown);
});

describe('without a mobile line', () => {
  const customer = { webUser: { username: 'ana', contact_id: 'C-1' }, legacyUser: { qlContactID: 'C-1' } };
  const landline = { ...firstLine, subscriber: { serialNumber: '40210100118', primResourceTp: 'L' } };
  const logoutQuestion = () => screen.queryByText('Da, mă deconectez');
  const close = () => fireEvent.press(screen.getByLabelText('Închide'));

  test.each([
    ['the last line was cancelled', { ...customer, contactRoles: [] }],
    ['only a landline', { ...customer, contactRoles: [landline] }],
    ['no entry in the customer hierarchy', { legacyUser: customer.legacyUser }],
    ['a start without a connection', { ...customer, contactRoles: [] }, true],
  ])('lets customers log out: %s', async (_, userData, isLineUnknown = false) => {
    const store = createStore();
    if (isLineUnknown) store.dispatch(AuthActions.doubtLine());
    render(
      <Provider store={store}>
        <IdentitySelector />
      </Provider>,
    );
    act(() => void signIn(userData));
    expect(await screen.findByText('Schimbă identitatea')).toBeOnTheScreen();
    close();
    expect(logoutQuestion()).toBeOnTheScreen();
  });

  test('closes on the Flex page, and opens again when the customer leaves it', async () => {
    const store = createStore();
    const screens = (isFlexOpen: boolean) => (
      <Provider store={store}>
        <IdentitySelector />
        {isFlexOpen && <IdentitySelector isQuoFlex />}
      </Provider>
    );
    render(screens(true));
    act(() => void signIn({ ...customer, contactRoles: [] }));
    await screen.findByText('Schimbă identitatea');
    close();
    expect(logoutQuestion()).toBeNull();
    expect(store.getState().identity.isSelectorShown).toBe(false);
    screen.rerender(screens(false));
    expect(store.getState().identity.isSelectorShown).toBe(true);
  });
});

test('covers the previous line’s screen until the selected line has loaded', async () => {
  const { pending, respond } = createPendingResponse();
  const { store, respond: changeResponses } = startWithLines({
    contactRoles: [firstLine, secondLine],
    selectedEntity: [createOwnLineSelection(firstLine, 'ana')],
  });
  render(
    <Provider store={store}>
      <IdentitySelector />
    </Provider>,
  );
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const expiredSession = [httpError(401, {})];
  changeResponses({
    [SELECT]: () => expiredSession.pop() ?? pending(),
    'post refresh/sca': { accessToken: 'a3', refreshToken: 'r3' },
  });
  act(() => void store.dispatch(IdentityActions.showSelector()));
  fireEvent.press(await screen.findByText('40700100114'));
  await act(flushPromises);
  act(() => void store.dispatch(AuthActions.associateNothing())); // from the association page that the user has left
  expect(screen.getByLabelText('Se încarcă')).toBeOnTheScreen();
  await act(() => respond(selectionResponse('40700100114')));
  expect(screen.queryByLabelText('Se încarcă')).toBeNull();
});

test('loads a list of lines that was too long to be stored, and tells if that fails', async () => {
  const { store, respond } = startWithLines({
    contactRoles: [],
    storedRoles: [createAccount('B')],
    selectedEntity: [createSelection(createAccount('B'), firstLine)],
    responses: { 'get contact-roles': httpError(503, {}) },
  });
  render(
    <Provider store={store}>
      <IdentitySelector />
    </Provider>,
  );
  act(() => void store.dispatch(IdentityActions.showSelector()));
  const retryButton = await screen.findByText('Încearcă din nou');
  respond({ 'get contact-roles': [createAccount('B'), createAccount('C')] });
  fireEvent.press(retryButton);
  expect(await screen.findByText('44-C')).toBeOnTheScreen();
});

describe('while the list of another billing account is open', () => {
  const otherLine = createLine('40700100199', 'C');
  const getLines = ({ entityId }: ContactRole) => (entityId === 'C' ? [otherLine] : [firstLine, secondLine]);
  const getHostAccount = () => JSON.parse(jest.mocked(hostBridge.setProfileHierarchy).mock.lastCall?.[0] ?? '');

  /** The app shows the first line of account B. */
  async function openOtherAccount() {
    const app = startWithLines({
      contactRoles: [createAccount('B'), createAccount('C')],
      selected: firstLine,
      selectedEntity: [createSelection(createAccount('B'), firstLine)],
      responses: { [LINES]: getLines },
    });
    const { getState } = app.store;
    render(
      <Provider store={app.store}>
        <IdentitySelector />
      </Provider>,
    );
    await waitFor(() => expect(getState().auth.isIdentitySelected).toBe(true));
    act(() => void app.store.dispatch(IdentityActions.showSelector()));
    fireEvent.press(await screen.findByText('44-C'));
    await screen.findByText('40700100199');
    return { ...app, getState };
  }

  test('keeps the current account when the selector is closed', async () => {
    const { store, getState } = await openOtherAccount();
    fireEvent.press(screen.getByRole('button', { name: 'Închide' }));
    await waitFor(() => expect(getState().auth.lineStatus).toBe('known'));
    expect(getState().auth.subscribers).toEqual([firstLine, secondLine]);
    const request = createIdentityRequest(secondLine, getState().auth.selectedEntity, 'ana');
    act(() => void store.dispatch(AuthActions.selectedIdentityRequest(request)));
    await waitFor(() => expect(getState().auth.selectedEntity[0].selectedEntityId).toBe(secondLine.entityId));
    expect(getHostAccount()).toEqual(createAccount('B').ban);
  });

  test('still shows its lines after a switch on the web', async () => {
    const setAppState = mockAppState();
    const { getState, respond } = await openOtherAccount();
    respond({
      [LINES]: getLines,
      'get userinfo/': { webUser: { username: 'ana', selected_entity_id: secondLine.entityId } },
      'get contact-roles': [createAccount('B'), createAccount('C')],
    });
    await setAppState('background');
    await setAppState('active');
    await waitFor(() => expect(getState().auth.lineStatus).toBe('known'));
    expect(screen.queryByText('40700100104')).toBeNull();
    fireEvent.press(screen.getByText('40700100199'));
    await waitFor(() => expect(getState().auth.selectedEntity[0].selectedEntityId).toBe(otherLine.entityId));
    expect(getHostAccount()).toEqual(createAccount('C').ban);
    expect(getState().auth.subscribers).toEqual([otherLine]);
  });

  test.each([
    ['gone back', 'Înapoi'],
    ['closed the selector', 'Închide'],
  ])('ignores a refused list after the user has %s', async (_, button) => {
    const { getState, respond } = await openOtherAccount();
    fireEvent.press(screen.getByRole('button', { name: 'Înapoi' }));
    const lines = createPendingResponse();
    respond({ [LINES]: lines.pending });
    fireEvent.press(screen.getByText('44-C'));
    await act(flushPromises);
    fireEvent.press(screen.getByRole('button', { name: button }));
    await act(() => lines.respond(httpError(500, {})));
    expect(getState().identity.hasFailed).toBe(false);
    expect(getState().auth.selectedEntity).toHaveLength(1);
  });

  test('gives up a slow selection when the user goes back, and stays open', async () => {
    const { getState, respond } = await openOtherAccount();
    const selection = createPendingResponse();
    const select = ({ entityId }: ContactRole) =>
      entityId === otherLine.entityId ? selection.pending() : selectionResponse('0700100104', 'a3', 'r3');
    respond({ [SELECT]: select });
    fireEvent.press(screen.getByText('40700100199'));
    await waitFor(() => expect(getState().auth.lineStatus).toBe('resolving'));
    fireEvent.press(screen.getByRole('button', { name: 'Înapoi' }));
    expect(getState().auth.loading).toBe(false); // another list can be loaded
    selection.respond(selectionResponse('0700100199'));
    await waitFor(() => expect(getState().auth.lineStatus).toBe('known'));
    expect(getState().auth.user?.legacyRole?.qlPhoneNumber).toBe('40700100104');
    expect(getState().identity.isSelectorShown).toBe(true);
  });

  test('ends the selection when the selector is closed during an outage', async () => {
    const { getState, respond } = await openOtherAccount();
    respond({ [SELECT]: NO_RESPONSE });
    fireEvent.press(screen.getByText('40700100199'));
    expect(getState().auth.loading).toBe(true);
    const outage = httpError(503, {});
    respond({ [SELECT]: outage, [LINES]: outage, 'get userinfo/': outage, 'get contact-roles': outage });
    fireEvent.press(screen.getByRole('button', { name: 'Închide' }));
    await waitFor(() => expect(getState().auth.lineStatus).toBe('unknown'));
    expect(getState().auth.loading).toBe(false);
  });
});
