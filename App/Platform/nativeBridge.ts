import { hostBridge } from './hostBridge';
import type { Spec } from './NativeHostBridge';

/** Names under which the app and the operator's content files ask for functions of the host. */
const OPERATIONS = {
  gifts: 'showLoyalty',
  topup: 'navigateToTopUp',
  magazine: 'showMagazine',
  bonusesAndOptions: 'navToBonusesAndOptions',
  servicesTale: 'showServicesTale',
  billingOverview: 'navigateToBillingOverview',
  userRequests: 'showUserRequests',
  logOut: 'logOut',
  showUserElectronicBill: 'showUserElectronicBill',
  showAccountSpecialist: 'showAccountSpecialist',
  showSettings: 'showSettings',
  updateProfile: 'updateProfile',
  showCreditCard: 'showCreditCard',
  showQuorvelTV: 'showQuorvelTV',
  payAnotherBill: 'payAnotherBill',
  getPayBillOption: 'getPayBillOption',
  goToOwnRecharge: 'goToOwnRecharge',
  showOffersForYou: 'showOffersForYou',
  navigateToBEO: 'navigateToBEO',
  showCallDetails: 'showCallDetails',
  showMyProfile: 'showMyProfile',
  encryptString: 'encryptString',
  tealiumTrackEvent: 'tealiumTrackEvent',
  tealiumTrackView: 'tealiumTrackView',
  showServiceOffer: 'showServiceOffer',
  goToPayBillOwn: 'goToPayBillOwn',
  showTopUpAccountValidity: 'showTopUpAccountValidity',
  showTopUpTransferCredit: 'showTopUpTransferCredit',
  showOffer: 'showOffer',
  navigateToTopupToAnother: 'navigateToTopupToAnother',
  minimizeApp: 'minimizeApp',
  logTealium: 'trackTealium',
  checkAndAskForLocationPermisionIfNeed: 'checkAndAskForLocationPermisionIfNeed',
} as const satisfies Record<string, keyof Spec>;

type Operations = typeof OPERATIONS;
export type HostOperation = keyof Operations;

export const nativeBridge = Object.fromEntries(
  Object.entries(OPERATIONS).map(([name, hostFunction]) => [
    name,
    (...args: unknown[]) => (hostBridge[hostFunction] as (...args: unknown[]) => void)(...args),
  ]),
) as { [Name in HostOperation]: Spec[Operations[Name]] };

/** Content files name operations: only one of the table is ever called. */
export const isHostOperation = (name: string): name is HostOperation => Object.hasOwn(OPERATIONS, name);
