import { type ContactRole, filterMobileSubscribers } from './contactRoles';

/** Profile of the sign-in account. */
export interface WebUser {
  /** The user's selected line is stored under this name. */
  username?: string;
  phone_number?: string;
  phone_number_verified?: boolean;
  email?: string;
  email_verified?: boolean;
  given_name?: string;
  family_name?: string;
  contact_id?: string;
  user_role?: string;
  selected_entity_id?: string;
  /** Contains "orb", in upper or lower case, for cable customers. */
  selected_entity_class?: string;
}

/** The account holder. */
export interface LegacyUser {
  qlContactID?: string;
  qlSsoUsername?: string;
  qlSsoEmail?: string;
  qlSsoFirstName?: string;
  qlSsoLastName?: string;
  qlSsoStatus?: string;
  qlOdsSsn?: string;
  qlFixedBan?: string;
}

/** Customer profile of the selected line. */
export interface LegacyRole {
  /** Usually starts with the country code 40. Use `convertMsisdn` where it must. */
  qlPhoneNumber?: string;
  /** Same as `customerType`, which the rules of the content files and some requests use. */
  qlCustomerType?: string;
  customerType?: string;
  qlSsoUserRole?: string;
  userRole?: string;
  currentUserRole?: string;
  qlCRMRole?: string;
  /**
   * Whether a business customer was migrated to the new systems. Before `normalizeLegacyRole` it may be the string
   * "true".
   */
  qlEBUMigrated?: boolean | string;
  qlCid?: string;
  cid?: string;
  qlSid?: string;
  sid?: string;
  qlSsoUsername?: string;
  qlSsoFirstName?: string;
  qlSsoEmail?: string;
  qlOdsBan?: string;
  qlOdsSid?: string;
  qlOdsBen?: string;
  qlEntityType?: string;
  qlEntityID?: string;
  qlCustomerTreatmentSegment?: string;
  crmCustomerSegment?: string;
  subscriberType?: string;
  isPrepaid?: boolean | string;
  isHybrid?: boolean | string;
  /** "true" for Flex customers. */
  isPrimeSubscriber?: string;
  ancestors?: Ancestors;
}

/** The entities above the selected one, keyed by class in lower case. */
type Ancestors = Pick<ContactRole, 'holding' | 'account' | 'customer' | 'ban' | 'orb_ban_extension'>;

/** The signed-in user. Plain data, so that it can be stored and restored. */
export interface AppUser {
  webUser: WebUser;
  /** Undefined until a line is selected. */
  legacyRole?: LegacyRole;
  legacyUser?: LegacyUser;
  /** Undefined for non-customers. */
  contactRoles?: ContactRole[];
  /**
   * Set if `contactRoles` is empty because the list was too long to be stored. Contains what is needed to select the
   * user's line until the list is loaded.
   */
  storedRoles?: ContactRole[];
  ancestors: Ancestors;
  webUserSeamless: { given_name?: string; family_name?: string; email?: string; username?: string };
  accessToken: string;
  refreshToken: string;
  /** Whether the user signed in over the mobile network or with a one-time code, instead of a password. */
  isSeamless: boolean;
}

/** Combined responses of the sign-in services. */
export type SignInData = Pick<AppUser, 'accessToken' | 'refreshToken' | 'isSeamless'> & Partial<AppUser>;

/** For components, because tokens change often. */
export type UserWithoutTokens = Omit<AppUser, 'accessToken' | 'refreshToken'>;

export function createAppUser(data: SignInData): AppUser {
  const { accessToken, refreshToken, isSeamless } = data;
  const legacyRole = data.legacyRole ? normalizeLegacyRole(data.legacyRole) : undefined;
  const common = { accessToken, refreshToken, isSeamless, legacyRole, ancestors: data.ancestors ?? {} };
  return isSeamless
    ? {
        ...common,
        webUser: { phone_number: legacyRole?.qlSsoUsername },
        legacyUser: {},
        contactRoles: [],
        webUserSeamless: data.webUserSeamless ?? {},
      }
    : {
        ...common,
        webUser: data.webUser ?? {},
        legacyUser: data.legacyUser,
        contactRoles: data.contactRoles && filterMobileSubscribers(data.contactRoles),
        storedRoles: data.storedRoles,
        webUserSeamless: {},
      };
}

/** Some services send flags as strings. */
export const isTrue = (flag?: boolean | string) => flag === true || flag === 'true';

/** Phone number that identifies the selected line in the back ends. */
export const getPhoneNumber = (user: Pick<AppUser, 'legacyRole' | 'webUser'> | null) =>
  user?.legacyRole ? user.legacyRole.qlPhoneNumber : user?.webUser.phone_number;

/** Number for contacting the customer. Uses the account's number if the line has none, such as a TV line. */
export const getContactNumber = (user?: Partial<AppUser> | null) =>
  user?.legacyRole?.qlPhoneNumber || user?.webUser?.phone_number;

/** Identifies the person, regardless of the selected line. */
export const getCustomerId = ({ webUser, webUserSeamless }: AppUser) =>
  webUser.username ?? webUserSeamless.username ?? webUser.phone_number ?? '';

const LINE_FIELDS = ['qlPhoneNumber', 'qlSid', 'qlEntityID', 'qlCustomerType'] as const;

/**
 * Whether both users act for the same line, with the same kind of contract. Missing fields count as equal, because not
 * every service sends all of them. The phone number alone isn't enough, because a cable customer's lines share it.
 */
export function isSameLine(one: Pick<AppUser, 'legacyRole'> | null, other: Pick<AppUser, 'legacyRole'> | null) {
  const [line, otherLine] = [one?.legacyRole, other?.legacyRole];
  if (!line || !otherLine) return line === otherLine;
  return LINE_FIELDS.every((field) => !line[field] || !otherLine[field] || line[field] === otherLine[field]);
}

/** The customer stays the same if they sign in again, or if the same line is selected again at startup. */
export const isSameCustomer = (one?: AppUser | null, other?: AppUser | null) =>
  one && other ? one.isSeamless === other.isSeamless && isSameLine(one, other) : one === other;

export const normalizeLegacyRole = (role: LegacyRole): LegacyRole => ({
  ...role,
  customerType: role.qlCustomerType,
  userRole: role.qlSsoUserRole,
  currentUserRole: role.qlSsoUserRole,
  cid: role.qlCid,
  sid: role.qlSid,
  qlEBUMigrated: isTrue(role.qlEBUMigrated),
});
