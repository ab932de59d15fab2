import { eventChannel } from 'redux-saga';
import { delay, fork, put, race, take, takeLatest } from 'redux-saga/effects';
import { runSafely } from '../Analytics/runSafely';
import { type AppUser, createAppUser, normalizeLegacyRole } from '../Customer/appUser';
import { mapORBLegacyRole, setFixedBan, setOdsSsn } from '../Customer/chosenIdentity';
import { type ContactRole, filterMobileSubscribers } from '../Customer/contactRoles';
import { checkSingleSubscriber } from '../Customer/identityHierarchyHelper';
import { convertMsisdn } from '../Customer/msisdn';
import {
  createOwnLineSelection,
  findBillingAccount,
  findSelection,
  getSubscriberNumber,
  hasSeveralLines,
  isChosenElsewhere,
  isORBUser,
  isSameSubscriber,
  replaceSelection,
  type SelectedEntity,
} from '../Customer/subscriberService';
import { identityTexts } from '../Localisation/identityTexts';
import { hostBridge } from '../Platform/hostBridge';
import { onAppForeground } from '../Platform/onAppForeground';
import { authApi } from '../Services/auth';
import { type ChosenEntity, type ChosenIdentity, holdCalls } from '../Services/chosenLine';
import { reportUnexpectedError, toApiError } from '../Services/request';
import { getCurrentTokens, SessionManager } from '../Services/sessionManager';
import { AlertActions } from '../Store/alert';
import { AuthActions, LOG_OUT_TYPES, SESSION_END_TYPES } from '../Store/auth';
import { IdentityActions } from '../Store/identity';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { handleApixData, TealiumActions } from '../Store/tealium';
import { call, cancelOn, select, watchEvery, watchLatest } from './tools/effects';
import { isReconnected, selectIsLineInDoubt } from './tools/retryUntilResponse';

/** Whether the service is there, and says no. Only that costs the customer the line chosen last. */
function isRejection(error: unknown) {
  const { status, isDown } = toApiError(error);
  return status !== undefined && !isDown;
}

/** Keeps the lines of a billing account. */
function* loadLines(account: ContactRole) {
  const response = yield* call(authApi.getHierarchy, account);
  const lines = account.ban ? filterMobileSubscribers(response) : response;
  yield put(AuthActions.subscribersSuccess(lines, account.ban ?? account.orb_ban_extension));
  return lines;
}

function* getSubscriberHierarchy({ data }: ActionOf<typeof AuthActions.subscribersRequest>) {
  try {
    yield* loadLines(data);
  } catch (error) {
    yield put(AuthActions.subscribersFailure(undefined, isRejection(error)));
  }
}

