import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, httpError } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import {
  createAccount,
  createSelection,
  firstLine,
  LINES,
  SELECT,
  secondLine,
  startWithLines,
} from '../../test/startWithLines';
import { buildHierarchy, type ContactRole } from '../Customer/contactRoles';
import { hostBridge } from '../Platform/hostBridge';
import { SessionManager } from '../Services/http/sessionManager';
import { AuthActions } from '../Store/auth';
import { IdentityActions } from '../Store/identity';

const CONTACT_ROLES = 'get contact-roles';
const account: ContactRole = { entityId: 'A', entityClass: 'Account', account: { name: 'Firma' } };
const cable: ContactRole = {
  entityId: 'O',
  entityClass: 'ORBBANExtension',
  roleName: 'Fixed Contract Owner',
  orb_ban_extension: { banId: '55', extensionId: '1' },
};
const television: ContactRole = {
  entityId: 'T',
  entityClass: 'ORBSubscriber',
  roleName: 'Fixed Contract Owner',
  orbSubscriber: { serialNo: '71' },
};
const tokens = { accessToken: 'a2', refreshToken: 'r2' };

const host = (call: 'setUserInfo' | 'setProfileHierarchy' | 'setSelectedNumberBan' | 'setSelectedMsisdn') =>
  jest.mocked(hostBridge[call]).mock.lastCall?.[0];

test('switches the app and the host to another mobile line', async () => {
  const roles = [account, createAccount('B', { parentEntityId: 'A' })];
  const { store } = startWithLines({ contactRoles: roles, responses: { [LINES]: [firstLine, secondLine] } });
  store.dispatch(IdentityActions.subscribersRequest(roles[1]));
  await waitFor(() => expect(store.getState().identity.subscribers).toEqual([firstLine, secondLine]));
  const { subscribers } = store.getState().identity;
  const selected = createSelection({ ...account, ban: createAccount('B').ban }, secondLine);
  store.dispatch(AuthActions.selectedIdentityRequest({ data: secondLine, selected, subscribers }));
  await waitFor(() => expect(store.getState().auth.postIdentity).toBe(true));

  const { auth, identity } = store.getState();
  expect(auth).toMatchObject({
    selectedEntity: [selected],
    previousSubscribers: [firstLine, secondLine],
    loading: false,
  });
  expect(auth.user).toMatchObject({
    ...tokens,
    legacyRole: { qlPhoneNumber: '40700100114', customerType: 'postpaid' },
    legacyUser: { qlFixedBan: '9-B' },
    webUser: { username: 'ana', selected_entity_id: secondLine.entityId },
  });
  expect(identity.isSelectorShown).toBe(false);
  expect(SessionManager.TOKEN_SESSSION).toBe('a2');
  expect(JSON.parse(host('setUserInfo') ?? '')).toMatchObject({ accessToken: 'a2', legacyUser: { qlFixedBan: '9-B' } });
  expect(JSON.parse(host('setProfileHierarchy') ?? '')).toEqual(createAccount('B').ban);
  expect([host('setSelectedNumberBan'), host('setSelectedMsisdn')]).toEqual(['44-B', '40700100114']);
});

test('uses the user’s phone number for a cable line', async () => {
  const orbLegacyRole = { orbCustomerType: 'postpaid', orbCustomerMobilePhone: '40700100101', qlEntityID: 'T' };
  const response = { payload: { tokens, response: { orbLegacyRole, orbAncestors: { orb_ban_extension: {} } } } };
  const { store } = startWithLines({ contactRoles: [cable], responses: { [SELECT]: response } });
  store.dispatch(
    AuthActions.selectedIdentityRequest({ data: television, selected: createSelection(cable, television) }),
  );
  await waitFor(() => expect(store.getState().auth.postIdentity).toBe(true));
  expect(store.getState().auth.user).toMatchObject({
    legacyRole: { qlPhoneNumber: '40700100101', customerType: 'postpaid', qlEntityID: 'T' },
    ancestors: { orb_ban_extension: {} },
  });
  expect([host('setProfileHierarchy'), host('setSelectedNumberBan')]).toEqual(['null', '55']);
});

