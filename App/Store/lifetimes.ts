import type * as slices from './slices';

/** When state is reset: when the user selects another line, when they log out, or never. */
export type Lifetime = 'line' | 'session' | 'always';

type Fields<Name extends keyof typeof slices> = (keyof ReturnType<(typeof slices)[Name]>)[];
type Lifetimes = { [Name in keyof typeof slices]: Lifetime | { allExcept: Fields<Name> } };

/**
 * When each slice is reset. Running requests for it are cancelled at the same time. Fields in `allExcept` are only
 * reset at log-out; all others, including new ones, are reset with the line.
 */
export const LIFETIMES: Lifetimes = {
  adobe: 'always',
  alert: 'session',
  app: 'always',
  /** Its own reducer resets it at log-out. */
  auth: 'always',
  billing: 'line',
  /** An order runs to its end, and the bank's page stays open. */
  cart: { allExcept: ['isOrdering', 'order'] },
  cartNotes: 'always',
  catalog: 'line',
  changeYourNumber: 'line',
  countries: 'line',
  creditCards: 'line',
  /** The content files are the same for all lines, and open overlays stay open. */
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
  /** The payment page for a top-up stays open, too. */
  payment: { allExcept: ['rechargeCreditUrl', 'rechargeHtml'] },
  paymentAgreement: 'line',
  /** Kept after a log-out, but only for the user who made them (see `reducers.ts`). */
  paymentLog: 'always',
  paymentModule: 'line',
  pegaPlatform: 'line',
  personalInformation: 'line',
  prConfirmPhoneNumber: 'session',
  prepaidReg: 'session',
  productDetails: 'line',
  profile: 'line',
  /** Users may select a line while ordering a plan, and the bank's page stays open. */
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

/** Returns how long requests for this slice stay valid. */
export function getLifetime(name: keyof Lifetimes): Lifetime {
  const lifetime = LIFETIMES[name];
  return typeof lifetime === 'string' ? lifetime : 'line';
}

export function isResetWithLine(name: keyof Lifetimes, field: string) {
  const lifetime: Lifetime | { allExcept: string[] } = LIFETIMES[name];
  return typeof lifetime === 'string' ? lifetime === 'line' : !lifetime.allExcept.includes(field);
}
