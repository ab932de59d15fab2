// What kind of customer somebody is. The back ends don't agree on it: each question follows the rule of one of them.
import { type AppUser, isTrue, type LegacyRole } from './appUser';

type WithLine = Pick<AppUser, 'legacyRole'>;
type Customer = Pick<AppUser, 'isSeamless'> & Partial<AppUser>;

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

// By the contract of the chosen line, as the gateway names it.

export const CONSUMERS: string[] = [POSTPAID, PREPAID, HYBRID];

const hasContract = (kind: string) => (user?: WithLine | null) => user?.legacyRole?.qlCustomerType === kind;

export const isPrepaid = hasContract(PREPAID);
export const isPostpaid = hasContract(POSTPAID);
/** No consumer: a business, or somebody without a subscription. */
export const isNoConsumer = hasContract(NONQUORVEL);

/** Tops up, and pays an invoice as well. */
export const isHybrid = (user?: WithLine | null) => user?.legacyRole?.qlCustomerType?.toLowerCase() === HYBRID;

/** A Flex subscriber: the plan is paid for by card each month. */
export const isQuoFlexUserCheck = (role?: { isPrimeSubscriber?: string }) => role?.isPrimeSubscriber === 'true';

export const isPrepaidFlex = (role: LegacyRole) => role.customerType === PREPAID && isQuoFlexUserCheck(role);

/** A business that was moved to the new systems. */
export const isEBU = (user: WithLine) => isNoConsumer(user) && isTrue(user.legacyRole?.qlEBUMigrated);

const hasNoSubscription = (user: WithLine) => isNoConsumer(user) && !isEBU(user);

/** Somebody without a subscription of the operator. */
export function isNonQuorvel(user: Customer) {
  const { isSeamless, webUser, legacyUser, legacyRole } = user;
  if (isSeamless) return isNoConsumer(user) && legacyRole?.userRole === 'nonQLUser';
  if (legacyRole) return hasNoSubscription(user);
  return legacyUser !== undefined && !webUser?.selected_entity_class && !legacyUser.qlContactID;
}

/** Without a subscription, but signed in with a password: they see the content and nothing of their own. */
export const isSignedInNonCustomer = (user: Customer) => !user.isSeamless && isNonQuorvel(user);

export function customerType(user: Customer) {
  if (isEBU(user)) return EBU;
  return isNonQuorvel(user) ? NONQUORVEL : user.legacyRole?.qlCustomerType;
}

// By the role on the chosen line.

export function userRole(user: Customer) {
  const { qlSsoUserRole, qlCRMRole } = user.legacyRole ?? {};
  const type = customerType(user);
  if (type === POSTPAID) return POSTPAID_ROLES.find((role) => role === qlSsoUserRole);
  if (type === EBU) return EBU_ROLES.find((role) => role === qlCRMRole);
  return qlSsoUserRole;
}

/** Whether the line is of a cable contract. `userData` is a line that is known before the user acts for it. */
export const isCable = (user: WithLine, userData?: LegacyRole) =>
  [user.legacyRole, userData].some((role) => role?.qlCRMRole === 'FixedContractOwner');

/** Uses a business's line, for which somebody else pays. */
export const isPaidForByOthers = ({ subscriberType, qlCRMRole = '' }: LegacyRole) =>
  subscriberType === 'EBU' && ['SubUser', 'PowerUser'].includes(qlCRMRole);

export const paysBill = ({ customerType, userRole = '', subscriberType, qlCRMRole = '' }: LegacyRole) =>
  (customerType === POSTPAID && POSTPAID_ROLES.includes(userRole)) ||
  (subscriberType === 'EBU' && ['Chooser', 'AuthorizedPerson', 'DelegatedChooser'].includes(qlCRMRole));

export const hasPrepaidRole = ({ legacyRole }: WithLine) => legacyRole?.userRole === 'PrepaidUser';

// For the shop and the Flex plan, where somebody without a contract can get one.

const isNewCustomer = (user: Partial<AppUser>) => !user.legacyUser?.qlContactID || hasNoSubscription(user);

/** For the Flex plan whoever comes over the mobile network is a customer. */
export const isNewFlexCustomer = (user: Customer) => !user.isSeamless && isNewCustomer(user);

/** As what somebody may buy in the shop; without a role, nothing: a business, a hybrid customer. */
export function getCurrentUserRole(user: Partial<AppUser> | null) {
  if (isPrepaid(user) || (user && hasPrepaidRole(user))) return 'PrepaidUser';
  if (isPostpaid(user)) return 'PostpaidUser';
  return isNewCustomer(user ?? {}) ? 'NonQuorvelUser' : undefined;
}

/** With which role the shop's journeys begin. Whoever has an account but no contract is a new customer in any role. */
export function journeyRole({ isSeamless, webUser, legacyRole }: AppUser) {
  if (!isSeamless && !webUser.contact_id) return 'nonQLUser';
  return legacyRole ? (legacyRole.userRole ?? legacyRole.qlSsoUserRole) : webUser.user_role;
}

// As the operator's content files name customers.

const contentKind = (role: LegacyRole) => {
  if (role.subscriberType?.toLowerCase() === 'ebu') return 'ebu';
  return isPrepaidFlex(role) ? 'quoFlex' : role.customerType;
};

/** Under which name the file of trays has that of this customer. */
export function trayKind(user: AppUser) {
  const { isSeamless, webUser, legacyRole = {} } = user;
  if (isSeamless) return legacyRole.qlCustomerType;
  if (isCable(user)) return 'orb';
  return isSignedInNonCustomer(user) || !webUser.contact_id ? NONQUORVEL : contentKind(legacyRole);
}

/** Under which name the same file switches the assistant on. It has none for cable customers. */
export function assistantKind(user: AppUser) {
  const { isSeamless, webUser, legacyUser, legacyRole = {} } = user;
  if (isSeamless) return legacyRole.qlCustomerType;
  const isUnknown = legacyUser !== undefined && !legacyUser.qlContactID;
  const isNobody = isUnknown || hasNoSubscription(user) || !legacyRole.customerType || !webUser.contact_id;
  return isNobody ? NONQUORVEL : contentKind(legacyRole);
}

// As the analysts name customers.

type Flag = LegacyRole['qlEBUMigrated'];

/** Without a contract of their own: a business, or a prospect. */
export function getVisitorType(customerType?: string, qlEBUMigrated?: Flag, isSeamless?: boolean) {
  if (customerType === PREPAID || customerType === POSTPAID) return customerType;
  if (customerType === HYBRID) return 'prepaid_hybrid';
  return customerType === NONQUORVEL && (isSeamless || isTrue(qlEBUMigrated)) ? 'business' : 'prospect';
}

export const getUserVisitorType = ({ legacyRole, isSeamless }: Partial<AppUser> = {}) =>
  getVisitorType(legacyRole?.qlCustomerType, legacyRole?.qlEBUMigrated, isSeamless);

export function getPlanType(customerType?: string, qlEBUMigrated?: Flag) {
  if (customerType === PREPAID) return 'PayAsYouGo';
  const isMovedBusiness = customerType === NONQUORVEL && isTrue(qlEBUMigrated);
  return customerType === POSTPAID || customerType === HYBRID || isMovedBusiness ? 'PayMonthly' : '';
}
