import { useEffect, useState } from 'react';
import { appStrings } from '../../Localisation/appStrings';
import { useAppSelector } from '../../Store/hooks';
import { type ActiveOffer, RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { ConfirmationOverlay } from './ConfirmationOverlay';
import { deactivateOffers } from './requests';

/** `askToEnd` asks in the sheet whether these offers are to end, all of them or none. */
export function useDeactivation({ onConfirm, onPressNo }: { onConfirm?: () => void; onPressNo?: () => void } = {}) {
  const outcome = useAppSelector(({ roamingState }) => roamingState.isOfferDeactivated);
  const isRunning = useAppSelector(({ roamingState }) => roamingState.roamingLoading);
  const active = useAppSelector(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const [offers, setOffers] = useState<ActiveOffer[]>();
  const close = () => setOffers(undefined);
  /** Those that ended before another was refused, or though the answer was lost, aren't there to be ended again. */
  const left = offers?.filter(({ offerId }) => active?.some((one) => one.offerId === offerId) ?? true);
  const isOver = outcome === true || left?.length === 0;
  useEffect(() => {
    if (isOver) setOffers(undefined);
  }, [isOver]);

  const askToEnd = (asked: ActiveOffer[]) => {
    store.dispatch(RoamingActions.resetDeactivationOffer());
    setOffers(asked);
  };
  const sheet = (
    <ConfirmationOverlay
      isVisible={offers !== undefined && !isOver}
      title={appStrings.Offers.deactivateMessage}
      message={offers?.map(({ offerName }) => offerName).join('\n') ?? ''}
      loading={isRunning}
      error={outcome === false}
      onConfirm={() => {
        onConfirm?.();
        if (left) deactivateOffers(left);
      }}
      onPressNo={onPressNo}
      onCloseModal={close}
    />
  );
  return { askToEnd, sheet };
}