test.each<[string, ContactRole[], object]>([
  [
    'a billing account, and lets them select a line',
    [createAccount('B'), createAccount('C')],
    { auth: { newBANAdded: true, isAssociating: true }, identity: { isSelectorShown: true } },
  ],
  [
    'a line, and selects it',
    [createAccount('B'), secondLine],
    {
      auth: { isAssociating: true, selectedEntity: [{ selectedEntityId: secondLine.entityId }] },
      identity: { isSelectorShown: false },
    },
  ],
  [
    'nothing',
    [createAccount('B')],
    { auth: { loading: false, selectedEntity: [{ selectedEntityId: firstLine.entityId }] } },
  ],
])('updates the user who has linked %s', async (_, newRoles, expected) => {
  const { store } = startWithLines({
    contactRoles: [createAccount('B')],
    selected: firstLine,
    selectedEntity: [createSelection(createAccount('B'), firstLine)],
    responses: { [CONTACT_ROLES]: newRoles },
  });
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState()).toMatchObject(expected));
  expect(store.getState().identity.identityHierarchy).toEqual(buildHierarchy(newRoles));
});

test('turns a user who links a first line into a customer', async () => {
  const webUser = { username: 'ana', contact_id: 'C-1' };
  const responses = { [CONTACT_ROLES]: [firstLine], 'get userinfo/': { webUser, legacyUser: { qlContactID: 'C-1' } } };
  const { store } = startWithLines({ responses });
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  expect(store.getState().auth.user).toMatchObject({ webUser, legacyUser: { qlContactID: 'C-1' } });
});

test('selects a line that the user links instead of selecting one', async () => {
  const roles = [createAccount('B', { roleType: 'Explicit' }), createAccount('B', { roleType: 'Implicit' })];
  const { store } = startWithLines({ contactRoles: roles, responses: { [CONTACT_ROLES]: [...roles, secondLine] } });
  await waitFor(() => expect(store.getState().identity.isSelectorShown).toBe(true));
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState().auth.selectedEntity).toMatchObject([{ entityId: secondLine.entityId }]));
  await waitFor(() => expect(store.getState().identity.isSelectorShown).toBe(false));
});

test('only adds a linked line to the selector if it couldn’t be loaded at first', async () => {
  const responses = { [CONTACT_ROLES]: httpError(500, {}) };
  const { store, respond } = startWithLines({ contactRoles: [firstLine], responses });
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await waitFor(() => expect(store.getState().identity.hasFailed).toBe(true));
  const webUser = { username: 'ana', given_name: 'Ana', selected_entity_id: firstLine.entityId };
  store.dispatch(AuthActions.updateUser({ webUser })); // changed in the meantime
  respond({ [CONTACT_ROLES]: [firstLine, secondLine] });
  store.dispatch(IdentityActions.showSelector());
  store.dispatch(IdentityActions.leaveSelector());
  await waitFor(() => expect(store.getState().identity.identityHierarchy).toHaveLength(2));
  await flushPromises();
  const { auth, identity } = store.getState();
  expect(auth).toMatchObject({ user: { webUser }, loading: false, selectedEntity: [{ entityId: firstLine.entityId }] });
  expect(identity.isSelectorShown).toBe(false);
});

test.each<[string, ContactRole]>([
  ['line', secondLine],
  ['billing account', createAccount('C')],
])('only adds a linked %s to the selector if the user has left the page', async (_, role) => {
  let route = 'AssociateServicesScreen';
  mockNavigator(jest.fn(), () => route);
  const { pending, respond } = createPendingResponse();
  const { store } = startWithLines({
    contactRoles: [firstLine],
    selectedEntity: [createSelection(firstLine, firstLine)],
    responses: { [CONTACT_ROLES]: pending },
  });
  await waitFor(() => expect(store.getState().auth.isIdentitySelected).toBe(true));
  const { user } = store.getState().auth;
  if (user) store.dispatch(AuthActions.associateServicesRequest({ user }));
  await flushPromises();
  route = 'RoamingScreen';
  await respond([firstLine, role]);
  const { auth, identity } = store.getState();
  expect(auth).toMatchObject({ lineStatus: 'known', selectedEntity: [{ selectedEntityId: firstLine.entityId }] });
  expect(identity).toMatchObject({ isSelectorShown: false, identityHierarchy: buildHierarchy([firstLine, role]) });
});