/** The user as who acts for the chosen line, and what the host is told of them. */
function createUserForLine({ response }: ChosenIdentity, previousUser: AppUser) {
  const tokens = getCurrentTokens(); // those of the answer may have been renewed while a newer choice was waited for
  const { legacyRole, ancestors, orbLegacyRole, orbAncestors } = response;
  const completeUser = (data: AppUser) => setFixedBan(setOdsSsn(createAppUser(data)));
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

interface LineChoice {
  /** The chosen entity as the service wants it; of a line that was linked on the association page, nothing. */
  data?: ChosenEntity;
  selected: SelectedEntity;
  /** Who the customer is, where that has changed as well. */
  userData?: Partial<AppUser>;
}

/** From now on the whole app acts for the chosen line, and so does the host. */
function* applyChosenLine(identity: ChosenIdentity, { data, selected, userData }: LineChoice) {
  const {
    user: previousUser,
    isLoggedIn,
    selectedEntity,
    subscribers,
    api103Response,
  } = yield* select(({ auth }) => auth);
  if (!previousUser || !isLoggedIn) return;
  const { user, hostUser } = createUserForLine(identity, { ...previousUser, ...userData });
  const { ban, orb_ban_extension: orbBan } = selected;
  const account = orbBan?.banId ?? ban?.crmBanFaId;
  runSafely(() => hostBridge.setUserInfo(JSON.stringify(hostUser)));
  if (api103Response || orbBan) runSafely(() => hostBridge.setProfileHierarchy(JSON.stringify(api103Response)));
  if (account) runSafely(() => hostBridge.setSelectedNumberBan(account));
  runSafely(() => hostBridge.setSelectedMsisdn(user.legacyRole.qlPhoneNumber ?? ''));

  const isOnlyLine = (user.contactRoles?.length === 1 && subscribers.length === 1) || undefined;
  // The next sign-in tells it; a start without a connection has to know it by itself.
  const webUser = { ...user.webUser, selected_entity_id: String(selected.selectedEntityId) };
  yield put(
    AuthActions.selectedIdentitySuccess({
      user: { ...user, webUser },
      selected: replaceSelection(selectedEntity, { ...selected, isOnlyLine }),
      isAssociating: userData !== undefined,
      selectedSubscriberEntity: data,
    }),
  );
}

type RequestableChoice = LineChoice & Required<Pick<LineChoice, 'data'>>;

/** Says whether it counts: a newer choice may have taken its place. */
function* chooseLine(choice: RequestableChoice) {
  const response = yield* call(authApi.getSelectedIdentity, choice);
  if (!response) return false;
  yield* applyChosenLine(response.payload, choice);
  const { selected } = choice;
  yield put(TealiumActions.getApixToken(handleApixData(getSubscriberNumber(selected), isORBUser(selected))));
  return true;
}

/** A choice that the customer has made in the selector or in the tray, and which closes the selector. */
function* getSelectedIdentity({ data }: ActionOf<typeof AuthActions.selectedIdentityRequest>) {
  try {
    if (yield* chooseLine(data)) yield put(IdentityActions.hideSelector());
  } catch (error) {
    yield put(AuthActions.selectedIdentityFailure('', isRejection(error)));
    // The service may act for the other one by now. In the selector its customer still decides.
    const isSelectorOpen = yield* select(({ identity }) => identity.isSelectorShown);
    if (toApiError(error).isOutcomeUnknown && !isSelectorOpen) yield* keepPreviousLine();
  }
}

/** How long anybody waits for the choice. It goes on: whatever comes of it is told then. */
const TIMEOUT_MS = 20_000;

function* showAlertIfLate() {
  const { selectedIdentitySuccess, selectedIdentityFailure } = AuthActions;
  const { isLate } = yield race({
    isLate: delay(TIMEOUT_MS),
    isOver: take([selectedIdentitySuccess.type, selectedIdentityFailure.type, ...LOG_OUT_TYPES]),
  });
  if (!isLate) return;
  yield put(AuthActions.selectedIdentityDelay());
  const allowedRoutes = ['DashboardScreen', 'RoamingScreen', 'QuoFlexProductScreen'];
  yield put(AlertActions.showAlertMessage({ type: 'warning', messageLabel: identityTexts.isLate, allowedRoutes }));
}

/** Takes over what the customer has linked on the association page. */
function* getAssociateServices({ data }: ActionOf<typeof AuthActions.associateServicesRequest>) {
  try {
    const linked = yield* call(authApi.associateServices, data);
    if (!linked) {
      yield put(AuthActions.associateNothing());
      return;
    }
    const { isBANAssociated, associatedObj } = linked;
    if (!isBANAssociated) return yield* applyChosenLine(associatedObj.payload, associatedObj);
    const { user: previousUser, isLoggedIn } = yield* select(({ auth }) => auth);
    if (!previousUser || !isLoggedIn) return;
    const user = setFixedBan(setOdsSsn({ ...previousUser, ...associatedObj.userData }));
    yield put(AuthActions.associateBAN({ newBANAdded: true, isAssociating: true, user }));
    yield put(IdentityActions.showSelector());
  } catch (error) {
    yield put(AuthActions.selectedIdentityFailure('', isRejection(error)));
  }
}

/** The line of the last time, or the only one. */
function* findPreviousLine(lines: ContactRole[]): Generator<unknown, RequestableChoice | undefined> {
  const { auth, identity } = yield* select((state) => state);
  const { selectedEntity, user } = auth;
  const { refreshToken, webUser, contactRoles = [] } = user as AppUser;
  const { username } = webUser;
  const previousSelection = findSelection(selectedEntity, username);
  const account = previousSelection && findBillingAccount(previousSelection, contactRoles);
  if (account) {
    const isPreviousLine = (line: ContactRole) => isSameSubscriber(line, previousSelection);
    const line = lines.find(isPreviousLine) ?? (yield* loadLines(account)).find(isPreviousLine);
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

/** Whoever has no line that can be chosen again is asked for one. */
function* restoreLine(lines: ContactRole[]) {
  const { auth, identity } = yield* select((state) => state);
  const { user } = auth;
  if (!user || (!identity.identityHierarchy?.length && user.legacyRole)) return;
  const previousLine = yield* findPreviousLine(lines);
  if (previousLine) yield* chooseLine(previousLine);
  else yield put(IdentityActions.showSelector());
}

/** While the line is in doubt, all other calls wait for the choice. */
function* restoreLineBeforeOtherCalls(lines: ContactRole[]) {
  const releaseCalls = (yield* select(selectIsLineInDoubt)) ? holdCalls() : () => {};
  try {
    yield* restoreLine(lines);
  } finally {
    releaseCalls();
  }
}

const DASHBOARD_TIMEOUT_MS = 5000;
/** The service may be back before the network changes. */
const RETRY_DELAY_MS = 10_000;

/** Waits for the dashboard's figures: a choice brings new tokens, and calls under way would be sent twice. */
function* waitForDashboard() {
  const hasLine = yield* select(({ auth }) => auth.user?.legacyRole !== undefined);
  // Not by `loading`: a landing screen before the sign-in leaves it at false.
  const isDashboardLoading = ({ dashboard }: RootState) => dashboard.error === null || dashboard.paymentLoading;
  while (hasLine && (yield* select(isDashboardLoading))) yield take('*');
}

/** Tries until the service answers; meanwhile the customer goes on with the line that the phone remembers. */
function* restoreLineWithRetry(lines: ContactRole[] = []) {
  for (;;) {
    if ((yield* select(({ app }) => app.isConnected)) === false) yield take(isReconnected);
    try {
      return yield* restoreLineBeforeOtherCalls(lines);
    } catch (error) {
      const hasLine = yield* select(({ auth }) => auth.user?.legacyRole !== undefined);
      if (isRejection(error) || !hasLine) {
        yield put(AuthActions.selectedIdentityFailure('', isRejection(error)));
        return;
      }
    }
    yield race([take(isReconnected), delay(RETRY_DELAY_MS)]);
  }
}

/** What the customer does by hand ends the choice that the app makes by itself. */
const CANCELLING_ACTIONS = [
  ...[AuthActions.subscribersRequest, AuthActions.selectedIdentityRequest, AuthActions.userLogoutRequest].map(
    ({ type }) => type,
  ),
  ...SESSION_END_TYPES,
];

const selectSessionLineId = ({ auth }: RootState) => auth.user?.webUser.selected_entity_id;

function* restoreLineAtStart() {
  const initialLineId = yield* select(selectSessionLineId);
  if (!(yield* select(selectIsLineInDoubt))) yield race([call(waitForDashboard), delay(DASHBOARD_TIMEOUT_MS)]);
  yield* restoreLineWithRetry();
  // The phone's line counts at once. Where another was chosen elsewhere since, its customer says which it shall be.
  const isOnlyLine = yield* select(({ identity }) => checkSingleSubscriber(identity.identityHierarchy ?? []));
  if (!isOnlyLine && (yield* select(selectSessionLineId)) !== initialLineId) yield put(IdentityActions.showSelector());
}

const selectHasPreviousLine = ({ auth: { selectedEntity, user } }: RootState) =>
  findSelection(selectedEntity, user?.webUser.username) !== undefined;

/** A choice hasn't come through: its customer keeps the line that they had. */
function* keepPreviousLine() {
  const { isIdentitySelected, subscribers } = yield* select(({ auth }) => auth);
  const canRestoreLine = !isIdentitySelected && (yield* select(selectHasPreviousLine));
  yield race([
    canRestoreLine ? call(restoreLineWithRetry, subscribers) : call(resolveLineDoubtWithRetry),
    take(CANCELLING_ACTIONS),
  ]);
}

/** Where no line can be chosen, the session may act for the right one all the same. */
function* verifySessionLine() {
  const webUser = yield* fetchWebUser();
  const isOtherLine = isChosenElsewhere(webUser, yield* select(({ auth }) => auth));
  if (webUser && !isOtherLine) yield put(AuthActions.doubtLine(false));
}

/**
 * Something that the customer wants waits for the line: the next try by itself may be some seconds away. If the doubt
 * doesn't end, the call that waits isn't sent, and its customer hears so.
 */
function* resolveLineDoubt() {
  const releaseCalls = holdCalls();
  try {
    if (yield* select(selectHasPreviousLine)) yield* restoreLine(yield* select(({ auth }) => auth.subscribers));
    else yield* verifySessionLine();
  } catch (error) {
    reportUnexpectedError(error);
    yield* verifySessionLine();
  } finally {
    releaseCalls();
  }
}

/** What the dashboard shows waits for the line as well, and nobody need press anything for it. */
function* resolveLineDoubtWithRetry() {
  while (yield* select(selectIsLineInDoubt)) {
    yield* resolveLineDoubt();
    if (yield* select(selectIsLineInDoubt)) yield race([take(isReconnected), delay(RETRY_DELAY_MS)]);
  }
}

/** The hierarchy is that of the user's contact roles. When it comes up with the session, or without a line, one is chosen. */
function* updateIdentityHierarchy() {
  const { auth, identity } = yield* select((state) => state);
  const { user, isLoggedIn } = auth;
  if (!isLoggedIn || !user?.contactRoles || user.isSeamless) return;
  yield put(IdentityActions.getContactRolesSuccess(user.contactRoles));
  if (identity.identityHierarchy && user.legacyRole) return;
  yield race([call(restoreLineAtStart), take(CANCELLING_ACTIONS)]);
}

/** Short, for other calls wait meanwhile: after a while in the background the first may meet a dead connection. */
const FOREGROUND_TIMEOUT_MS = 5000;

function* fetchWebUser() {
  try {
    return yield* call(authApi.getWebUser);
  } catch (error) {
    reportUnexpectedError(error); // then nobody knows
  }
}

/** Away from the app, a customer with several lines may have chosen another on the web. */
function* checkLineOnForeground() {
  const { auth } = yield* select((state) => state);
  // Where no choice has come through yet, one is under way or will be.
  if (!auth.isLoggedIn || !auth.user?.legacyRole || !auth.isIdentitySelected || !hasSeveralLines(auth)) return;
  const line = SessionManager.getLineVersion();
  const releaseCalls = holdCalls();
  try {
    const { webUser } = yield race({ webUser: call(fetchWebUser), isLate: delay(FOREGROUND_TIMEOUT_MS) });
    const { user } = yield* select((state) => state.auth);
    if (!user || line !== SessionManager.getLineVersion()) return; // a line was chosen meanwhile
    const isOtherLine = isChosenElsewhere(webUser, auth);
    yield put(AuthActions.doubtLine(!webUser || isOtherLine));
    // The phone's line counts: what is typed, or open at the bank, stays. The selector waits until that is closed.
    if (yield* select(selectIsLineInDoubt)) yield* resolveLineDoubt();
    yield fork(resolveLineDoubtWithRetry); // meanwhile the calls that wait for this one are let go
    if (isOtherLine) yield put(IdentityActions.showSelector());
  } finally {
    releaseCalls();
  }
}

const createForegroundChannel = () => eventChannel<true>((emit) => onAppForeground(() => emit(true)));

function* showSelectorFailure({ type }: { type: string }) {
  const isShown = yield* select(({ identity }) => identity.isSelectorShown);
  // A line that was refused is tried again where it was chosen.
  if (type === AuthActions.subscribersFailure.type || !isShown) yield put(IdentityActions.showFailure());
}

export function* watchIdentityActions() {
  yield takeLatest(yield* call(createForegroundChannel), function* () {
    yield race([call(checkLineOnForeground), take(CANCELLING_ACTIONS)]);
  });
  yield watchLatest(AuthActions.awaitLine, cancelOn(CANCELLING_ACTIONS, resolveLineDoubt)); // a silent choice holds up no later one
  yield watchLatest(AuthActions.subscribersRequest, getSubscriberHierarchy);
  yield watchEvery(AuthActions.selectedIdentityRequest, getSelectedIdentity);
  yield watchLatest(AuthActions.selectedIdentityRequest, showAlertIfLate);
  yield watchLatest(IdentityActions.leaveSelector, keepPreviousLine);
  yield watchLatest(AuthActions.associateServicesRequest, getAssociateServices);
  yield watchEvery(
    [AuthActions.loginSuccess, AuthActions.selectedIdentitySuccess, AuthActions.associateBAN],
    updateIdentityHierarchy,
  );
  yield watchEvery([AuthActions.subscribersFailure, AuthActions.selectedIdentityFailure], showSelectorFailure);
}
