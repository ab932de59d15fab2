import { purchasePayload } from './purchaseKind';
import { slice } from './tools/slice';

/** Renewal, prepaid number that moves to a contract, or number from another operator. */
export type Journey = 'RET' | 'MFP' | 'MNP';

/** Keyed by user role. All other roles have a contract, which they can renew. */
const JOURNEYS: Partial<Record<string, Journey>> = { PrepaidUser: 'MFP', NonQuorvelUser: 'MNP', nonQLUser: 'MNP' };

/**
 * The number and contract type that were last sent to digital sales. Plans, prices and orders depend on them. `isConfirmed`
 * is true once the request has succeeded.
 */
export interface Announcement {
  msisdn?: string;
  flowType?: string;
  isConfirmed: boolean;
}

/** Whether digital sales has accepted this contract type for this number, and received no other since. */
export const isAccepted = (
  announced: Announcement | null,
  { flowType, msisdn }: Pick<Announcement, 'flowType' | 'msisdn'>,
) => announced?.isConfirmed === true && announced.flowType === flowType && announced.msisdn === msisdn;

export const INITIAL_STATE = {
  appFlow: null as Journey | null,
  /** Whether the user was vetted before, so that the shop knows their personal code. */
  hasVetting: false,
  /** Whether the user's plan can't be renewed, so that they need a new contract. */
  subscriptionNotEligibleForRET: false,
  /** Whether the number from another operator is prepaid. */
  mnpPrepaid: null as boolean | null,
  /** Whether the vetting is for a contract with a new number. */
  isVettingACQ: null as boolean | null,
  ableToBuyAfterVetting: null as boolean | null,
  /** Null if nothing was sent yet, or if the request failed. */
  announced: null as Announcement | null,
};

export const {
  Types: FlowTypes,
  Actions: FlowActions,
  Selectors,
  reducer: flowReducer,
} = slice('flow', INITIAL_STATE, (on) => ({
  beginPurchase: on(purchasePayload, (_, { purchase }) => ({ isVettingACQ: purchase.isNewNumber })),
  /** Takes a user role, not a journey. */
  setAppFlow: on(
    (appFlow: string) => ({ appFlow }),
    (_, { appFlow }) => ({ appFlow: JOURNEYS[appFlow] ?? 'RET' }),
  ),
  setHasVetting: on(
    (payload: { cnp?: string | boolean }) => ({ payload }),
    (_, { payload }) => ({ hasVetting: Boolean(payload.cnp) }),
  ),
  setSubscriptionNotEligibleForRET: on(
    (isEligible: boolean) => ({ isEligible }),
    (_, { isEligible }) => ({ subscriptionNotEligibleForRET: isEligible }),
  ),
  setMnpPrepaid: on(
    (mnpPrepaid: boolean | null) => ({ mnpPrepaid }),
    (_, { mnpPrepaid }) => ({ mnpPrepaid }),
  ),
  setVettingACQ: on(
    (isVettingACQ: boolean | null) => ({ isVettingACQ }),
    (_, { isVettingACQ }) => ({ isVettingACQ }),
  ),
  setAbleToBuyAfterVetting: on(
    (ableToBuyAfterVetting: boolean | null) => ({ ableToBuyAfterVetting }),
    (_, { ableToBuyAfterVetting }) => ({ ableToBuyAfterVetting }),
  ),
  setAnnounced: on(
    (announced: Announcement | null) => ({ announced }),
    (_, { announced }) => ({ announced }),
  ),

  /** Opens a screen that needs digital sales, and loads the buyer's profile. */
  handlePrimeEntryPoints: on((screenName: string) => ({ screenName })),
  /** Opens the list of phones. */
  phoneToServiceEntryPoint: on((showFlexPromoPhones: boolean) => ({ showFlexPromoPhones })),
}));

/** Used only by the operator's other apps. */
export const FlowSelectors = {
  ...Selectors,
  selectSubscriptionNotEligibleForRet: Selectors.selectSubscriptionNotEligibleForRET,
};
