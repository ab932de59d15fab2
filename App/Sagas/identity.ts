import { delay, put, race, take } from 'redux-saga/effects';
import { runSafely } from '../Analytics/runSafely';
import { type AppUser, createAppUser, isSameLine, normalizeLegacyRole } from '../Customer/appUser';
import { mapORBLegacyRole, setFixedBan, setOdsSsn } from '../Customer/chosenIdentity';
import { type ContactRole, filterMobileSubscribers } from '../Customer/contactRoles';
import { checkSingleSubscriber } from '../Customer/identityHierarchyHelper';
import { needsLine } from '../Customer/kinds';
import { convertMsisdn } from '../Customer/msisdn';
import {
  createOwnLineSelection,
  findBillingAccount,
  findSelection,
  hasMissingLines,
  isSameSubscriber,
  replaceSelection,
} from '../Customer/subscriberService';
import { hostBridge } from '../Platform/hostBridge';
import { authApi } from '../Services/auth';
import { INTERACTIVE_TIMEOUT_MS, reportUnexpectedError, toApiError } from '../Services/http/request';
import { getCurrentTokens } from '../Services/http/sessionManager';
import type { SelectedIdentity } from '../Services/lineSelection';
import { AuthActions, type LineSelection } from '../Store/auth';
import { IdentityActions } from '../Store/identity';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchEvery, watchLatest } from './tools/effects';

function* loadLines(account: ContactRole) {
  const lines = yield* call(authApi.getHierarchy, account);
  return account.ban ? filterMobileSubscribers(lines) : lines;
}

/** Loads the billing account of the selected line into the store. */
function* loadOwnLines(account: ContactRole) {
  const lines = yield* loadLines(account);
  yield put(AuthActions.saveSubscribers(lines, account.ban ?? account.orb_ban_extension));
  return lines;
}

function* getSubscriberHierarchy({ data }: ActionOf<typeof IdentityActions.subscribersRequest>) {
  try {
    yield put(IdentityActions.subscribersSuccess(yield* loadLines(data)));
  } catch (error) {
    yield put(IdentityActions.subscribersFailure(error, toApiError(error).isRejection));
  }
}

/** Returns the user with the profile of the selected line, and the version of it that the host receives. */
function createUserForLine({ response }: SelectedIdentity, previousUser: AppUser) {
  const tokens = getCurrentTokens();
  const { legacyRole, ancestors, orbLegacyRole, orbAncestors } = response;
  const completeUser = (data: AppUser) => {
    const user = createAppUser(data);
    return user.contactRoles?.length ? setFixedBan(setOdsSsn(user)) : user;
  };
  if (orbLegacyRole) {
    const data = { ...previousUser, ...tokens, ancestors: orbAncestors ?? {} };
    const user = { ...completeUser(data), legacyRole: mapORBLegacyRole(orbLegacyRole) };
    return { user, hostUser: user };
  }
  if (!legacyRole) throw new Error('The identity service names no line');
  const role = { ...legacyRole, qlPhoneNumber: convertMsisdn(legacyRole.qlPhoneNumber) };
  const data = { ...previousUser, ...tokens, ...response, legacyRole: role, ancestors: ancestors ?? {} };
  const user = completeUser(data);
  return {
    user: { ...user, legacyRole: { ...normalizeLegacyRole(role), ancestors } },
    hostUser: { ...data, legacyUser: user.legacyUser },
  };
}

/** Switches the app and the host to a line that the service has confirmed. */
export function* applyLine(identity: SelectedIdentity, selection: LineSelection) {
  const { data, selected, isAssociating = false, subscribers } = selection;
  const { user: previousUser, isLoggedIn, selectedEntity } = yield* select(({ auth }) => auth);
  if (!previousUser || !isLoggedIn) return;
  const { user, hostUser } = createUserForLine(identity, previousUser);
  const { ban, orb_ban_extension: orbBan } = selected;
  if (!ban && !orbBan) yield put(AuthActions.reset103Response());
  else if (subscribers) yield put(AuthActions.saveSubscribers(subscribers, ban ?? orbBan));
  const { api103Response } = yield* select(({ auth }) => auth);
  const account = orbBan?.banId ?? ban?.crmBanFaId;
  runSafely(() => hostBridge.setUserInfo(JSON.stringify(hostUser)));
  if (api103Response || orbBan) runSafely(() => hostBridge.setProfileHierarchy(JSON.stringify(api103Response)));
  if (account) runSafely(() => hostBridge.setSelectedNumberBan(account));
  runSafely(() => hostBridge.setSelectedMsisdn(user.legacyRole.qlPhoneNumber ?? ''));
  // At startup, the dashboard loads the profile before the line is selected. For another line, it loads a new one.
  const { profile } = yield* select(({ dashboard }) => dashboard);
  if (profile && isSameLine(previousUser, user)) runSafely(() => hostBridge.setUserProfile(JSON.stringify(profile)));

  // Stored in case the app next starts without a connection. Otherwise, the sign-in returns this ID.
  const webUser = { ...user.webUser, selected_entity_id: String(selected.selectedEntityId) };
  yield put(
    AuthActions.selectedIdentitySuccess({
      user: { ...user, webUser },
      selected: replaceSelection(selectedEntity, selected),
      isAssociating,
      selectedSubscriberEntity: data,
    }),
  );
}

