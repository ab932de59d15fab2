import { slice } from './slice';

/** A renewal on the buyer's own number, a prepaid number that moves to a plan, a number brought from elsewhere. */
export type Journey = 'RET' | 'MFP' | 'MNP';

/** By user role; all others are customers with a plan. */
const JOURNEYS: Partial<Record<string, Journey>> = { PrepaidUser: 'MFP', NonQuorvelUser: 'MNP', nonQLUser: 'MNP' };

/** Who buys, and for which contract: plans, prices and orders are for that. */
export interface Announcement {
  msisdn?: string;
  flowType?: string;
  isHeard: boolean;
}

export const INITIAL_STATE = {
  appFlow: null as Journey | null,
  /** The shop knows the buyer's personal code: it has examined them before. */
  hasVetting: false,
  /** The plan can't be renewed, and the buyer goes on with a new contract. */
  subscriptionNotEligibleForRET: false,
  /** The number brought from elsewhere is a prepaid one. */
  mnpPrepaid: null as boolean | null,
  /** The buyer is examined for a contract on a new number. */
  isVettingACQ: null as boolean | null,
  ableToBuyAfterVetting: null as boolean | null,
  /** What digital sales was told last; null: nothing, or it was refused. */
  announced: null as Announcement | null,
};

export const {
  Types: FlowTypes,
  Actions: FlowActions,
  Selectors,
  reducer: flowReducer,
} = slice('flow', INITIAL_STATE, (on) => ({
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

  /** Opens a screen of the shop or of an account service, whose back end learns who comes. */
  handlePrimeEntryPoints: on((screenName: string) => ({ screenName })),
  /** Opens the list of phones. */
  phoneToServiceEntryPoint: on((showFlexPromoPhones: boolean) => ({ showFlexPromoPhones })),
}));

export const FlowSelectors = {
  ...Selectors,
  selectSubscriptionNotEligibleForRet: Selectors.selectSubscriptionNotEligibleForRET,
};
