import type * as features from './slices';

/** A slice whole, or those of its fields that belong to the line. */
type OfOneLine = { [Name in keyof typeof features]?: 'whole' | (keyof ReturnType<(typeof features)[Name]>)[] };

/** What was loaded for one line starts anew when another is chosen. A feature joins by its line. */
export const OF_ONE_LINE: OfOneLine = {
  billing: 'whole',
  cart: 'whole',
  catalog: 'whole',
  changeYourNumber: 'whole',
  countries: 'whole',
  creditCards: 'whole',
  dashboard: ['profile', 'costControl', 'payment', 'dashboardConfig', 'isCostControlTagged'],
  FAQ: ['FAQList'],
  flow: 'whole',
  offerInAdvance: 'whole',
  payment: 'whole',
  paymentAgreement: 'whole',
  paymentModule: 'whole',
  pegaPlatform: 'whole',
  personalInformation: 'whole',
  productDetails: 'whole',
  profile: 'whole',
  quoFlex: [
    'cartItems',
    'deliveryDraft',
    'isPrepaidToFlexEnabled',
    'personData',
    'personDraft',
    'primeOrder',
    'quoFlexScheduleId',
    'quoFlexStatusData',
    'shippingAddress',
  ],
  quorvelTv: 'whole',
  roamingState: 'whole',
  simOnly: 'whole',
  simReplacement: 'whole',
  subscription: 'whole',
  topUp: 'whole',
  volte: 'whole',
};