/** Reports a failed selection. The user keeps the previous line. */
export function* rejectSelection(error: unknown) {
  reportUnexpectedError(error);
  if (yield* select(({ identity }) => identity.isSelectorShown)) yield put(IdentityActions.setSubscribersError(true));
  yield put(AuthActions.selectedIdentityFailure('', false));
}

export const getOwnSelection = ({ auth }: RootState) => findSelection(auth.selectedEntity, auth.user?.webUser.username);

/** Stores data of the user that has changed on the web. */
function* updateUser({ contactRoles, ...changes }: Partial<AppUser> & Pick<Required<AppUser>, 'contactRoles'>) {
  yield put(AuthActions.updateUser({ ...changes, contactRoles: filterMobileSubscribers(contactRoles) }));
  yield put(IdentityActions.getContactRolesSuccess(contactRoles));
}

/** Updates the user after a visit to the association page, where they can link more lines and accounts. */
function* getAssociateServices({ data }: ActionOf<typeof AuthActions.associateServicesRequest>) {
  const isStillOnScreen = rememberScreen();
  try {
    const association = yield* call(authApi.associateServices, data);
    if (!association) {
      yield put(AuthActions.associateNothing());
      return;
    }
    const { newRole, userData } = association.associatedObj;
    const { user: previousUser, isLoggedIn } = yield* select(({ auth }) => auth);
    if (!previousUser || !isLoggedIn) return;
    // Users who already have a line may be using it by the time of a retry, or after they have left the page.
    if ((data.isRetry || !isStillOnScreen()) && (yield* select(getOwnSelection))) {
      yield* updateUser(userData);
      yield put(AuthActions.associateNothing());
      return;
    }
    if (!association.isBANAssociated) {
      yield* updateUser(userData); // so that the line can also be selected later if this fails
      const selected = createOwnLineSelection(newRole, previousUser.webUser.username);
      yield put(AuthActions.selectedIdentityRequest({ data: newRole, selected, isAssociating: true }));
      return;
    }
    const user = setFixedBan(setOdsSsn({ ...previousUser, ...userData }));
    yield put(AuthActions.associateBAN({ newBANAdded: true, isAssociating: true, user }));
    yield put(IdentityActions.showSelector());
  } catch (error) {
    yield* rejectSelection(error);
    if (yield* select(getOwnSelection)) yield put(AuthActions.resolveLine());
    // The error's button opens the selector, which must then contain what the user has linked.
    yield take(IdentityActions.showSelector.type);
    yield put(IdentityActions.setSubscribersError(false));
    yield put(AuthActions.associateServicesRequest({ ...data, isRetry: true }));
  }
}

/** Returns the line of the user's last selection, or their only line, as the service expects it. */
export function* findOwnLine(): Generator<unknown, LineSelection | undefined> {
  const { auth, identity } = yield* select((state) => state);
  const previousSelection = yield* select(getOwnSelection);
  const { refreshToken, webUser, storedRoles = [], ...user } = auth.user as AppUser;
  const { username } = webUser;
  const contactRoles = user.contactRoles?.length ? user.contactRoles : storedRoles;
  const account = previousSelection && findBillingAccount(previousSelection, contactRoles);
  if (account) {
    const isPreviousLine = (line: ContactRole) => isSameSubscriber(line, previousSelection);
    const line = auth.subscribers.find(isPreviousLine) ?? (yield* loadOwnLines(account)).find(isPreviousLine);
    return line && { data: line, selected: previousSelection };
  }
  if (
    previousSelection &&
    contactRoles.some(({ entityId }) => entityId === String(previousSelection.selectedEntityId))
  ) {
    const { username: _, ...entity } = previousSelection;
    return { data: { ...entity, refreshToken }, selected: previousSelection };
  }
  const entities = identity.identityHierarchy ?? [];
  if (!checkSingleSubscriber(entities)) return undefined;
  const [entity] = entities;
  return { data: { ...entity, refreshToken }, selected: createOwnLineSelection(entity, username) };
}

