import type { ItemNavigation } from '../Customer/dashboardContent';
import { type ContentItem, getContentTarget, getTrayTarget } from './contentTarget';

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
  ['a page of the content', page, silver, { route: 'DashboardWebviewScreen', params: { extraInfo: page.extraInfo } }],
  ['the club', club, silver, { route: 'DashboardWebviewScreenLoyalty', params: { item: club } }],
  ['a screen that the shop prepares', inApp('VoLTEScreen'), silver, { entryPoint: 'VoLTEScreen' }],
  ['any other screen', inApp('RoamingScreen'), silver, { route: 'RoamingScreen' }],
  ['the questions', item({ type: 'inapp', screenName: 'FAQScreen', seeFaqsOnly: true }), silver, ALL_QUESTIONS],
  ['top-up of a prepaid customer', inApp('topup'), prepaid, { topUp: 'topUpFAF' }],
  ['top-up of anybody else', inApp('topup'), silver, { host: 'topup' }],
  ['the options of a prepaid customer', inApp('bonusesAndOptions'), prepaid, { topUpTab: 1 }],
  ['another number', inApp('topuptoanother'), silver, { host: 'navigateToTopupToAnother' }],
  ['offers', inApp('showOffersForYou'), silver, { host: 'showOffersForYou' }],
  ['offers without a password', inApp('showOffersForYou', true), seamless, { host: 'navigateToBEO' }],
  ['a web page', shops, silver, { page: 'https://shops.example/' }],
  ['a web page that needs a password', shops, seamless, { signInFor: '', title: 'Titlu' }],
  ['a screen of the host that needs one', inApp('topuptoanother', true), seamless, { signInFor: 'topuptoanother' }],
  ['an address', item({ type: 'link', url: 'tel:222' }), silver, { link: 'tel:222' }],
  ['a name that every record has', inApp('constructor'), prepaid, undefined],
  ['an operation that needs a value', inApp('showOffer'), silver, undefined],
  ['nothing', { extraInfo: {} }, silver, undefined],
])('the discovery area leads to %s', (_, pressed, user, target) => {
  const found = getContentTarget(pressed, 'discovery', { user, isNewTopUpOn: true });
  if (target) expect(found).toMatchObject(target);
  else expect(found).toBeUndefined();
});

test('a tile leads to no screen of the host', () => {
  expect(getContentTarget(inApp('bonusesAndOptions'), 'tile', { user: silver })).toBeUndefined();
});

test.each([
  ['logOut', silver, { signInFor: '' }],
  ['showQuorvelTV', silver, { route: 'QuorvelTvScreen' }],
  ['showQuorvelTV', seamless, { signInFor: 'QuorvelTv', title: '' }],
  ['showSettings', seamless, { host: 'showSettings' }],
  ['RoamingScreen', silver, undefined],
  ['toString', silver, undefined],
])('the tray’s "%s"', (pageName, user, target) => {
  expect(getTrayTarget(pageName, user)).toEqual(target);
});
