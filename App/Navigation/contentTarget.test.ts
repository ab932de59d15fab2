import type { ContentItem, ItemNavigation } from '../Customer/dashboardContent';
import { getContentTarget, getTrayTarget } from './contentTarget';

jest.mock('../Theme/device', () => ({ IS_IOS_DEVICE: false }));

const silver = { isSeamless: false, legacyRole: { qlCustomerType: 'postpaid' } };
const seamless = { ...silver, isSeamless: true };
const prepaid = { isSeamless: false, legacyRole: { qlCustomerType: 'prepaid' } };
const item = (navigation: ItemNavigation): ContentItem => ({ extraInfo: { title: 'Titlu', navigation } });
const inApp = (screenName: string, isSilverLoginRequired = false) =>
  item({ type: 'inapp', screenName, isSilverLoginRequired });
const club = inApp('DashboardWebviewScreenLoyalty');
const page = inApp('DashboardWebviewScreen');
const shops = item({ type: 'webview', url: 'https://shops.example/', isSilverLoginRequired: true });

const ALL_QUESTIONS = { questions: { seeFaqsOnly: true } };

test.each([
  ['a page of the content', page, silver, { route: ['DashboardWebviewScreen', { extraInfo: page.extraInfo }] }],
  ['the loyalty club', club, silver, { route: ['DashboardWebviewScreenLoyalty', { item: club }] }],
  ['a screen that needs the shop’s back end', inApp('VoLTEScreen'), silver, { entryPoint: 'VoLTEScreen' }],
  ['any other screen', inApp('RoamingScreen'), silver, { route: ['RoamingScreen'] }],
  ['the FAQ', item({ type: 'inapp', screenName: 'FAQScreen', seeFaqsOnly: true }), silver, ALL_QUESTIONS],
  ['the top-up sheet for a prepaid customer', inApp('topup'), prepaid, { topUp: 'topUpFAF' }],
  ['the host’s top-up screen for other customers', inApp('topup'), silver, { host: 'topup' }],
  ['the options tab for a prepaid customer', inApp('bonusesAndOptions'), prepaid, { topUpTab: 1 }],
  [
    'the host’s top-up screen for another number',
    inApp('topuptoanother'),
    silver,
    { host: 'navigateToTopupToAnother' },
  ],
  ['the host’s offers', inApp('showOffersForYou'), silver, { host: 'showOffersForYou' }],
  [
    'the host’s offers for a user without a password',
    inApp('showOffersForYou', true),
    seamless,
    { host: 'navigateToBEO' },
  ],
  ['a web page', shops, silver, { page: 'https://shops.example/' }],
  ['the sign-in for a web page that needs a password', shops, seamless, { signInFor: '', title: 'Titlu' }],
  [
    'the sign-in for a host screen that needs a password',
    inApp('topuptoanother', true),
    seamless,
    { signInFor: 'topuptoanother' },
  ],
  [
    'the sign-in for an item without a title',
    { extraInfo: { navigation: { type: 'webview', isSilverLoginRequired: true } } },
    seamless,
    { signInFor: '', title: '' },
  ],
  ['a phone number', item({ type: 'link', url: 'tel:222' }), silver, { link: 'tel:222' }],
  ['a screen that usually gets parameters', inApp('VettingScreen'), silver, { route: ['VettingScreen'] }],
  ['nothing for the sign-in page, which needs an address', inApp('SSOScreen'), silver, undefined],
  ['nothing for the name of a built-in property', inApp('constructor'), prepaid, undefined],
  ['nothing for a host function that needs an argument', inApp('showOffer'), silver, undefined],
  ['nothing for an item without a target', { extraInfo: {} }, silver, undefined],
])('opens %s from the discovery area', (_, contentItem, user, target) => {
  const result = getContentTarget(contentItem, 'discovery', { user, isNewTopUpOn: true });
  if (target) expect(result).toMatchObject(target);
  else expect(result).toBeUndefined();
});

test("doesn't open host screens from a tile", () => {
  expect(getContentTarget(inApp('bonusesAndOptions'), 'tile', { user: silver })).toBeUndefined();
});

test.each([
  ['logOut', silver, { signInFor: '' }],
  ['showQuorvelTV', silver, { route: ['QuorvelTvScreen'] }],
  ['showQuorvelTV', seamless, { signInFor: 'QuorvelTv', title: '' }],
  ['showSettings', seamless, { host: 'showSettings' }],
  ['RoamingScreen', silver, undefined],
  ['toString', silver, undefined],
])('finds the target of the tray card "%s"', (pageName, user, target) => {
  expect(getTrayTarget(pageName, user)).toEqual(target);
});
