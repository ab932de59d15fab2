// Kinds of customers. The back ends don't agree on them, so each function follows the rule of one back end.
import { isTrue, type LegacyRole, type UserWithoutTokens } from './appUser';

type WithLine = Pick<UserWithoutTokens, 'legacyRole'>;
type Customer = Pick<UserWithoutTokens, 'isSeamless'> & Partial<UserWithoutTokens>;

export const USER_ENUMS = {
  customerTypeEnum: {
    PREPAID: 'prepaid',
    POSTPAID: 'postpaid',
    HYBRID: 'hybrid',
    EBU: 'EBU',
    NONQUORVEL: 'nonquorvel',
  },
  customerUserRole: {
    RESCORP: 'ResCorp',
    RESUB: 'ResSub',
    CHOOSER: 'Chooser',
    DELEGATEDCHOOSER: 'DelegatedChooser',
    AUTHORIZEDPERSON: 'AuthorizedPerson',
    POWERUSER: 'PowerUser',
    SUBUSER: 'SubUser',
  },
} as const;
const { PREPAID, POSTPAID, HYBRID, EBU, NONQUORVEL } = USER_ENUMS.customerTypeEnum;
export const POSTPAID_ROLES: string[] = ['ResCorp', 'ResSub'];
export const EBU_ROLES: string[] = ['Chooser', 'DelegatedChooser', 'AuthorizedPerson', 'PowerUser', 'SubUser'];

// Based on the contract of the selected line, as the gateway names it.

export const CONSUMERS: string[] = [POSTPAID, PREPAID, HYBRID];

const hasContract = (kind: string) => (user?: WithLine | null) => user?.legacyRole?.qlCustomerType === kind;

export const isPrepaid = hasContract(PREPAID);
export const isPostpaid = hasContract(POSTPAID);
/** A business, or a user without a subscription. */
export const isNoConsumer = hasContract(NONQUORVEL);

/** Hybrid customers top up, and also pay an invoice. */
export const isHybrid = (user?: WithLine | null) => user?.legacyRole?.qlCustomerType?.toLowerCase() === HYBRID;

/** Flex customers pay for their plan by card each month. */
export const isQuoFlexUserCheck = (role?: { isPrimeSubscriber?: string }) => role?.isPrimeSubscriber === 'true';

export const isPrepaidFlex = (role: LegacyRole) => role.customerType === PREPAID && isQuoFlexUserCheck(role);

/** A business that was migrated to the new systems. */
export const isEBU = (user: WithLine) => isNoConsumer(user) && isTrue(user.legacyRole?.qlEBUMigrated);

const hasNoSubscription = (user: WithLine) => isNoConsumer(user) && !isEBU(user);

/** A user without a subscription of the operator. */
export function isNonQuorvel(user: Customer) {
  const { isSeamless, webUser, legacyUser, legacyRole } = user;
  if (isSeamless) return isNoConsumer(user) && legacyRole?.userRole === 'nonQLUser';
  if (legacyRole) return hasNoSubscription(user);
  return legacyUser !== undefined && !webUser?.selected_entity_class && !legacyUser.qlContactID;
}

/** A user without a subscription who signed in with a password. Their dashboard shows only the operator's content. */
export const isSignedInNonCustomer = (user: Customer) => !user.isSeamless && isNonQuorvel(user);

/** Whether the user is a customer who can't do anything in the app until a line is selected. */
export const needsLine = (user: Customer) => !user.isSeamless && !user.legacyRole && !isNonQuorvel(user);

export function getCustomerType(user: Customer) {
  if (isEBU(user)) return EBU;
  return isNonQuorvel(user) ? NONQUORVEL : user.legacyRole?.qlCustomerType;
}

export function getUserRole(user: Customer) {
  const { qlSsoUserRole, qlCRMRole } = user.legacyRole ?? {};
  const type = getCustomerType(user);
  if (type === POSTPAID) return POSTPAID_ROLES.find((role) => role === qlSsoUserRole);
  if (type === EBU) return EBU_ROLES.find((role) => role === qlCRMRole);
  return qlSsoUserRole;
}

/** Whether the user's line, or the one in `userData`, belongs to a cable contract. */
export const isCable = (user: WithLine, userData?: LegacyRole) =>
  [user.legacyRole, userData].some((role) => role?.qlCRMRole === 'FixedContractOwner');

