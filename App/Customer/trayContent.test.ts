import { type AppUser, createAppUser, type LegacyRole, type WebUser } from './appUser';
import type { ContactRole } from './contactRoles';
import { createOwnLineSelection } from './subscriberService';
import { getCustomerTray, type TrayFile } from './trayContent';

const group = (title: string, ...cards: string[]) => ({
  title,
  subTray: { subTrayItems: cards.map((itemTitle) => ({ itemTitle, itemSubTitle: 'Ieși din cont' })) },
});
const kinds = ['prepaid', 'postpaid', 'quoFlex', 'ebu', 'orb', 'nonquorvel'];
const file = Object.fromEntries(
  kinds.map((kind) => [kind, { products: group('Servicii', kind), account: group('Contul meu', 'Deconectare') }]),
);

const line: ContactRole = { entityId: 'S', entityClass: 'Subscriber', subscriber: { serialNumber: '40700100104' } };
const trayLines = {
  selectedEntity: [createOwnLineSelection(line, 'ana')],
  subscribers: [line],
  previousSubscribers: [],
  identityHierarchy: null,
};

const user = (legacyRole: LegacyRole, { isSeamless = false, contact_id = 'C' }: Partial<AppUser & WebUser> = {}) =>
  createAppUser({
    ...{ isSeamless, legacyRole, accessToken: '', refreshToken: '' },
    ...{ legacyUser: { qlContactID: contact_id }, webUser: { username: 'ana', contact_id } },
  });
const titles = (content: TrayFile, customer: AppUser) => {
  const { products, account } = getCustomerTray(content, customer, trayLines) ?? {};
  return [products, account].map((tab) => tab?.subTray.subTrayItems.map(({ itemTitle }) => itemTitle));
};

test.each<[string, AppUser, string[]]>([
  ['a subscriber', user({ qlCustomerType: 'postpaid' }), ['40700100104', 'postpaid']],
  [
    'a subscriber of the Flex plan',
    user({ qlCustomerType: 'prepaid', isPrimeSubscriber: 'true' }),
    ['40700100104', 'quoFlex'],
  ],
  [
    'a business',
    user({ qlCustomerType: 'nonquorvel', qlEBUMigrated: true, subscriberType: 'EBU' }),
    ['40700100104', 'ebu'],
  ],
  ['a cable customer', user({ qlCustomerType: 'postpaid', qlCRMRole: 'FixedContractOwner' }), ['40700100104', 'orb']],
  ['a non-customer', user({ qlCustomerType: 'nonquorvel' }), ['nonquorvel']],
  ['a customer whose kind is missing from the file', user({ qlCustomerType: 'hybrid' }), ['40700100104', 'nonquorvel']],
])('selects the tray for %s', (_, customer, cards) => {
  expect(titles(file, customer)).toEqual([cards, ['Deconectare']]);
});

test('offers seamless users a sign-in instead of the log-out', () => {
  const customer = user({ qlCustomerType: 'prepaid' }, { isSeamless: true });
  expect(titles(file, customer)).toEqual([['prepaid'], ['Intră în cont']]);
  expect(getCustomerTray(file, customer, trayLines)?.account.subTray.subTrayItems[0].itemSubTitle).toBe('');
});

test('treats an incomplete entry as missing', () => {
  const customer = user({ qlCustomerType: 'postpaid' });
  expect(titles({ ...file, postpaid: { products: group('Servicii') } }, customer)[0]).toContain('nonquorvel');
  expect(
    getCustomerTray({ postpaid: {}, nonquorvel: { account: group('Contul meu') } }, customer, trayLines),
  ).toBeUndefined();
});
