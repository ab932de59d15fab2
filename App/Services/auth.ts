import { appConfig } from '../Config/appConfig';
import type { AppUser, LegacyRole, SignInData } from '../Customer/appUser';
import { type ContactRole, FIXED_CONTRACT_OWNER, filterMobileSubscribers } from '../Customer/contactRoles';
import type { SignInRequest } from '../Store/auth';
import { list, optional, record, type Schema, text } from '../Store/schema';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { shareStructure } from '../Store/structuralSharing';
import { ApiError } from './apiResponse';
import { contactRole, legacyRole, legacyUser, webUser } from './identityRecords';
import { type SelectableEntity, selectLine } from './lineSelection';
import { request } from './request';
import { getCurrentTokens, SessionManager, sendLogout } from './sessionManager';

/** Checks only that it is a record: the app can do without any of its fields. */
const loose = <T>() => record({}) as Schema<T>;

const tokenResponse = record({ accessToken: text, refreshToken: text, msisdn: optional(text) });
const userInfo = record({ webUser, legacyUser: optional(legacyUser) });
const entities = list(contactRole);
const seamlessProfile = record({
  seamlessHeaders: legacyRole,
  webUserSeamless: optional(webUser),
  subscriberHierarchy: record({
    subscriber: loose<Pick<LegacyRole, 'isPrepaid' | 'isHybrid'>>(),
    ban: optional(loose<{ crmBanFaId?: string }>()),
    customer: optional(loose<Pick<LegacyRole, 'crmCustomerSegment'>>()),
  }),
});
/** Everything that the services answered: the host is told of it all. */
type ProfileResponse = SignInData & Record<string, unknown>;

async function getUserInfo() {
  await SessionManager.waitForTokenRequests(); // during a selection, the response may name the previous line
  return request('MW', { url: 'userinfo/', params: { skipCache: true } }, userInfo);
}

async function fetchSilverProfile(tokens?: object): Promise<ProfileResponse> {
  // A customer whom the phone remembers is one still, as a rule: their roles needn't wait until that is sure.
  const earlyRoles = store.getState().auth.user?.contactRoles && authApi.getContactRoles();
  earlyRoles?.catch(() => undefined);
  const response = await getUserInfo();
  const { contact_id, selected_entity_class } = response.webUser;
  const isCustomer = contact_id || selected_entity_class?.toLowerCase().includes('orb');
  const roles = isCustomer ? await (earlyRoles ?? authApi.getContactRoles()) : undefined;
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

export const authApi = {
  /** Exchanges the one-time id of the sign-in page for a session, and asks who it is of. */
  async login({ id, isSeamless }: Extract<SignInRequest, { updateFlag?: false }>) {
    SessionManager.clearSession(); // of a sign-in that was left half-way
    const signal = SessionManager.getSignal();
    const exchange = {
      method: 'post',
      url: 'obtaintoken/',
      timeout: appConfig.network_timeout,
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, // by which the client encodes the data
      data: { tokens_id: id },
    };
    // It goes on when it is given up: else the session that it opens would stay open.
    const tokens = await request('openGateway', exchange, tokenResponse);
    if (signal.aborted) {
      sendLogout(tokens);
      throw new ApiError(exchange.url);
    }
    SessionManager.saveTokens(tokens);
    return isSeamless ? fetchSeamlessProfile(atob(tokens.msisdn ?? ''), tokens) : fetchSilverProfile(tokens);
  },

  /** Asks again who the session is of. */
  updateProfile({ isSeamless, msisdn = '' }: Extract<SignInRequest, { updateFlag: true }>) {
    return isSeamless ? fetchSeamlessProfile(msisdn) : fetchSilverProfile();
  },

  getContactRoles: () =>
    request(
      'MW',
      { baseURL: appConfig.identity_selector_url, url: 'contact-roles', params: { skipCache: true } },
      (body, path) => entities(body || [], path),
    ),

  /** The lines of a billing account. */
  getHierarchy: (billingAccount: ContactRole) =>
    request(
      'MW',
      {
        method: 'post',
        baseURL: appConfig.identity_selector_url,
        url: 'bans/subscribers',
        params: { skipCache: true },
        data: billingAccount,
      },
      entities,
    ),

  /** Names the line that the service acts for, in `selected_entity_id`. */
  getWebUser: async () => (await getUserInfo()).webUser,

  getSelectedIdentity: ({ data }: { data: SelectableEntity }) => selectLine(data),

  /**
   * What the customer has linked on the association page, if anything. A new line is chosen at once; of a new billing account the
   * customer chooses the line.
   */
  async associateServices({ user }: { user: AppUser }) {
    // Whoever links a first service becomes a customer by it.
    const { webUser, legacyUser } = user.webUser.contact_id ? user : await getUserInfo().catch(() => user);
    const contactRoles = await authApi.getContactRoles();
    const userData = { webUser, legacyUser, contactRoles };
    const known = user.contactRoles ?? [];
    const added = filterMobileSubscribers(contactRoles).find(
      (role) => !known.some((other) => shareStructure(other, role) === other),
    );
    if (!added) return undefined;
    if (added.entityClass === 'BAN' || added.roleName === FIXED_CONTRACT_OWNER)
      return { isBANAssociated: true as const, associatedObj: { userData } };

    const { payload } = await authApi.getSelectedIdentity({ data: added });
    const selected = { ...added, username: user.webUser.username, selectedEntityId: added.entityId };
    return { isBANAssociated: false as const, associatedObj: { userData, payload, selected } };
  },
};
