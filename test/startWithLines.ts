import { createAppUser, type LegacyRole, type SignInData } from '../App/Customer/appUser';
import type { ContactRole } from '../App/Customer/contactRoles';
import type { SelectedEntity } from '../App/Customer/subscriberService';
import { initializeApi } from '../App/Services/http/clients';
import { createStore } from '../App/Shell/createStore';
import { AppActions } from '../App/Store/app';
import { AuthActions } from '../App/Store/auth';
import { DashboardActions } from '../App/Store/dashboard';
import { mockApi } from './mockApi';

export const LINES = 'post bans/subscribers';
export const SELECT = 'post selectedidentity/sca';

export const createLine = (serialNumber: string, parentEntityId = 'B'): ContactRole => ({
  entityId: `S-${serialNumber}`,
  parentEntityId,
  entityClass: 'Subscriber',
  subscriber: { serialNumber, subscriberNumber: serialNumber.slice(-2), primResourceTp: 'GN' },
});
export const createAccount = (entityId: string, ancestors: Partial<ContactRole> = {}): ContactRole => ({
  ...ancestors,
  entityId,
  entityClass: 'BAN',
  ban: { crmBanFaId: `44-${entityId}`, crmBanObjid: `9-${entityId}` },
});
export const [firstLine, secondLine, thirdLine] = ['40700100104', '40700100114', '40700100124'].map((number) =>
  createLine(number),
);

export const createSelection = (
  entity: ContactRole,
  { entityId, subscriber, orbSubscriber }: ContactRole,
  username = 'ana',
) => ({ ...entity, subscriber, orbSubscriber, username, selectedEntityId: entityId }) as SelectedEntity;

/** The action that the selector and the tray dispatch. */
export const selectLine = (line: ContactRole) =>
  AuthActions.selectedIdentityRequest({ data: line, selected: createSelection(createAccount('B'), line) });

export const selectionResponse = (qlPhoneNumber: string, accessToken = 'a2', refreshToken = 'r2') => ({
  payload: {
    tokens: { accessToken, refreshToken },
    response: { legacyRole: { qlPhoneNumber, qlCustomerType: 'postpaid' }, ancestors: { ban: {} } },
  },
});
const service = { [LINES]: [firstLine, secondLine, thirdLine], [SELECT]: selectionResponse('0700100114') };

export interface StartOptions {
  contactRoles?: ContactRole[];
  storedRoles?: ContactRole[];
  selectedEntity?: SelectedEntity[];
  /** Line that the user had selected, according to the sign-in response. */
  selected?: ContactRole;
  /** Profile of the stored line. */
  legacyRole?: LegacyRole;
  isConnected?: boolean;
  isDashboardLoaded?: boolean;
  /** Whether it is unknown at the sign-in which line the session acts for. */
  isLineUnknown?: boolean;
  responses?: object;
}

/** Starts the app for a user with a password. */
export function startWithLines({ selectedEntity = [], selected, responses, legacyRole, ...options }: StartOptions) {
  const { isConnected = true, isDashboardLoaded = true, isLineUnknown = false, ...roles } = options;
  const calls = mockApi({ ...service, ...responses });
  const store = createStore();
  const userData: SignInData = {
    ...roles,
    ...{ accessToken: 'a', refreshToken: 'r', isSeamless: false, legacyRole: { qlPhoneNumber: '1', ...legacyRole } },
    webUser: { username: 'ana', selected_entity_id: selected?.entityId },
  };
  const user = createAppUser(userData);
  store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected: selectedEntity, isAssociating: false }));
  store.dispatch(AuthActions.userLogoutSuccess());
  store.dispatch(AppActions.changeNetworkStatus(isConnected));
  store.dispatch(DashboardActions.resetDashboard()); // as the landing screen does
  if (isLineUnknown) store.dispatch(AuthActions.doubtLine());
  store.dispatch(AuthActions.loginSuccess({ userData }, { id: '' }, true));
  initializeApi();
  if (isDashboardLoaded) store.dispatch(DashboardActions.loadDashboardFailure());
  return {
    store,
    /** Returns the bodies of the requests for lines and selections. */
    getBodies: () => calls.filter(({ call }) => [LINES, SELECT].includes(call)).map(({ body }) => body),
    respond: (changes: object) => mockApi({ ...service, ...changes }),
  };
}
