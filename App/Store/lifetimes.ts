import type * as slices from './slices';

/** For as long as the chosen line, the customer who is signed in, or always. */
export type Life = 'line' | 'session' | 'always';

type Fields<Name extends keyof typeof slices> = (keyof ReturnType<(typeof slices)[Name]>)[];
type Lifetimes = { [Name in keyof typeof slices]: Life | Fields<Name> | { allBut: Fields<Name> } };

/**
 * How long what a slice holds is true: after that it starts anew, and what was asked for it has no answer any more. Where
 * only some fields belong to the line they are named, with the flags of what is under way; the others last for the session.
 */
export const LIFETIMES: Lifetimes = {
  adobe: 'always',
  alert: 'session',
  app: 'always',
  auth: 'always',
  billing: 'line',
  /** An order goes on: the bank's page must not vanish under its customer's hands. */
  cart: { allBut: ['checkoutSummary', 'eshop3DS', 'newCardHtml', 'newCardUrl'] },
  cartNotes: 'always',
  catalog: 'line',
  changeYourNumber: 'line',
  countries: 'line',
  creditCards: 'line',
  dashboard: [
    'profile',
    'costControl',
    'payment',
    'dashboardConfig',
    'isCostControlTagged',
    'loading',
    'error',
    'contentError',
    'trayLoading',
    'paymentLoading',
    'paymentError',
    'paymentErrorMessage',
  ],
  deeplink: 'always',
  drafts: ['buyer', 'delivery'],
  FAQ: ['FAQList', 'loading'],
  flexLanding: 'always',
  flow: 'line',
  identity: 'session',
  navigation: 'always',
  offerInAdvance: 'line',
  /** The gateway's page for a recharge stays open as well. */
  payment: { allBut: ['rechargeCreditUrl', 'rechargeHtml'] },
  paymentAgreement: 'line',
  paymentModule: 'line',
  payments: 'session',
  pegaPlatform: 'line',
  personalInformation: 'line',
  prConfirmPhoneNumber: 'session',
  prepaidReg: 'session',
  productDetails: 'line',
  profile: 'line',
  quoFlex: [
    'cartItems',
    'deliveryDraft',
    'hasCartFailed',
    'hasPlanFailed',
    'isPrepaidToFlexEnabled',
    'loading',
    'personData',
    'personDraft',
    'primeOrder',
    'quoFlexScheduleId',
    'quoFlexStatusData',
    'setMeanwhile',
    'shippingAddress',
  ],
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
export function lifeOf(name: keyof Lifetimes): Life {
  const life = LIFETIMES[name];
  return typeof life === 'string' ? life : 'line';
}

/** Whether this field starts anew with another line. */
export function isOfLine(name: keyof Lifetimes, field: string) {
  const life: Life | string[] | { allBut: string[] } = LIFETIMES[name];
  if (typeof life === 'string') return life === 'line';
  return Array.isArray(life) ? life.includes(field) : !life.allBut.includes(field);
}
