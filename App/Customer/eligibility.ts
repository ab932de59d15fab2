import { isTrue, type LegacyRole, type UserWithoutTokens } from './appUser';
import { CONSUMERS, isNewFlexCustomer, isPrepaidFlex, isQuoFlexUserCheck } from './kinds';

/** Content keyed by kind of customer: "prepaid", "EBU", "quoFlex", "orb", "nonquorvel" and others. */
export type ByKind<T> = Partial<Record<string, T>>;
type SignInKind = 'silver' | 'seamless';

/** Content for some customers only. Each kind of item has its own format for selecting them. */
interface WithEligibleUsers<Form> {
  eligibleUsers?: ByKind<Form>;
}
export type CardItem<Card> = WithEligibleUsers<ByKind<Card>>;
interface MenuAccess {
  availableFor?: string[];
  isSilverLoginRequired?: boolean | string;
}
/** `order` is the entry's position. All other keys are roles, with their access rules. */
type MenuPlace = { order?: number; [role: string]: MenuAccess | number | undefined };
export type MenuItem = WithEligibleUsers<MenuPlace>;
/** Roles. In older menus, the last element is the entry's position. */
type RoleList = (string | number)[];
export type AssistanceItem = WithEligibleUsers<RoleList> & { order?: number };
export interface Question {
  eligibleUsers?: string[];
}

const { MAX_SAFE_INTEGER } = Number;
/** The content files are written by hand, so the value may not be a list. */
const isListed = (list: unknown, value: string) => Array.isArray(list) && list.includes(value);

const consumerKind = (profile: LegacyRole) => (isPrepaidFlex(profile) ? 'quoFlex' : `${profile.customerType}`);
const isSeamlessNonCustomer = (profile: LegacyRole, signIn: SignInKind) =>
  signIn === 'seamless' && profile.customerType === 'nonquorvel';

const sortByOrder = <T extends { order?: number }>(items: T[]) =>
  items.sort((a, b) => (a.order ?? MAX_SAFE_INTEGER) - (b.order ?? MAX_SAFE_INTEGER));

/** Returns the card's fields for this customer, or undefined if the item is for everyone. */
export function formatDiscoveryCard<Card>(
  { eligibleUsers }: CardItem<Card>,
  profile: LegacyRole,
  isSeamless: boolean,
): Card | Record<string, never> | undefined {
  if (!eligibleUsers) return undefined;
  const { qlCustomerType = '', customerType = '', subscriberType = '', userRole = '', qlCRMRole = '' } = profile;

  let consumerCard: Card | undefined;
  if (qlCustomerType === 'prepaid' && isQuoFlexUserCheck(profile)) consumerCard = eligibleUsers.quoFlex?.[userRole];
  else if (subscriberType === 'CBU' || CONSUMERS.includes(qlCustomerType))
    consumerCard = eligibleUsers[customerType]?.[userRole];

  let subscriptionCard: Card | undefined;
  if (subscriberType === 'orb') subscriptionCard = eligibleUsers.orb?.orb;
  else if (subscriberType === 'nonquorvel' && !isSeamless) subscriptionCard = eligibleUsers.nonquorvel?.nonquorvel;
  else if (customerType === 'nonquorvel' && isSeamless) subscriptionCard = eligibleUsers.EBU?.AuthorizedPerson;
  else subscriptionCard = eligibleUsers[subscriberType]?.[qlCRMRole];

  return subscriptionCard ?? consumerCard ?? {};
}

/** Filters menu entries in the older format: a list of roles that ends with the entry's position. */
export const constructDashboardMenuItemsWithEligibilityCheck = <T extends AssistanceItem>(
  items: T[],
  profile: LegacyRole,
): T[] =>
  items.flatMap((item) => {
    const { subscriberType = '' } = profile;
    const isConsumer = subscriberType === 'CBU';
    const roles = item.eligibleUsers?.[isConsumer ? `${profile.customerType}` : subscriberType];
    if (subscriberType === 'nonquorvel') return isListed(roles, 'nonquorvel') ? [item] : [];
    const role = isConsumer ? profile.userRole : profile.qlCRMRole;
    return role && isListed(roles, role) ? [{ ...item, order: roles?.at(-1) }] : [];
  });

function filterMenu<T extends MenuItem>(
  items: T[],
  signIn: SignInKind,
  getKindAndRole: (users: NonNullable<T['eligibleUsers']>) => [kind: string, role?: string],
) {
  const eligible = items.flatMap(({ eligibleUsers = {}, ...item }) => {
    const [kind, role = ''] = getKindAndRole(eligibleUsers);
    const access = eligibleUsers[kind]?.[role];
    if (typeof access !== 'object' || !isListed(access.availableFor, signIn)) return [];
    const isSilverLoginRequired = isTrue(access.isSilverLoginRequired);
    return [{ ...item, order: eligibleUsers[kind]?.order, isSilverLoginRequired }];
  });
  return sortByOrder(eligible);
}