/** Whether the user's company pays for the line. */
export const isPaidForByOthers = ({ subscriberType, qlCRMRole = '' }: LegacyRole) =>
  subscriberType === 'EBU' && ['SubUser', 'PowerUser'].includes(qlCRMRole);

export const paysBill = ({ customerType, userRole = '', subscriberType, qlCRMRole = '' }: LegacyRole) =>
  (customerType === POSTPAID && POSTPAID_ROLES.includes(userRole)) ||
  (subscriberType === 'EBU' && ['Chooser', 'AuthorizedPerson', 'DelegatedChooser'].includes(qlCRMRole));

export const hasPrepaidRole = ({ legacyRole }: WithLine) => legacyRole?.userRole === 'PrepaidUser';

// For the shop and the Flex plan, where users without a contract can get one.

const isNewCustomer = (user: Partial<UserWithoutTokens>) => !user.legacyUser?.qlContactID || hasNoSubscription(user);

/** For the Flex plan, seamless users always count as customers. */
export const isNewFlexCustomer = (user: Customer) => !user.isSeamless && isNewCustomer(user);

/**
 * Role that determines what the user can buy in the shop. Undefined for businesses and hybrid customers, who can't buy
 * anything.
 */
export function getCurrentUserRole(user: Partial<UserWithoutTokens> | null) {
  if (isPrepaid(user) || (user && hasPrepaidRole(user))) return 'PrepaidUser';
  if (isPostpaid(user)) return 'PostpaidUser';
  return isNewCustomer(user ?? {}) ? 'NonQuorvelUser' : undefined;
}

/** Role with which the shop's journeys start. An account without a contract always counts as a new customer. */
export function getJourneyRole({ isSeamless, webUser, legacyRole }: UserWithoutTokens) {
  if (!isSeamless && !webUser.contact_id) return 'nonQLUser';
  return legacyRole ? (legacyRole.userRole ?? legacyRole.qlSsoUserRole) : webUser.user_role;
}

// Names of customer kinds in the operator's content files.

const contentKind = (role: LegacyRole) => {
  if (role.subscriberType?.toLowerCase() === 'ebu') return 'ebu';
  return isPrepaidFlex(role) ? 'quoFlex' : role.customerType;
};

/** Key of this customer's tray in the tray file. */
export function getTrayKind(user: UserWithoutTokens) {
  const { isSeamless, webUser, legacyRole = {} } = user;
  if (isSeamless) return legacyRole.qlCustomerType;
  if (isCable(user)) return 'orb';
  return isSignedInNonCustomer(user) || !webUser.contact_id ? NONQUORVEL : contentKind(legacyRole);
}

/** Key in the tray file that contains the assistant's setting. Cable customers have no key of their own. */
export function getAssistantKind(user: UserWithoutTokens) {
  const { isSeamless, webUser, legacyUser, legacyRole = {} } = user;
  if (isSeamless) return legacyRole.qlCustomerType;
  const isUnknown = legacyUser !== undefined && !legacyUser.qlContactID;
  const isNobody = isUnknown || hasNoSubscription(user) || !legacyRole.customerType || !webUser.contact_id;
  return isNobody ? NONQUORVEL : contentKind(legacyRole);
}

// Names of customer kinds in analytics.

type Flag = LegacyRole['qlEBUMigrated'];

/** Customers without a consumer contract are businesses or prospects. */
export function getVisitorType(customerType?: string, qlEBUMigrated?: Flag, isSeamless?: boolean) {
  if (customerType === PREPAID || customerType === POSTPAID) return customerType;
  if (customerType === HYBRID) return 'prepaid_hybrid';
  return customerType === NONQUORVEL && (isSeamless || isTrue(qlEBUMigrated)) ? 'business' : 'prospect';
}

export const getUserVisitorType = ({ legacyRole, isSeamless }: Partial<UserWithoutTokens> = {}) =>
  getVisitorType(legacyRole?.qlCustomerType, legacyRole?.qlEBUMigrated, isSeamless);

export function getPlanType(customerType?: string, qlEBUMigrated?: Flag) {
  if (customerType === PREPAID) return 'PayAsYouGo';
  const isMovedBusiness = customerType === NONQUORVEL && isTrue(qlEBUMigrated);
  return customerType === POSTPAID || customerType === HYBRID || isMovedBusiness ? 'PayMonthly' : '';
}
