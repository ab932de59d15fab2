import type * as slices from './slices';

/** For as long as the chosen line, the customer who is signed in, or always. */
export type Lifetime = 'line' | 'session' | 'always';

type Fields<Name extends keyof typeof slices> = (keyof ReturnType<(typeof slices)[Name]>)[];
type Lifetimes = { [Name in keyof typeof slices]: Lifetime | { allExcept: Fields<Name> } };

/**
 * How long what a slice holds is true: after that it starts anew, and what was asked for it has no answer any more. Where
 * some fields outlive the line they are named, and last for the session: whatever is added later ends with the line.
 */
export const LIFETIMES: Lifetimes = {
  adobe: 'always',
  alert: 'session',
  app: 'always',
  auth: 'always',
  billing: 'line',
  /** An order goes on: the bank's page must not vanish under its customer's hands. */
  cart: { allExcept: ['checkoutSummary', 'isChargeOpen', 'eshop3DS', 'newCardHtml', 'newCardUrl'] },
  cartNotes: 'always',
  catalog: 'line',
  changeYourNumber: 'line',
  countries: 'line',
  creditCards: 'line',
  /** The files are the same for everybody, and what is open stays open. */
  dashboard: {
    allExcept: [
      'AdobeVisible',
      'backPressed',
      'config',
      'IDSVisible',
      'labels',
      'trayConfig',
      'trayError',
      'trayVisible',
    ],
  },
  deeplink: 'always',
  drafts: { allExcept: ['repair', 'sent'] },
  FAQ: { allExcept: ['error', 'isKiruOn'] },
  flexLanding: 'always',
  flow: 'line',
  identity: 'session',
  navigation: 'always',
  offerInAdvance: 'line',
  /** The gateway's page for a recharge stays open as well. */
  payment: { allExcept: ['rechargeCreditUrl', 'rechargeHtml'] },
  paymentAgreement: 'line',
  paymentModule: 'line',
  /** Whoever comes back after a log-out finds what they have paid, and nobody else does: reducers.ts. */
  payments: 'always',
  pegaPlatform: 'line',
  personalInformation: 'line',
  prConfirmPhoneNumber: 'session',
  prepaidReg: 'session',
  productDetails: 'line',
  profile: 'line',
  /** A number is chosen on the way to a plan, and an order goes on. */
  quoFlex: {
    allExcept: [
      'addNewCardHtml',
      'addNewCardUrl',
      'flexOffers',
      'flexUrl3DS',
      'flowType',
      'isModalVisible',
      'isOutcomeUnknown',
      'migratedNoType',
      'modalContent',
      'orderId',
      'portInData',
      'selectedFlexOffer',
      'selectedSubscriber',
      'serverError',
      'showFlexJourneyDebtPaymentSuccess',
    ],
  },
  quorvelTv: 'line',
  quoZoomPlatform: 'session',
  requireService: 'session',
  roamingState: 'line',
  session: 'session',
  simOnly: 'line',
  simReplacement: 'line',
  subscription: 'line',
  tabBar: 'always',
  tealium: 'session',
  topUp: 'line',
  upload: 'session',
  user: 'session',
  volte: 'line',
};

/** A customer who has asked for something of a slice waits for the answer as long. */
export function getLifetime(name: keyof Lifetimes): Lifetime {
  const lifetime = LIFETIMES[name];
  return typeof lifetime === 'string' ? lifetime : 'line';
}

/** Whether this field starts anew with another line. */
export function isResetWithLine(name: keyof Lifetimes, field: string) {
  const lifetime: Lifetime | { allExcept: string[] } = LIFETIMES[name];
  return typeof lifetime === 'string' ? lifetime === 'line' : !lifetime.allExcept.includes(field);
}
