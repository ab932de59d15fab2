import { createAppUser, type LegacyRole, type SignInData } from './appUser';
import { computeAssistantAvailability } from './assistant';

const KINDS = ['prepaid', 'postpaid', 'hybrid', 'quoFlex', 'ebu', 'nonquorvel'];
/** Returns the kinds of customers whose setting applies to this user. */
const getDecidingKinds = (legacyRole?: LegacyRole, overrides: Partial<SignInData> = {}) => {
  const data = { accessToken: 'a', refreshToken: 'r', isSeamless: false, webUser: { contact_id: '7' }, legacyRole };
  const user = createAppUser({ ...data, legacyUser: { qlContactID: '7' }, ...overrides });
  return KINDS.filter((kind) => computeAssistantAvailability(user, { [kind]: { isKiruOn: true } }));
};

test.each<[string, LegacyRole | undefined, Partial<SignInData>, string[]]>([
  ['a prepaid customer', { qlCustomerType: 'prepaid' }, {}, ['prepaid']],
  ['a customer on the Flex plan', { qlCustomerType: 'prepaid', isPrimeSubscriber: 'true' }, {}, ['quoFlex']],
  ['a business customer', { qlCustomerType: 'nonquorvel', qlEBUMigrated: 'true', subscriberType: 'EBU' }, {}, ['ebu']],
  ['a user without a contract', { qlCustomerType: 'nonquorvel' }, {}, ['nonquorvel']],
  ['a user unknown to the operator', { qlCustomerType: 'postpaid' }, { legacyUser: {} }, ['nonquorvel']],
  ['an account without a contact', { qlCustomerType: 'postpaid' }, { webUser: {} }, ['nonquorvel']],
  ['a user without a line', undefined, {}, ['nonquorvel']],
  ['a customer without a password', { qlCustomerType: 'postpaid' }, { isSeamless: true }, ['postpaid']],
])('uses the right setting for %s', (_, role, overrides, expected) => {
  expect(getDecidingKinds(role, overrides)).toEqual(expected);
});

test('disables the assistant if the file or the setting is missing', () => {
  const user = createAppUser({
    accessToken: 'a',
    refreshToken: 'r',
    isSeamless: true,
    legacyRole: { qlCustomerType: 'hybrid' },
  });
  for (const file of [null, {}, { hybrid: {} }]) expect(computeAssistantAvailability(user, file)).toBe(false);
});
