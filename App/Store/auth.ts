import { type AppUser, createAppUser, type SignInData } from '../Customer/appUser';
import type { ContactRole } from '../Customer/contactRoles';
import { canChangeLine, type SelectableEntity, type SelectedEntity } from '../Customer/subscriberService';
import { noPayload, slice } from './tools/slice';
import { shareStructure } from './tools/structuralSharing';

export interface Tokens {
  accessToken: string;
  refreshToken: string;
}

export type SignInRequest = {
  isSeamless?: boolean;
  /** Navigation of the calling screen. Without it, as at startup, no screen opens after the sign-in. */
  navigation?: object;
} & (
  | { /** One-time ID from the sign-in page. */ id: string; updateFlag?: false }
  | {
      /** Signs in again with existing tokens. */
      updateFlag: true;
      id: Pick<Tokens, 'accessToken'> & Partial<Tokens>;
      /** Phone number of a seamless user, which identifies the profile. */
      msisdn?: string;
    }
);

export interface LineSelection {
  /** The entity that is sent to the service. */
  data: SelectableEntity;
  selected: SelectedEntity;
  /** Whether the user has just linked this line. */
  isAssociating?: boolean;
  /** Lines of its billing account. By default, the current ones. */
  subscribers?: ContactRole[];
}

/** The part of a billing account that the host receives as the profile hierarchy. */
type BillingAccount = ContactRole['ban'] | ContactRole['orb_ban_extension'];

export const INITIAL_STATE = {
  /** Also set while the account is unconfirmed. `isLoggedIn` tells whether the user is signed in. */
  user: null as AppUser | null,
  loading: false,
  error: null as string | boolean | null,
  /** False while a user with a password must still confirm the account's details. */
  isVerified: true,
  isLoggedIn: false,
  /**
   * True from the start of a log-out, or from a failed sign-in, until the next sign-in begins. Nothing is loaded or stored
   * for the user in that time.
   */
  isOver: false,
  /** Lines of the selected line's billing account. */
  subscribers: [] as ContactRole[],
  /** The selected line's billing account, or null if the user has a role on the line itself. */
  api103Response: null as BillingAccount | null,
  /** The last list from which a line was selected. Kept after a log-out. */
  previousSubscribers: [] as ContactRole[],
  /** The last selection of each user of this phone. Kept after a log-out. */
  selectedEntity: [] as SelectedEntity[],
  postIdentity: false,
  isIdentitySelected: false,
  /**
   * Whether the service has selected or named the app's line since the sign-in. Unlike `isIdentitySelected`, stays true if
   * another selection fails.
   */
  hasLine: false,
  /** Whether the service acts for the line that the app shows: see `Sagas/sessionLine.ts`. */
  lineStatus: 'known' as 'known' | 'resolving' | 'unknown',
  isAssociating: false,
  /** Whether the app is loading the line that the user has just selected. `loading` also covers other requests. */
  isSwitchingLine: false,
  /** Whether the app is loading what the user has just linked. */
  isAssociationLoading: false,
  /** Toggled whenever a business billing account is linked. */
  newBANAdded: false,
};
type State = Readonly<typeof INITIAL_STATE>;

/** Payload of `subscribersFailure`, which `identity` handles, too. */
export const refusalPayload = (errorData?: unknown, isRefused = true) => ({ errorData, isRefused });

/** Removes the user's last selection if the service has refused a request. */
const dropRefusedEntity = ({ selectedEntity, user }: State, { isRefused }: { isRefused: boolean }) =>
  selectedEntity.filter(({ username }) => !isRefused || username !== user?.webUser.username);

/** Whether the user's last selection is one of these lines. If not, they are another user's. */
const includesChosenLine = (lines: ContactRole[], { webUser }: AppUser, selectedEntities: SelectedEntity[]) => {
  const ownSelection = selectedEntities.find(({ username }) => username && username === webUser.username);
  return lines.some(({ entityId }) => entityId === ownSelection?.selectedEntityId);
};

/** Removes the user's data, except the selected line for their next sign-in. */
const resetAfterSession = ({ selectedEntity, previousSubscribers }: State) => ({
  ...INITIAL_STATE,
  selectedEntity,
  previousSubscribers,
  isOver: true,
});

