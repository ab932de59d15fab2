import { appConfig } from '../Config/appConfig';
import type { AppUser, LegacyRole, OrbLegacyRole, SignInData, WebUser } from '../Customer/appUser';
import { type ContactRole, FIXED_CONTRACT_OWNER, filterMobileSubscribers } from '../Customer/contactRoles';
import type { SignInRequest } from '../Store/auth';
import { anything, type Check, list, optional, record, text } from '../Store/check';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { send } from './answer';
import { request } from './request';
import { checkTokens, heldTokens, SessionManager, sessionClient } from './sessionManager';

/** A record without a field that the app would break without. */
const loose = <T>() => record({}) as Check<T>;

const tokenAnswer = record({ accessToken: text, refreshToken: text, msisdn: optional(text) });
const userInfo = record({ webUser: loose<WebUser>() });
const contactRoles = list(record({ entityId: text, entityClass: text }) as Check<ContactRole>);
const seamlessProfile = record({
  seamlessHeaders: loose<LegacyRole>(),
  webUserSeamless: optional(loose<AppUser['webUserSeamless']>()),
  subscriberHierarchy: record({
    subscriber: loose<Pick<LegacyRole, 'isPrepaid' | 'isHybrid'>>(),
    ban: optional(loose<{ crmBanFaId?: string }>()),
    customer: optional(loose<Pick<LegacyRole, 'crmCustomerSegment'>>()),
  }),
});
const selectedIdentity = record({
  payload: record({
    tokens: checkTokens,
    /** The second pair is that of a cable line. */
    response: loose<{
      legacyRole?: LegacyRole;
      ancestors?: AppUser['ancestors'];
      orbLegacyRole?: OrbLegacyRole;
      orbAncestors?: AppUser['ancestors'];
    }>(),
  }),
});

/** Field by field, nested records included. */
const isSame = (one: unknown, other: unknown): boolean => {
  if (!one || !other || typeof one !== 'object' || typeof other !== 'object') return one === other;
  const [fields, others] = [Object.entries(one), new Map(Object.entries(other))];
  return fields.length === others.size && fields.every(([name, value]) => isSame(value, others.get(name)));
};

/** Everything that the services answered: the host is told of it all. */
type Answered = SignInData & Record<string, unknown>;

async function silverProfile(): Promise<Answered> {
  const answer = await request('MW', { url: 'userinfo/', params: { skipCache: true } }, userInfo);
  const { contact_id, selected_entity_class } = answer.webUser;
  const isCustomer = contact_id || selected_entity_class?.toLowerCase().includes('orb');
  const roles = isCustomer ? await authApi.getContactRoles() : undefined;
  return { ...answer, contactRoles: roles, ...heldTokens(), isSeamless: false };
}

async function seamlessProfileOf(msisdn: string): Promise<Answered> {
  const { seamlessHeaders, webUserSeamless, subscriberHierarchy } = await request(
    'MW',
    { url: `seamless/${encodeURIComponent(msisdn)}` },
    seamlessProfile,
  );
  const { subscriber, ban, customer } = subscriberHierarchy;
  const legacyRole = { ...seamlessHeaders, isPrepaid: subscriber.isPrepaid, isHybrid: subscriber.isHybrid };
  if (ban) legacyRole.qlOdsBan = ban.crmBanFaId;
  if (customer) legacyRole.crmCustomerSegment = customer.crmCustomerSegment;
  const tokens = heldTokens();
  if (msisdn) store.dispatch(SessionActions.loginPrime(tokens.accessToken, msisdn));
  return { subscriberHierarchy, legacyRole, webUserSeamless, webUser: webUserSeamless, ...tokens, isSeamless: true };
}

export const authApi = {
  /** Exchanges the one-time id of the sign-in page for a session, and asks who it is of. */
  async login({ id, isSeamless }: Extract<SignInRequest, { updateFlag?: false }>) {
    const exchange = {
      method: 'post',
      url: 'obtaintoken/',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, // by which the client encodes the data
      data: { tokens_id: id },
    };
    const tokens = await request('MW', exchange, tokenAnswer);
    SessionManager.updateToken(tokens.accessToken, tokens.refreshToken);
    return isSeamless ? seamlessProfileOf(atob(tokens.msisdn ?? '')) : silverProfile();
  },

  /** Asks again who the session is of. */
  updateProfile({ id, isSeamless, msisdn = '' }: Extract<SignInRequest, { updateFlag: true }>) {
    if (!SessionManager.TOKEN_SESSSION) SessionManager.updateToken(id.accessToken, id.refreshToken);
    return isSeamless ? seamlessProfileOf(msisdn) : silverProfile();
  },

  getContactRoles: () =>
    request(
      'MW',
      { baseURL: appConfig.identity_selector_url, url: 'contact-roles', params: { skipCache: true } },
      contactRoles,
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
      contactRoles,
    ),

  getSelectedIdentity: ({ data }: { data: ContactRole }) =>
    request(
      'MW',
      { method: 'post', baseURL: `${appConfig.auth_url}/api/identity/`, url: 'selectedidentity/sca', data },
      selectedIdentity,
    ),

  /**
   * What the customer has linked on the association page. A new line is chosen at once; of a new billing account the
   * customer chooses the line.
   */
  async associateServices({ user }: { user: AppUser }) {
    const contactRoles = await authApi.getContactRoles();
    const known = user.contactRoles ?? [];
    const added = filterMobileSubscribers(contactRoles).find((role) => !known.some((other) => isSame(role, other)));
    if (!added) throw new Error('No service was added');
    if (added.entityClass === 'BAN' || added.roleName === FIXED_CONTRACT_OWNER)
      return { isBANAssociated: true as const, associatedObj: { contactRoles } };

    const { payload } = await authApi.getSelectedIdentity({ data: added });
    const selected = { ...added, username: user.webUser.username, selectedEntityId: added.entityId };
    return { isBANAssociated: false as const, associatedObj: { contactRoles, payload, selected } };
  },

  userLogout: ({ accessToken, refreshToken }: Pick<AppUser, 'accessToken' | 'refreshToken'>) =>
    send(
      sessionClient,
      {
        method: 'post',
        url: 'logout/sca',
        data: { refreshToken },
        headers: { react_cookie: `Authorization=${accessToken}` },
      },
      anything,
    ),
};
