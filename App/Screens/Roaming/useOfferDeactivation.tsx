/*
 * Asks for confirmation before offers end and follows the request until they are gone. The caller
 * renders the returned sheet and opens it with a list of offers. Progress, outcome and the active
 * offers come from the store, so the sheet closes on success, or once none of the requested offers
 * is active any more.
 */
import { useEffect, useState } from 'react';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector } from '../../Store/hooks';
import { type ActiveOffer, RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { ConfirmationOverlay } from './ConfirmationOverlay';
import { deactivateOffers } from './requests';

/** `confirmDeactivation` opens the sheet, which asks once for all of the given offers. */
export function useOfferDeactivation({
  onConfirm,
  onPressNo,
}: {
  onConfirm?: () => void;
  onPressNo?: () => void;
} = {}) {
  const outcome = useAppSelector(({ roamingState }) => roamingState.isOfferDeactivated);
  const isOutcomeUnknown = useAppSelector(({ roamingState }) => roamingState.isOutcomeUnknown);
  const isRunning = useAppSelector(({ roamingState }) => roamingState.roamingLoading);
  const activeOffers = useAppSelector(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const [offers, setOffers] = useState<ActiveOffer[]>();
  // The reset goes first because an outcome of true left in the store would keep the new sheet
  // hidden. Closing passes undefined.
  const showSheet = (requestedOffers?: ActiveOffer[]) => {
    store.dispatch(RoamingActions.resetDeactivationOffer());
    setOffers(requestedOffers);
  };
  /** Some offers may have ended although the request failed. A retry skips them. */
  const remainingOffers = offers?.filter(
    ({ offerId }) => activeOffers?.some((activeOffer) => activeOffer.offerId === offerId) ?? true,
  );
  // If offers 1 and 2 were requested and only 2 is still active, a retry sends just 2. As long as
  // the active list is unknown, all of them count as remaining.
  const isFinished = outcome === true || remainingOffers?.length === 0;
  // Drops the finished request, so its offers can't reappear when the outcome is reset.
  useEffect(() => {
    if (isFinished) setOffers(undefined);
  }, [isFinished]);

  const sheet = (
    <ConfirmationOverlay
      isVisible={offers !== undefined && !isFinished}
      title={appStrings.Offers.deactivateMessage}
      message={offers?.map(({ offerName }) => offerName).join('\n') ?? ''}
      loading={isRunning}
      error={outcome === false && (isOutcomeUnknown ? costControlTexts.checkBeforeRetry.delete : true)}
      onConfirm={() => {
        onConfirm?.();
        if (remainingOffers) deactivateOffers(remainingOffers);
      }}
      onPressNo={onPressNo}
      onCloseModal={() => showSheet(undefined)}
    />
  );
  return { confirmDeactivation: showSheet, sheet };
}
