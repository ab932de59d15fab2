import { type AppUser, createAppUser, type SignInData } from '../Customer/appUser';
import type { ContactRole } from '../Customer/contactRoles';
import { hasSeveralLines, type SelectedEntity } from '../Customer/subscriberService';
import { noPayload, slice } from './slice';
import { shareStructure } from './structuralSharing';

interface Tokens {
  accessToken: string;
  refreshToken: string;
}

/** What a sign-in starts from. */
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
      /** Of a seamless user, whose profile is asked for by number. */
      msisdn?: string;
    }
);

/** The part of a billing account that the host is told as the profile hierarchy. */
type BillingAccount = ContactRole['ban'] | ContactRole['orb_ban_extension'];

export const INITIAL_STATE = {
  /** Also there while the account is still to be confirmed: who is signed in is `isLoggedIn`. */
  user: null as AppUser | null,
  loading: false,
  error: null as string | boolean | null,
  /** False while a user with a password must still confirm the account's details. */
  isVerified: true,
  isLoggedIn: false,
  /** The customer has logged out, or has begun to: until the next sign-in begins nobody has anything to load or to keep. */
  isOver: false,
  /** The lines of the billing account last asked for. */
  subscribers: [] as ContactRole[],
  subscribersError: null as boolean | null,
  api103Response: null as BillingAccount | null,
  /** The list from which the present identity was chosen. */
  previousSubscribers: [] as ContactRole[],
  /** The line that each user of this phone chose last; outlives the session. */
  selectedEntity: [] as SelectedEntity[],
  postIdentity: false,
  isIdentitySelected: false,
  /** Nobody has said for whom the session acts: ask `isLineInDoubt`. */
  isLineDoubted: false,
  isAssociating: false,
  /** Toggled whenever a business billing account is linked. */
  newBANAdded: false,
};
type State = Readonly<typeof INITIAL_STATE>;

const dropRefusedEntity = ({ selectedEntity, user }: State, { isRefused }: { isRefused: boolean }) =>
  selectedEntity.filter(({ username }) => !isRefused || username !== user?.webUser.username);

/** Whether these lines are the user's own: theirs, chosen before, is one of them. */
const includesChosenLine = (lines: ContactRole[], { webUser }: AppUser, chosen: SelectedEntity[]) => {
  const own = chosen.find(({ username }) => username && username === webUser.username);
  return lines.some(({ entityId }) => entityId === own?.selectedEntityId);
};

/** At the end of a session: the next customer finds nothing of the former, who will find the chosen line again. */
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
      user: { ...shareStructure(user, addedUser) }, // whether it is stored depends on `isVerified`: it must count as changed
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

  subscribersRequest: on((data: ContactRole) => ({ data }), { loading: true, error: false, subscribersError: false }),
  subscribersSuccess: on(
    (successData: ContactRole[], response: BillingAccount) => ({ successData, response }),
    (_, { successData, response }) => ({
      subscribers: successData,
      api103Response: response ?? null,
      loading: false,
      subscribersError: false,
    }),
  ),
  subscribersFailure: on(
    (errorData?: unknown, isRefused = true) => ({ errorData, isRefused }),
    (state, error) => ({
      loading: false,
      subscribersError: true,
      selectedEntity: dropRefusedEntity(state, error),
    }),
  ),
  reset103Response: on(noPayload, { api103Response: null }, 'RESET_API103_RESPONSE'),

  selectedIdentityRequest: on((data: { data: ContactRole; selected: SelectedEntity }) => ({ data }), {
    loading: true,
    error: false,
    postIdentity: false,
    isIdentitySelected: false,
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
      selectedEntity: dropRefusedEntity(state, error),
    }),
  ),
  /** The doubt lasts until a choice is answered, or the service names the line. */
  doubtLine: on(
    (isLineDoubted: boolean) => ({ isLineDoubted }),
    (_, { isLineDoubted }) => ({ isLineDoubted }),
  ),
  /** Sent by a call that waits for the line which is in doubt. */
  awaitLine: on(noPayload),
  /** It takes long: nobody need wait for it any more. */
  selectedIdentityDelay: on(noPayload, { loading: false }),
  associateServicesRequest: on(({ user }: { user: AppUser }) => ({ data: { user } }), {
    loading: true,
    error: false,
  }),
  /** The customer linked nothing. */
  associateNothing: on(noPayload, { loading: false }),
  associateBAN: on(
    (change: { newBANAdded: boolean; isAssociating: boolean; user: AppUser }) => change,
    ({ newBANAdded }, { isAssociating, user }) => ({
      newBANAdded: !newBANAdded,
      isAssociating,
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
      subscribersError: null,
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

/** The service may act for another line than the app: nothing is read or paid for until that is mended. */
export const isLineInDoubt = (auth: State) => auth.isLineDoubted && hasSeveralLines(auth);

/** After these nobody is signed in. */
export const SESSION_END_TYPES: string[] = [
  AuthActions.userLogoutSuccess.type,
  AuthActions.userLogoutFailure.type,
  AuthActions.loginFailure.type,
];

/** From the first word of it on: what is under way has no answer that counts any more. */
export const LOG_OUT_TYPES = [AuthActions.userLogoutRequest.type, ...SESSION_END_TYPES];
