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

/** Result of changing a recurring top-up. Used only by the operator's other apps. */
export type ScheduleOutcome =
  `autoTopUp${'Success' | 'Failure' | 'Edit'}` | 'deletedAutoTopUpDataSuccess' | 'deleteAutoTopUpDataFailure';
