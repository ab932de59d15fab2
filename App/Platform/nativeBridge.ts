import { hostBridge } from './hostBridge';
import type { Spec } from './NativeHostBridge';

/** Screens of the host, keyed by the names that the app and the operator's content files use. */
const SCREENS = {
  gifts: 'showLoyalty',
  topup: 'navigateToTopUp',
  magazine: 'showMagazine',
  bonusesAndOptions: 'navToBonusesAndOptions',
  servicesTale: 'showServicesTale',
  billingOverview: 'navigateToBillingOverview',
  userRequests: 'showUserRequests',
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
  showServiceOffer: 'showServiceOffer',
  goToPayBillOwn: 'goToPayBillOwn',
  showTopUpAccountValidity: 'showTopUpAccountValidity',
  showTopUpTransferCredit: 'showTopUpTransferCredit',
  showOffer: 'showOffer',
  navigateToTopupToAnother: 'navigateToTopupToAnother',
} as const satisfies Record<string, keyof Spec>;

/** Functions of the host that don't open a screen. */
const ACTIONS = {
  logOut: 'logOut',
  encryptString: 'encryptString',
  tealiumTrackEvent: 'tealiumTrackEvent',
  tealiumTrackView: 'tealiumTrackView',
  minimizeApp: 'minimizeApp',
  logTealium: 'trackTealium',
  checkAndAskForLocationPermisionIfNeed: 'checkAndAskForLocationPermisionIfNeed',
} as const satisfies Record<string, keyof Spec>;

const OPERATIONS = { ...SCREENS, ...ACTIONS };
type Operations = typeof OPERATIONS;
type HostOperation = keyof Operations;

/** Time that a host screen can take to appear. */
const OPENING_MS = 1000;
let lastOpening = { screen: '', time: Number.NEGATIVE_INFINITY };

/** Remembers that this screen is opening. Returns false if it already was, so that a second tap doesn't open it twice. */
function recordOpening(screen: string) {
  const time = performance.now();
  if (screen === lastOpening.screen && time - lastOpening.time < OPENING_MS) return false;
  lastOpening = { screen, time };
  return true;
}

export const nativeBridge = Object.fromEntries(
  Object.entries(OPERATIONS).map(([name, hostFunction]) => [
    name,
    (...args: unknown[]) => {
      if (Object.hasOwn(SCREENS, name) && !recordOpening([name, ...args].join())) return;
      (hostBridge[hostFunction] as (...args: unknown[]) => void)(...args);
    },
  ]),
) as { [Name in HostOperation]: Spec[Operations[Name]] };

/** Name of a host function that needs no arguments. */
export type HostCall = {
  [Name in HostOperation]: Parameters<(typeof nativeBridge)[Name]> extends [] ? Name : never;
}[HostOperation];
const CALLS_WITH_ARGUMENTS = ['showOffer', 'encryptString', 'tealiumTrackEvent', 'tealiumTrackView'] satisfies Exclude<
  HostOperation,
  HostCall
>[];

/** Whether a name from a content file is a host function that can be called without arguments. */
export const isHostCall = (name: string): name is HostCall =>
  Object.hasOwn(OPERATIONS, name) && !CALLS_WITH_ARGUMENTS.some((other) => other === name);
