/*
 * Builds the payloads of the roaming requests from the store and dispatches them. Callers pass at
 * most what the customer chose, and results come back through the store rather than as return
 * values. The line's details are read anew for each call, so a request concerns the line that is
 * selected at that moment.
 */
import { findSelection } from '../../Customer/subscriberService';
import { CountriesActions } from '../../Store/countries';
import { type ActiveOffer, RoamingActions, type RoamingLine } from '../../Store/roamingState';
import { store } from '../../Store/store';

/**
 * The empty object lets callers destructure without a user; the fields are undefined then.
 */
const getLegacyRole = () => store.getState().auth.user?.legacyRole ?? {};

function getRoamingLine(): RoamingLine {
  const { qlCustomerType, qlPhoneNumber, qlSid } = getLegacyRole();
  const bcd = store.getState().dashboard.profile?.billCycleDate;
  return { customerType: qlCustomerType, msisdn: qlPhoneNumber, sid: qlSid, bcd };
}

export const loadEligibleOffers = () => void store.dispatch(RoamingActions.getElligibleRequest(getRoamingLine()));

export const loadTariffs = () => void store.dispatch(CountriesActions.CSRequest(getRoamingLine()));

const loadActiveOffers = () => void store.dispatch(RoamingActions.getActiveOffersListRequest(getRoamingLine()));

/**
 * For when the offers themselves may have changed: neither the tariffs nor the status is requested
 * again.
 */
export function loadAllOffers() {
  loadActiveOffers();
  loadEligibleOffers();
}

/**
 * Also loads the active offers, because their response contains the line's plan, which determines the prices abroad.
 */
export function loadRates() {
  loadActiveOffers();
  loadTariffs();
}

/** Loads everything except the options that the line can buy. */
export function loadRoaming() {
  // Shared by the status and eligibility requests, while loadRates reads the line itself.
  const line = getRoamingLine();
  store.dispatch(RoamingActions.getRoamingStatusRequest(line));
  loadRates();
  store.dispatch(RoamingActions.checkEligibilityRequest(line));
}

/**
 * Takes the current status, not the wanted one: true sends 'deactivateRoaming'.
 */
export function toggleRoaming(isRoaming: boolean) {
  const { auth, roamingState } = store.getState();
  const { username } = auth.user?.webUser ?? {};
  const { qlCRMRole, qlOdsSid, qlOdsBen, qlCid, ancestors } = getLegacyRole();
  // Comes from the loaded status, so both product fields are undefined if there is none. The
  // account number in the payload is taken from the selected entity first, and from the role's
  // ancestors if that has none.
  const { productId, productSpecName } = roamingState.roamingStatus?.roamingData ?? {};
  store.dispatch(
    RoamingActions.changeRoamingStatusRequest({
      ...getRoamingLine(),
      operation: isRoaming ? 'deactivateRoaming' : 'activateRoaming',
      isRoaming,
      role: qlCRMRole,
      qlSsoUsername: username,
      qlOdsBan: (findSelection(auth.selectedEntity, username)?.ban ?? ancestors?.ban)?.crmBanFaId,
      productId,
      productSpecName,
      qlOdsSid,
      qlOdsBen,
      qlOdsCid: qlCid,
    }),
  );
}

export function activateOffer(offerId: ActiveOffer['offerId']) {
  const { auth, roamingState } = store.getState();
  // `customerType` and `sid` follow the spread in the payload and so replace the values from
  // getRoamingLine, even if they are undefined here. The offer is looked up by the text of its ID,
  // so 7 finds '7'; an unknown ID sends undefined.
  const { customerType, sid, qlCid, qlSsoUsername, qlSsoUserRole } = getLegacyRole();
  store.dispatch(
    RoamingActions.activateRoamingOfferRequest({
      ...getRoamingLine(),
      customerType,
      sid,
      offer: roamingState.elligibleOffers?.find((offer) => String(offer.offerId) === String(offerId)),
      cid: qlCid,
      qlSsoUsername: auth.user?.legacyUser ? auth.user.legacyUser.qlSsoUsername : qlSsoUsername,
      qlSsoUserRole,
    }),
  );
}

/**
 * As in activateOffer, `customerType` has to come after the spread to take effect.
 */
export const deactivateOffers = (currentOffers: ActiveOffer[]) =>
  void store.dispatch(
    RoamingActions.deactivateOfferRequest({
      ...getRoamingLine(),
      customerType: getLegacyRole().customerType,
      currentOffers,
    }),
  );
