import {
  amount,
  anything,
  boolean,
  date,
  type Infer,
  listOrEmpty,
  nullable,
  optional,
  record,
  type Schema,
  text,
} from './tools/schema';
import { noPayload, slice } from './tools/slice';

/** Identifies the line. Some requests need only a part of the fields. */
export interface RoamingLine {
  customerType?: string;
  msisdn?: string;
  sid?: string;
  /** Bill cycle date: the day of the month. */
  bcd?: number | string;
}

const activeOffer = record({
  offerId: amount,
  instanceId: optional(amount),
  offerName: nullable(text),
  offerType: nullable(text),
  isNational: optional(boolean),
  isRenewable: optional(boolean),
  allowOfferDelete: optional(boolean),
  startDate: nullable(date),
});
export type ActiveOffer = Infer<typeof activeOffer>;
export const activeOffers = record({
  activeOffersList: listOrEmpty(activeOffer),
  pricePlan: optional(record({ offerId: optional(amount) })),
});
type ActiveOffers = Infer<typeof activeOffers>;

/** The gateway expects the same fields when the offer is bought. */
export const eligibleOffer = record({
  offerId: amount,
  offerName: nullable(text),
  matrixId: optional(amount),
  operation: anything,
  applyCharge: anything,
  promoId: anything,
  msgId: anything,
});
export type EligibleOffer = Infer<typeof eligibleOffer>;

/** `productId` and `productSpecName` are only returned for business customers. */
export const statusResponse = record({ isRoaming: boolean }) as Schema<{
  isRoaming: boolean;
  productId?: unknown;
  productSpecName?: unknown;
}>;
interface RoamingStatus {
  status: boolean;
  /** Missing after a change, until the status is reloaded. */
  roamingData?: Infer<typeof statusResponse>;
}

export interface StatusChange extends RoamingLine {
  operation: 'activateRoaming' | 'deactivateRoaming';
  /** Status before the change. */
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
  /** Missing if the offer is no longer available. */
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
  /** Null if the check failed. */
  eligibilityStatus: true as true | 'loading' | null,
  eligibilityStatusError: null as boolean | null,
  roamingStatus: null as RoamingStatus | null,
  roamingStatusLoading: null as boolean | null,
  roamingStatusError: null as boolean | null,
  /** Set while the status is changed or offers are ended. */
  roamingLoading: false,
  elligibleOffers: null as EligibleOffer[] | null,
  eligibleOffersError: null as boolean | null,
  offerLoadingActivation: null as boolean | null,
  offerActivationStatus: null as boolean | null,
  offerActivationError: null as boolean | null,
  activationErrorMessage: null as string | null,
  isOfferDeactivated: null as boolean | null,
  /** Whether the offer may have been ended although `isOfferDeactivated` is false. */
  isOutcomeUnknown: false,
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

  /** Sets `roamingStatusLoading`, so that users who close the sheet don't see the previous status. */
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
  /** Doesn't change the list, because it is reloaded for prepaid customers. */
  deactivateOfferPrepaidSuccess: on(noPayload, { isOfferDeactivated: true, roamingLoading: false }),
  deactivateOfferFailure: on(
    /** `ended` contains the offers that were ended before the error. */
    (ended: ActiveOffer['offerId'][], isOutcomeUnknown = false) => ({ ended, isOutcomeUnknown }),
    ({ activeOffersList }, { ended, isOutcomeUnknown }) => ({
      activeOffersList: removeOffers(activeOffersList, ended),
      isOfferDeactivated: false,
      isOutcomeUnknown,
      roamingLoading: false,
    }),
  ),
  resetDeactivationOffer: on(noPayload, { isOfferDeactivated: null, roamingLoading: false }),
  /** Dispatched when the screen closes. */
  resetRoaming: on(noPayload, INITIAL_STATE),
}));
