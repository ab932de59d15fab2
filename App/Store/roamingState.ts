import { amount, anything, boolean, type Infer, list, optional, record, type Schema, text } from './schema';
import { noPayload, slice } from './slice';

/** Whose line is asked about, and what else only some calls need. */
export interface RoamingLine {
  customerType?: string;
  msisdn?: string;
  sid?: string;
  /** The day of the month on which the bill is made. */
  bcd?: number | string;
}

const activeOffer = record({
  offerId: amount,
  instanceId: optional(amount),
  offerName: optional(text),
  offerType: optional(text),
  isNational: optional(boolean),
  allowOfferDelete: optional(boolean),
});
export type ActiveOffer = Infer<typeof activeOffer>;
export const activeOffers = record({
  activeOffersList: list(activeOffer),
  pricePlan: optional(record({ offerId: optional(amount) })),
});
type ActiveOffers = Infer<typeof activeOffers>;

/** As the gateway wants it back when it is bought. */
export const eligibleOffer = record({
  offerId: amount,
  offerName: optional(text),
  matrixId: optional(amount),
  operation: anything,
  applyCharge: anything,
  promoId: anything,
  msgId: anything,
});
export type EligibleOffer = Infer<typeof eligibleOffer>;

/** A business customer's answer also names the product. */
export const statusResponse = record({ isRoaming: boolean }) as Schema<{
  isRoaming: boolean;
  productId?: unknown;
  productSpecName?: unknown;
}>;
interface RoamingStatus {
  /** Whether roaming is on. */
  status: boolean;
  /** Absent between a change and the load that follows it. */
  roamingData?: Infer<typeof statusResponse>;
}

export interface StatusChange extends RoamingLine {
  operation: 'activateRoaming' | 'deactivateRoaming';
  /** As it is before the change. */
  isRoaming: boolean;
  role?: string;
  qlSsoUsername?: string;
  qlOdsBan?: string;
  qlOdsSid?: string;
  qlOdsBen?: string;
  qlOdsCid?: string;
  productId?: unknown;
  productSpecName?: unknown;
}

export interface OfferActivation extends RoamingLine {
  /** Absent when the list of what can be bought has been lost meanwhile. */
  offer?: EligibleOffer;
  cid?: string;
  qlSsoUsername?: string;
  qlSsoUserRole?: string;
}

interface OfferDeactivation extends RoamingLine {
  currentOffers: ActiveOffer[];
}

export const INITIAL_STATE = {
  activeOffersList: null as ActiveOffers | null,
  activeOffersError: null as boolean | null,
  /** Null once a check has failed. */
  eligibilityStatus: true as true | 'loading' | null,
  eligibilityStatusError: null as boolean | null,
  roamingStatus: null as RoamingStatus | null,
  roamingStatusLoading: null as boolean | null,
  /** The status couldn't be loaded, or not be changed. */
  roamingStatusError: null as boolean | null,
  /** The status is being changed, or offers are being ended. */
  roamingLoading: false,
  /** The options that can be bought. */
  elligibleOffers: null as EligibleOffer[] | null,
  eligibleOffersError: null as boolean | null,
  offerLoadingActivation: null as boolean | null,
  offerActivationStatus: null as boolean | null,
  offerActivationError: null as boolean | null,
  activationErrorMessage: null as string | null,
  isOfferDeactivated: null as boolean | null,
};

const removeOffers = (offers: ActiveOffers | null, ended: ActiveOffer['offerId'][]) =>
  offers && {
    ...offers,
    activeOffersList: offers.activeOffersList.filter(({ offerId }) => !ended.includes(offerId)),
  };

