import {
  constructDashboardMenuItemsWithEligibilityCheck,
  formatDiscoveryCard,
  getEligibleFAQsEBU,
  getEligibleMenuItemsForCurrentLoggedInCBUUser,
  getEligibleMenuItemsForCurrentLoggedInEBUUser,
  getEShopConfig,
  getGamificationConfig,
  getTopupConfig,
} from './eligibility';

const consumer = { customerType: 'prepaid', qlCustomerType: 'prepaid', subscriberType: 'CBU', userRole: 'ResSub' };
const flex = { ...consumer, isPrimeSubscriber: 'true' };
const business = {
  customerType: 'nonquorvel',
  qlCustomerType: 'nonquorvel',
  subscriberType: 'EBU',
  qlCRMRole: 'Chooser',
};

test.each([
  ['a consumer with a role on the subscription', { ...consumer, qlCRMRole: 'Chooser' }, false, 'CBU'],
  ['a consumer', consumer, false, 'prepaid'],
  ['a Flex subscriber', flex, false, 'quoFlex'],
  ['a cable customer', { subscriberType: 'orb' }, false, 'orb'],
  ['a non-customer', { subscriberType: 'nonquorvel' }, false, 'nonquorvel'],
  ['a business without a password', business, true, 'AuthorizedPerson'],
  ['a business', business, false, 'Chooser'],
  ['a kind of customer without a card', { ...consumer, customerType: 'hybrid' }, false, {}],
])('selects the card for %s', (_, profile, isSeamless, card) => {
  const eligibleUsers = {
    CBU: { Chooser: 'CBU' },
    prepaid: { ResSub: 'prepaid' },
    quoFlex: { ResSub: 'quoFlex' },
    orb: { orb: 'orb' },
    nonquorvel: { nonquorvel: 'nonquorvel' },
    EBU: { AuthorizedPerson: 'AuthorizedPerson', Chooser: 'Chooser' },
  };
  expect(formatDiscoveryCard({ eligibleUsers }, profile, isSeamless)).toEqual(card);
});

test('returns an empty card if there is none for the customer, and undefined if the item is for everyone', () => {
  expect(formatDiscoveryCard({ eligibleUsers: {} }, { subscriberType: 'orb' }, false)).toEqual({});
  expect(formatDiscoveryCard({}, { subscriberType: 'orb' }, false)).toBeUndefined();
});

const open = { availableFor: ['silver', 'seamless'], isSilverLoginRequired: false };
const menu = [
  { title: 'last', eligibleUsers: { prepaid: { order: 9, ResSub: open }, EBU: { order: 9, Chooser: open } } },
  { title: 'seamless', eligibleUsers: { prepaid: { order: 1, ResSub: { ...open, availableFor: ['seamless'] } } } },
  { title: 'flex', eligibleUsers: { quoFlex: { order: 2, ResSub: { ...open, isSilverLoginRequired: true } } } },
  // For users without a password, `AuthorizedPerson` takes precedence over `Chooser`.
  {
    title: 'paid',
    eligibleUsers: { EBU: { order: 1, AuthorizedPerson: { availableFor: ['silver'] }, Chooser: open } },
  },
  { title: 'nobody' },
];

test.each([
  ['a customer with a password', getEligibleMenuItemsForCurrentLoggedInCBUUser, consumer, 'silver', ['last']],
  [
    'a customer without a password',
    getEligibleMenuItemsForCurrentLoggedInCBUUser,
    consumer,
    'seamless',
    ['seamless', 'last'],
  ],
  ['a Flex customer', getEligibleMenuItemsForCurrentLoggedInCBUUser, flex, 'silver', ['flex']],
  ['a business', getEligibleMenuItemsForCurrentLoggedInEBUUser, business, 'silver', ['paid', 'last']],
  ['a business without a password', getEligibleMenuItemsForCurrentLoggedInEBUUser, business, 'seamless', ['last']],
] as const)('filters and sorts the menu for %s', (_, filter, profile, signIn, titles) => {
  expect(filter(menu, profile, signIn).map(({ title }) => title)).toEqual(titles);
});

test('accepts switches of menu entries that are text', () => {
  const items = ['true', 'false'].map((isSilverLoginRequired) => ({
    eligibleUsers: { prepaid: { ResSub: { ...open, isSilverLoginRequired } } },
  }));
  const result = getEligibleMenuItemsForCurrentLoggedInCBUUser(items, consumer, 'seamless');
  expect(result.map(({ isSilverLoginRequired }) => isSilverLoginRequired)).toEqual([true, false]);
});

test('reads the position of older menu entries from the end of their role list', () => {
  const items = [
    { eligibleUsers: { prepaid: ['ResCorp', 'ResSub', 4] } },
    { eligibleUsers: { prepaid: ['ResCorp', 1] } },
  ];
  expect(constructDashboardMenuItemsWithEligibilityCheck(items, consumer)).toEqual([{ ...items[0], order: 4 }]);
});

const hybrid = { customerType: 'hybrid', qlCustomerType: 'hybrid', subscriberType: 'GN' };
const kinds = { quoFlex: 'quoFlex', prepaid: 'prepaid', hybrid: 'hybrid', EBU: 'EBU', nonquorvel: 'nonquorvel' };

test.each([
  ['a Flex subscriber', flex, false, ['quoFlex', 'quoFlex', 'quoFlex']],
  ['a prepaid customer', consumer, false, ['prepaid', 'prepaid', 'prepaid']],
  ['a hybrid customer', hybrid, false, [{}, {}, 'hybrid']],
  ['a hybrid customer without a password', hybrid, true, ['EBU', 'EBU', 'hybrid']],
  ['a business', business, false, ['EBU', 'EBU', 'EBU']],
  ['a consumer whose entry is missing', { ...consumer, customerType: 'postpaid' }, false, [{}, {}, {}]],
])('selects the game, the shop and the top-up for %s', (_, profile, isSeamless, expected) => {
  const selected = [
    getGamificationConfig(kinds, profile, isSeamless),
    getEShopConfig(kinds, profile, isSeamless),
    getTopupConfig(kinds, profile),
  ];
  expect(selected).toEqual(expected);
});

test.each([
  ['a business', { isSeamless: false, legacyRole: business, legacyUser: { qlContactID: '1' } }, ['business', 'others']],
  [
    'a migrated business',
    { legacyRole: { ...business, qlEBUMigrated: true }, legacyUser: { qlContactID: '1' } },
    ['business'],
  ],
  ['a business without a password', { isSeamless: true, legacyRole: business }, ['business']],
  ['a non-customer', { isSeamless: false, legacyUser: {} }, ['others']],
])('selects the questions for %s', (_, user, expected) => {
  const questions = [
    { title: 'business', eligibleUsers: ['EBU'] },
    { title: 'others', eligibleUsers: ['nonquorvel'] },
    { title: 'consumers', eligibleUsers: ['prepaid'] },
  ];
  const eligible = getEligibleFAQsEBU(questions, user as Parameters<typeof getEligibleFAQsEBU>[1]);
  expect(eligible.map(({ title }) => title)).toEqual(expected);
});
