/** What the top-up sheet shows. */
export type TopUpModalContent =
  | 'topUpData'
  | `topUp${'' | 'FAF' | 'NoSavedCard' | 'Success' | 'Failure' | 'NoFunds'}`
  | `topUpScratchCard${'' | 'Success' | 'Failure'}`
  | 'prepaidToFlexHasDebt'
  | 'topUpEiaDebtPaymentSuccess'
  | `activatePrepaidOffer${'' | 'Success' | 'Failure' | 'InsufficientFunds' | 'HasDebt'}`
  | 'activateOfferPaymentWithCard'
  | 'activateOfferNoSavedCard'
  | `quoFlexManualPayment${'' | 'NoSavedCard' | 'Success' | 'Failure' | 'NoFunds'}`;

/** What has come of a change to the credit that comes by itself: for the operator's other apps. */
export type ScheduleOutcome =
  `autoTopUp${'Success' | 'Failure' | 'Edit'}` | 'deletedAutoTopUpDataSuccess' | 'deleteAutoTopUpDataFailure';
