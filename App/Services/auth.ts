import { appConfig } from '../Config/appConfig';
import type { AppUser, LegacyRole, SignInData } from '../Customer/appUser';
import { type ContactRole, FIXED_CONTRACT_OWNER, filterMobileSubscribers } from '../Customer/contactRoles';
import { hasMissingLines, type SelectableEntity } from '../Customer/subscriberService';
import type { SignInRequest } from '../Store/auth';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { list, optional, record, type Schema, text } from '../Store/tools/schema';
import { isEqual } from '../Store/tools/structuralSharing';
import { ApiError } from './http/apiResponse';
import { INTERACTIVE_TIMEOUT_MS, request } from './http/request';
import { getCurrentTokens, SessionManager, sendLogout } from './http/sessionManager';
import { contactRole, legacyRole, legacyUser, webUser } from './identityRecords';
import { requestLine } from './lineSelection';

/** An object whose fields aren't checked. */
const uncheckedRecord = <T>() => record({}) as Schema<T>;

const tokenResponse = record({ accessToken: text, refreshToken: text, msisdn: optional(text) });
const userInfo = record({ webUser, legacyUser: optional(legacyUser) });
const entities = list(contactRole);
const seamlessProfile = record({
  seamlessHeaders: legacyRole,
  webUserSeamless: optional(webUser),
  subscriberHierarchy: record({
    subscriber: uncheckedRecord<Pick<LegacyRole, 'isPrepaid' | 'isHybrid'>>(),
    ban: optional(uncheckedRecord<{ crmBanFaId?: string }>()),
    customer: optional(uncheckedRecord<Pick<LegacyRole, 'crmCustomerSegment'>>()),
  }),
});
/** Includes all fields of the responses, because the host receives them too. */
type ProfileResponse = SignInData & Record<string, unknown>;

async function getUserInfo(timeout?: number) {
  await SessionManager.waitForTokenRequests(); // during a selection, the response may name the previous line
  return request('MW', { url: 'userinfo/', params: { skipCache: true }, timeout }, userInfo);
}

async function fetchSilverProfile(tokens?: object): Promise<ProfileResponse> {
  // If the stored user was a customer, they probably still are, so their roles are requested at once.
  const prefetchedRoles = store.getState().auth.user?.contactRoles && authApi.getContactRoles();
  prefetchedRoles?.catch(() => undefined);
  const response = await getUserInfo();
  const { contact_id, selected_entity_class } = response.webUser;
  const isCustomer = contact_id || selected_entity_class?.toLowerCase().includes('orb');
  const roles = isCustomer ? await (prefetchedRoles ?? authApi.getContactRoles()) : undefined;
  return { ...tokens, ...response, contactRoles: roles, ...getCurrentTokens(), isSeamless: false };
}

async function fetchSeamlessProfile(msisdn: string, signInTokens?: object): Promise<ProfileResponse> {
  const { seamlessHeaders, webUserSeamless, subscriberHierarchy } = await request(
    'MW',
    { url: `seamless/${encodeURIComponent(msisdn)}` },
    seamlessProfile,
  );
  const { subscriber, ban, customer } = subscriberHierarchy;
  const legacyRole = { ...seamlessHeaders, isPrepaid: subscriber.isPrepaid, isHybrid: subscriber.isHybrid };
  if (ban) legacyRole.qlOdsBan = ban.crmBanFaId;
  if (customer) legacyRole.crmCustomerSegment = customer.crmCustomerSegment;
  const tokens = { ...signInTokens, ...getCurrentTokens() };
  if (msisdn) store.dispatch(SessionActions.loginPrime(tokens.accessToken, msisdn));
  return { subscriberHierarchy, legacyRole, webUserSeamless, webUser: webUserSeamless, ...tokens, isSeamless: true };
}

/** The user may have several roles on an entity. */
const getRoleKey = ({ entityId, roleName, roleType }: ContactRole) => `${entityId} ${roleName} ${roleType}`;

export const authApi = {
  /** Exchanges the one-time id of the sign-in page for a session, and loads the user's profile. */
  async login({ id, isSeamless }: Extract<SignInRequest, { updateFlag?: false }>) {
    SessionManager.clearSession(); // in case an earlier sign-in was interrupted
    const signal = SessionManager.getSignal();
    const tokenRequest = {
      method: 'post',
      url: 'obtaintoken/',
      timeout: appConfig.network_timeout,
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, // makes the client encode `data` as a form
      data: { tokens_id: id },
    };
    // Not aborted with the sign-in, because the session that it opens must then be closed.
    const tokens = await request('openGateway', tokenRequest, tokenResponse);
    if (signal.aborted) {
      sendLogout(tokens);
      throw new ApiError(tokenRequest.url);
    }
    SessionManager.saveTokens(tokens);
    return isSeamless ? fetchSeamlessProfile(atob(tokens.msisdn ?? ''), tokens) : fetchSilverProfile(tokens);
  },

  /** Loads the profile of a signed-in user again. */
  updateProfile({ isSeamless, msisdn = '' }: Extract<SignInRequest, { updateFlag: true }>) {
    return isSeamless ? fetchSeamlessProfile(msisdn) : fetchSilverProfile();
  },

  getContactRoles: (timeout?: number) =>
    request(
      'MW',
      { baseURL: appConfig.identity_selector_url, url: 'contact-roles', params: { skipCache: true }, timeout },
      (body, path) => entities(body || [], path),
    ),

  /** Returns the lines of a billing account. */
  getHierarchy: (billingAccount: ContactRole) =>
    request(
      'MW',
      {
        method: 'post',
        baseURL: appConfig.identity_selector_url,
        url: 'bans/subscribers',
        params: { skipCache: true },
        data: billingAccount,
        timeout: INTERACTIVE_TIMEOUT_MS,
      },
      entities,
    ),

  /** Returns the web user. Its `selected_entity_id` is the line that the service acts for. */
  getWebUser: async () => (await getUserInfo()).webUser,

  getSelectedIdentity: ({ data }: { data: SelectableEntity }) => requestLine(data),

  /** Returns what the user has linked on the association page: a line, a billing account, or nothing. */
  async associateServices({ user }: { user: AppUser }) {
    const previousRoles = new Map(user.contactRoles?.map((role) => [getRoleKey(role), role]));
    // A user who links a first line becomes a customer, which changes the profile.
    const profile = user.webUser.contact_id
      ? undefined
      : await getUserInfo(INTERACTIVE_TIMEOUT_MS).then(
          ({ webUser, legacyUser }) => ({ webUser, legacyUser }),
          () => undefined,
        );
    const contactRoles = await authApi.getContactRoles(INTERACTIVE_TIMEOUT_MS);
    const userData = { ...profile, contactRoles };
    const newRole = filterMobileSubscribers(contactRoles).find(
      (role) => !isEqual(previousRoles.get(getRoleKey(role)), role),
    );
    // The user then selects the new line. They also do if it's unknown which one is new.
    const isBANAssociated =
      hasMissingLines(user) || newRole?.entityClass === 'BAN' || newRole?.roleName === FIXED_CONTRACT_OWNER;
    return newRole && { isBANAssociated, associatedObj: { newRole, userData } };
  },
};
