import { type ContactRole, filterMobileSubscribers } from './contactRoles';

/** The sign-in profile. */
export interface WebUser {
  /** The name under which the phone keeps this user's chosen identity. */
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
  /** Holds "orb", in small or capital letters, for a cable customer. */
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

/** The customer profile of the selected subscription. */
export interface LegacyRole {
  /** With the country's 40 in front. */
  qlPhoneNumber?: string;
  /** `customerType` holds the same, under the name that the content's rules and some calls read. */
  qlCustomerType?: string;
  customerType?: string;
  qlSsoUserRole?: string;
  userRole?: string;
  currentUserRole?: string;
  qlCRMRole?: string;
  /** A business customer moved to the new systems. Before `normalizeLegacyRole` it may be the text "true". */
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
  /** "true" for a Flex subscriber. */
  isPrimeSubscriber?: string;
  ancestors?: Ancestors;
}

/** The entities above the selected one, by lower-case class. */
type Ancestors = Pick<ContactRole, 'holding' | 'account' | 'customer' | 'ban' | 'orb_ban_extension'>;

/** The signed-in user: plain data, so that a copy or a restored record answers as the first one did. */
export interface AppUser {
  webUser: WebUser;
  /** Absent until a subscription is selected. */
  legacyRole?: LegacyRole;
  legacyUser?: LegacyUser;
  /** Absent for a user who is no customer. */
  contactRoles?: ContactRole[];
  ancestors: Ancestors;
  webUserSeamless: { given_name?: string; family_name?: string; email?: string; username?: string };
  accessToken: string;
  refreshToken: string;
  /** Signed in over the mobile network or by one-time code, not with a password. */
  isSeamless: boolean;
}

/** What the sign-in services answered, joined. */
export type SignInData = Pick<AppUser, 'accessToken' | 'refreshToken' | 'isSeamless'> & Partial<AppUser>;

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
        webUserSeamless: {},
      };
}

/** Some services send a flag as a text. */
export const isTrue = (flag?: boolean | string) => flag === true || flag === 'true';

/** The number that the back ends know the selected subscription by. */
export const phoneNumber = (user: Pick<AppUser, 'legacyRole' | 'webUser'> | null) =>
  user?.legacyRole ? user.legacyRole.qlPhoneNumber : user?.webUser.phone_number;

/** Where the customer is reached: the line's number, or the account's where the line has none, such as one for TV. */
export const contactNumber = (user?: Partial<AppUser> | null) =>
  user?.legacyRole?.qlPhoneNumber || user?.webUser?.phone_number;

/** The person, whichever line they act for. */
export const getCustomerId = ({ webUser, webUserSeamless }: AppUser) =>
  webUser.username ?? webUserSeamless.username ?? webUser.phone_number ?? '';

const LINE_FIELDS = ['qlPhoneNumber', 'qlSid', 'qlEntityID', 'qlCustomerType'] as const;

/**
 * Whether both act for the same line, under the same kind of contract. Not every service tells all of it, and the lines
 * of a cable customer share a phone number.
 */
export function isSameLine(one: Pick<AppUser, 'legacyRole'> | null, other: Pick<AppUser, 'legacyRole'> | null) {
  const [line, otherLine] = [one?.legacyRole, other?.legacyRole];
  if (!line || !otherLine) return line === otherLine;
  return LINE_FIELDS.every((field) => !line[field] || !otherLine[field] || line[field] === otherLine[field]);
}

export const normalizeLegacyRole = (role: LegacyRole): LegacyRole => ({
  ...role,
  customerType: role.qlCustomerType,
  userRole: role.qlSsoUserRole,
  currentUserRole: role.qlSsoUserRole,
  cid: role.qlCid,
  sid: role.qlSid,
  qlEBUMigrated: isTrue(role.qlEBUMigrated),
});