const TIMEOUT_MS = 5000;

/** Returns nothing if the service doesn't respond in time: after a while in the background, connections may be dead. */
export function* tryRequest<T>(sendRequest: () => Promise<T>, timeoutMs = TIMEOUT_MS) {
  try {
    const { response } = yield race({ response: call(sendRequest), isLate: delay(timeoutMs) });
    return response as T | undefined;
  } catch (error) {
    reportUnexpectedError(error);
  }
}

/** Reloads the user's lines, because some may have been linked or removed on the web. Returns nothing if that failed. */
export function* reloadLines(timeoutMs?: number) {
  const contactRoles = yield* tryRequest(authApi.getContactRoles, timeoutMs);
  if (contactRoles) yield* updateUser({ contactRoles });
  return contactRoles;
}

/** Loads the list of lines after a start if it was too long to be stored, and the sign-in has failed. */
function* loadMissingLines() {
  if (!hasMissingLines(yield* select(({ auth }) => auth.user))) return;
  yield put(IdentityActions.setSubscribersError(false));
  const roles = yield* reloadLines(INTERACTIVE_TIMEOUT_MS);
  if (!roles) yield put(IdentityActions.setSubscribersError(true));
}

/** Whether the user still has no other line than the app's, so that the service can't act for another one. */
export function* hasOnlyOwnLine() {
  const { auth } = yield* select((state) => state);
  if (auth.user?.contactRoles?.length !== 1) return false;
  const roles = yield* reloadLines();
  if (roles?.length !== 1) return false;
  const lines = checkSingleSubscriber(roles) ? roles : yield* tryRequest(() => authApi.getHierarchy(roles[0]));
  return lines?.length === 1 && lines[0].entityId === String((yield* select(getOwnSelection))?.selectedEntityId);
}

function* offerLines({ hasFailed }: ActionOf<typeof IdentityActions.offerLines>) {
  yield* reloadLines();
  const state = yield* select((state) => state);
  const { user, lineStatus } = state.auth;
  const ownLineId = String(getOwnSelection(state)?.selectedEntityId);
  const hasOthers = user?.contactRoles?.some(({ entityId }) => entityId !== ownLineId);
  const isSolved = hasFailed && lineStatus === 'known';
  if (!hasOthers || isSolved || state.identity.isSelectorShown) return;
  yield put(hasFailed ? IdentityActions.showFailure() : IdentityActions.showSelector());
}

/**
 * Builds the hierarchy from the user's contact roles. Then has a line selected, if there is none or if this is the
 * first hierarchy of the session.
 */
function* updateIdentityHierarchy() {
  const { auth, identity } = yield* select((state) => state);
  const { user, isLoggedIn, isIdentitySelected } = auth;
  if (!isLoggedIn || !user || user.isSeamless) return;
  if (!user.contactRoles && !needsLine(user)) return;
  yield put(IdentityActions.getContactRolesSuccess(user.contactRoles));
  const hasLines = yield* select((state) => Boolean(state.identity.identityHierarchy?.length));
  const isDone = identity.identityHierarchy !== null || isIdentitySelected || !hasLines;
  if (!user.legacyRole || !isDone) yield put(AuthActions.resolveLine());
}

/** The open selector shows a failed selection itself. */
function* showSelectionFailure() {
  const isShown = yield* select(({ identity }) => identity.isSelectorShown);
  if (!isShown) yield put(IdentityActions.showFailure());
}

export function watchIdentityActions() {
  const { leaveSelector, hideSelector, leaveSubscribers } = IdentityActions;
  watchLatest(
    IdentityActions.subscribersRequest,
    cancelOn([leaveSelector.type, hideSelector.type, leaveSubscribers.type], getSubscriberHierarchy),
  );
  watchLatest(AuthActions.associateServicesRequest, getAssociateServices, 'session');
  watchEvery(
    [AuthActions.loginSuccess, AuthActions.selectedIdentitySuccess, AuthActions.associateBAN],
    updateIdentityHierarchy,
  );
  watchLatest(IdentityActions.offerLines, offerLines);
  watchLatest([AuthActions.selectedIdentitySuccess, IdentityActions.showSelector], loadMissingLines, 'session');
  watchEvery(AuthActions.selectedIdentityFailure, showSelectionFailure);
}