export const {
  Types: AuthTypes,
  Actions: AuthActions,
  reducer: authReducer,
} = slice('auth', INITIAL_STATE, (on) => ({
  login: on(
    (userInfo: SignInRequest) => ({ userInfo }),
    { isOver: false, loading: true, error: false },
    'AUTH_REQUEST',
  ),
  loginSuccess: on(
    (data: { userData: SignInData }, _userInfo: SignInRequest, verified: boolean) => ({
      addedUser: createAppUser(data.userData),
      isVerified: verified,
      isLoggedIn: verified,
    }),
    ({ user, selectedEntity, previousSubscribers }, { addedUser, isVerified, isLoggedIn }) => ({
      user: { ...shareStructure(user, addedUser) }, // a new object, because `isVerified` decides whether it is persisted
      previousSubscribers: includesChosenLine(previousSubscribers, addedUser, selectedEntity)
        ? previousSubscribers
        : [],
      isVerified,
      isLoggedIn,
      isOver: false,
      error: false,
      loading: false,
    }),
    'AUTH_SUCCESS',
  ),
  loginFailure: on(
    (error: string) => ({ error }),
    (state, { error }) => ({ ...resetAfterSession(state), error }),
    'AUTH_FAILURE',
  ),

  /** Stores the billing account of the selected line. */
  saveSubscribers: on(
    (subscribers: ContactRole[], api103Response: BillingAccount | null = null) => ({ subscribers, api103Response }),
    (_, { subscribers, api103Response }) => ({ subscribers, api103Response }),
  ),
  /** The selected line has no billing account. */
  reset103Response: on(noPayload, { subscribers: [], api103Response: null }, 'RESET_API103_RESPONSE'),
  subscribersFailure: on(refusalPayload, (state, error) => ({ selectedEntity: dropRefusedEntity(state, error) })),

  selectedIdentityRequest: on((data: LineSelection) => ({ data }), {
    loading: true,
    error: false,
    postIdentity: false,
    isIdentitySelected: false,
    isSwitchingLine: true,
    isAssociationLoading: false,
    lineStatus: 'resolving',
  }),
  selectedIdentitySuccess: on(
    (change: {
      user: AppUser;
      selected: SelectedEntity[];
      isAssociating: boolean;
      selectedSubscriberEntity?: ContactRole;
    }) => change,
    (state, { user, selected, isAssociating, selectedSubscriberEntity }) => {
      const parent = selectedSubscriberEntity?.parentEntityId;
      const isSameAccount = state.previousSubscribers.some(({ parentEntityId }) => parentEntityId === parent);
      return {
        user: shareStructure(state.user, user),
        selectedEntity: selected,
        isAssociating,
        loading: false,
        error: false,
        postIdentity: true,
        isIdentitySelected: true,
        isSwitchingLine: false,
        hasLine: true,
        lineStatus: 'known',
        previousSubscribers: isSameAccount ? state.previousSubscribers : state.subscribers,
      };
    },
  ),
  selectedIdentityFailure: on(
    (error: string, isRefused = true) => ({ error, isRefused }),
    (state, error) => ({
      loading: false,
      error: true,
      postIdentity: false,
      isIdentitySelected: false,
      isSwitchingLine: false,
      isAssociationLoading: false,
      selectedEntity: dropRefusedEntity(state, error),
    }),
  ),
  /** The user's last selection no longer exists. Without one, they can only select another line or log out. */
  forgetLine: on(noPayload, (state) => ({
    selectedEntity: dropRefusedEntity(state, { isRefused: true }),
    hasLine: false,
  })),
  /** The service has carried out a selection, but responded too late. */
  noteLateSelection: on(noPayload, { hasLine: true }),
  /** The service may act for another line than the app. */
  doubtLine: on(noPayload, { lineStatus: 'unknown' }),
  /**
   * Makes the service act for the app's line, and cancels a running selection. `retryDelayMs` is the delay before the next
   * attempt.
   */
  resolveLine: on(
    (retryDelayMs?: number) => ({ retryDelayMs }),
    ({ lineStatus, loading }) => ({
      lineStatus: lineStatus === 'known' ? 'known' : 'resolving',
      loading: loading && lineStatus !== 'resolving',
      isSwitchingLine: false,
    }),
  ),
  /** The result of the running selection or check may be outdated. */
  repeatLineTask: on(noPayload),
  /** The service has named the app's line. */
  confirmLine: on(noPayload, { lineStatus: 'known', isIdentitySelected: true, hasLine: true, loading: false }),
  /** The user's data has changed on the web. */
  updateUser: on(
    (changes: Partial<AppUser>) => ({ changes }),
    ({ user }, { changes }) => ({ user: user && shareStructure(user, { ...user, ...changes }) }),
  ),
  /** `user` is the one before they linked something. */
  associateServicesRequest: on((data: { user: AppUser; isRetry?: boolean }) => ({ data }), {
    loading: true,
    error: false,
    isAssociationLoading: true,
  }),
  associateNothing: on(noPayload, { loading: false, isAssociationLoading: false }),
  associateBAN: on(
    (change: { newBANAdded: boolean; isAssociating: boolean; user: AppUser }) => change,
    ({ newBANAdded }, { isAssociating, user }) => ({
      newBANAdded: !newBANAdded,
      isAssociating,
      isAssociationLoading: false,
      user,
      loading: false,
    }),
    'ASSOCIATE_SERVICES_BAN',
  ),

  userLogoutRequest: on(
    (data?: Partial<Tokens> & { token?: string }) => ({ data }),
    {
      loading: true,
      error: false,
      isAssociating: false,
      newBANAdded: false,
      isLoggedIn: false,
      isVerified: true,
      isOver: true,
      subscribers: [],
      postIdentity: false,
      api103Response: null,
      isIdentitySelected: false,
    },
    'USER_LOG_OUT_REQUEST',
  ),
  userLogoutSuccess: on((data?: object) => ({ data }), resetAfterSession, 'USER_LOG_OUT_SUCCESS'),
  userLogoutFailure: on(noPayload, resetAfterSession, 'USER_LOG_OUT_FAILURE'),

  refreshTokenAttempt: on((errorRequest?: object) => ({ errorRequest }), { loading: true }),
  refreshTokenSuccess: on(
    (tokens: Tokens) => ({ refreshToken: tokens }),
    ({ user }, { refreshToken: { accessToken, refreshToken } }) =>
      user ? { user: { ...user, accessToken, refreshToken }, error: false, loading: false } : {},
    'UPDATE_TOKEN_SUCCESS',
  ),
  refreshTokenFailure: on(noPayload, { loading: false }),
}));

/** While this is true, requests wait: the service may act for another of the user's lines. */
export const isLineUnknown = (auth: State) => auth.lineStatus !== 'known' && canChangeLine(auth.user);

export const SESSION_END_TYPES: string[] = [
  AuthActions.userLogoutSuccess.type,
  AuthActions.userLogoutFailure.type,
  AuthActions.loginFailure.type,
];

/** Includes the start of a log-out: responses that arrive later are ignored. */
export const LOG_OUT_TYPES = [AuthActions.userLogoutRequest.type, ...SESSION_END_TYPES];