export const getEligibleMenuItemsForCurrentLoggedInCBUUser = <T extends MenuItem>(
  items: T[],
  profile: LegacyRole,
  signIn: SignInKind,
) => filterMenu(items, signIn, () => [consumerKind(profile), profile.userRole]);

export const getEligibleMenuItemsForCurrentLoggedInEBUUser = <T extends MenuItem>(
  items: T[],
  profile: LegacyRole,
  signIn: SignInKind,
) =>
  filterMenu(items, signIn, ({ EBU }) =>
    isSeamlessNonCustomer(profile, signIn) && EBU?.AuthorizedPerson
      ? ['EBU', 'AuthorizedPerson']
      : [`${profile.subscriberType}`, profile.qlCRMRole],
  );

export const getEligibleMenuItemsForCurrentLoggedInOrb = <T extends MenuItem>(items: T[]) =>
  sortByOrder(
    items.flatMap(({ eligibleUsers, ...item }) =>
      eligibleUsers?.orb ? [{ ...item, order: eligibleUsers.orb.order, isSilverLoginRequired: true }] : [],
    ),
  );

const isEligible = ({ eligibleUsers }: AssistanceItem, kind: string, role = '') =>
  isListed(eligibleUsers?.[kind], role);

export const getEligibleAssistanaItemsForCurrentLoggedInCBUUser = <T extends AssistanceItem>(
  items: T[],
  profile: LegacyRole,
) => items.filter((item) => isEligible(item, consumerKind(profile), profile.userRole));

export const getEligibleAssistanaItemsForCurrentLoggedInEBUUser = <T extends AssistanceItem>(
  items: T[],
  profile: LegacyRole,
  signIn: SignInKind,
) =>
  sortByOrder(
    items.filter(
      (item) =>
        (isSeamlessNonCustomer(profile, signIn) && item.eligibleUsers?.EBU) ||
        isEligible(item, `${profile.subscriberType}`, profile.qlCRMRole),
    ),
  );

export const getEligibleAssistanaItemsForCurrentLoggedInOrb = <T extends AssistanceItem>(items: T[]) =>
  items.filter((item) => isEligible(item, 'orb', 'orb'));

/** The first matching rule decides, even if the content has no entry with that name. */
function findContentKey(
  record: ByKind<unknown>,
  profile: LegacyRole,
  consumers: string[],
  { isNonCustomer = false, isSeamless = false },
) {
  const { subscriberType = '', qlCustomerType = '', customerType = '' } = profile;
  const isConsumer = subscriberType === 'CBU';
  if (isConsumer && qlCustomerType === 'prepaid' && isQuoFlexUserCheck(profile)) return 'quoFlex';
  if (isConsumer || consumers.includes(qlCustomerType)) return customerType;
  if (isNonCustomer) return 'nonquorvel';
  if (record[subscriberType]) return subscriberType;
  return isSeamless && record.nonquorvel ? 'EBU' : '';
}

export const getGamificationConfig = <T>(
  record: ByKind<T>,
  profile: LegacyRole,
  isSeamless: boolean,
  forNonCustomer = false,
) =>
  record[findContentKey(record, profile, ['postpaid', 'prepaid'], { isSeamless, isNonCustomer: forNonCustomer })] ?? {};

export const getEShopConfig = <T>(record: ByKind<T>, profile: LegacyRole, isSeamless: boolean) =>
  record[findContentKey(record, profile, ['postpaid', 'prepaid'], { isSeamless })] ?? {};

export const getTopupConfig = <T>(record: ByKind<T>, profile: LegacyRole) =>
  record[findContentKey(record, profile, ['hybrid', 'prepaid'], {})] ?? {};

const filterQuestions = <T extends Question>(questions: T[], isEligibleFor: (kinds: string[]) => boolean) =>
  questions.flatMap(({ eligibleUsers = [], ...question }) => (isEligibleFor(eligibleUsers) ? [question] : []));

export const getEligibleFAQsCBU = <T extends Question>(questions: T[], { legacyRole = {} }: UserWithoutTokens) => {
  const kind = isPrepaidFlex(legacyRole) ? 'quoFlex' : `${legacyRole.qlCustomerType}`;
  return filterQuestions(questions, (kinds) => kinds.includes(kind));
};

export const getEligibleFAQsEBU = <T extends Question>(
  questions: T[],
  user: Pick<UserWithoutTokens, 'isSeamless' | 'legacyUser' | 'legacyRole'>,
) => {
  const { isSeamless, legacyRole } = user;
  return filterQuestions(
    questions,
    (kinds) =>
      (isSeamless && legacyRole?.customerType === 'nonquorvel' && kinds.includes('EBU')) ||
      kinds.includes(`${legacyRole?.subscriberType}`) ||
      (isNewFlexCustomer(user) && kinds.includes('nonquorvel')),
  );
};

/** Cable customers see the questions for postpaid customers. */
export const getEligibleFAQsORB = <T extends Question>(questions: T[]) =>
  filterQuestions(questions, (kinds) => kinds.includes('postpaid'));