export const { Actions: RoamingActions, reducer: roamingReducer } = slice('roamingState', INITIAL_STATE, (on) => ({
  getActiveOffersListRequest: on((data: RoamingLine) => ({ data }), { activeOffersError: null }),
  getActiveOffersListSuccess: on(
    (offers: ActiveOffers) => ({ offers }),
    (_, { offers }) => ({ activeOffersList: offers, activeOffersError: null }),
  ),
  getActiveOffersListFailure: on(noPayload, { activeOffersList: null, activeOffersError: true }),

  checkEligibilityRequest: on((data: RoamingLine) => ({ data }), {
    eligibilityStatus: 'loading',
    eligibilityStatusError: null,
  }),
  checkEligibilitySuccess: on(noPayload, { eligibilityStatus: true, eligibilityStatusError: null }),
  checkEligibilityFailure: on(noPayload, { eligibilityStatus: null, eligibilityStatusError: true }),

  getRoamingStatusRequest: on((data: RoamingLine) => ({ data }), {
    roamingStatus: null,
    roamingStatusLoading: true,
    roamingStatusError: null,
  }),
  getRoamingStatusSuccess: on(
    (roamingData: Infer<typeof statusResponse>) => ({ roamingData }),
    (_, { roamingData }) => ({
      roamingStatus: { status: roamingData.isRoaming, roamingData },
      roamingStatusLoading: false,
      roamingStatusError: false,
    }),
  ),
  getRoamingStatusFailure: on(noPayload, {
    roamingStatus: null,
    roamingStatusLoading: false,
    roamingStatusError: true,
  }),

  /** Whoever closes the sheet meanwhile isn't shown the former status as if it were known. */
  changeRoamingStatusRequest: on((data: StatusChange) => ({ data }), {
    roamingLoading: true,
    roamingStatusLoading: true,
    roamingStatusError: null,
  }),
  changeRoamingStatusSuccess: on(
    (status: boolean) => ({ status }),
    (_, { status }) => ({
      roamingStatus: { status },
      roamingStatusError: false,
      roamingStatusLoading: false,
      roamingLoading: false,
    }),
  ),
  changeRoamingStatusFailure: on(noPayload, {
    roamingStatusError: true,
    roamingStatusLoading: false,
    roamingLoading: false,
  }),
  resetRoamingStatus: on(noPayload, { roamingLoading: false, roamingStatusError: null }),

  getElligibleRequest: on((data: RoamingLine) => ({ data }), { elligibleOffers: null, eligibleOffersError: null }),
  getElligibleSuccess: on(
    (offers: EligibleOffer[]) => ({ offers }),
    (_, { offers }) => ({ elligibleOffers: offers, eligibleOffersError: null }),
  ),
  getElligibleFailure: on(noPayload, { elligibleOffers: null, eligibleOffersError: true }),

  activateRoamingOfferRequest: on((data: OfferActivation) => ({ data }), {
    offerLoadingActivation: true,
    activationErrorMessage: null,
  }),
  activateRoamingOfferSuccess: on(noPayload, {
    offerActivationStatus: true,
    offerActivationError: false,
    offerLoadingActivation: false,
  }),
  activateRoamingOfferFailure: on(
    (activationErrorMessage?: string) => ({ activationErrorMessage }),
    (_, { activationErrorMessage = null }) => ({
      activationErrorMessage,
      offerActivationStatus: false,
      offerActivationError: true,
      offerLoadingActivation: false,
    }),
  ),
  resetActivationRoamingOffer: on(noPayload, {
    offerActivationStatus: null,
    offerActivationError: null,
    offerLoadingActivation: null,
  }),

  deactivateOfferRequest: on((data: OfferDeactivation) => ({ data }), {
    isOfferDeactivated: null,
    roamingLoading: true,
  }),
  deactivateOfferSuccess: on(
    (offerId: ActiveOffer['offerId']) => ({ offerId }),
    ({ activeOffersList }, { offerId }) => ({
      activeOffersList: removeOffers(activeOffersList, [offerId]),
      isOfferDeactivated: true,
      roamingLoading: false,
    }),
  ),
  /** What is left of a prepaid customer's offers the gateway says. */
  deactivateOfferPrepaidSuccess: on(noPayload, { isOfferDeactivated: true, roamingLoading: false }),
  deactivateOfferFailure: on(
    /** Of several some may have ended before one was refused. */
    (ended: ActiveOffer['offerId'][]) => ({ ended }),
    ({ activeOffersList }, { ended }) => ({
      activeOffersList: removeOffers(activeOffersList, ended),
      isOfferDeactivated: false,
      roamingLoading: false,
    }),
  ),
  resetDeactivationOffer: on(noPayload, { isOfferDeactivated: null, roamingLoading: false }),
}));
