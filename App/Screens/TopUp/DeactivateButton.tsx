import { ActionButton } from '../../Components/Controls/ActionButton';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import type { OwnOffer } from '../../Store/prepaidOffers';

export interface OfferDeactivation {
  offer: OwnOffer;
  /** Whether only the renewal ends. The offer then stays active until its last day. */
  isRenewalOnly: boolean;
}

interface Props {
  offer: OwnOffer;
  onPress: (deactivation: OfferDeactivation) => void;
  /** Sends the analytics event. */
  onStopRenewal: () => void;
}

/** Ends an offer or its renewal. Hidden if the customer can't do that. */
export function DeactivateButton({ offer, onPress, onStopRenewal }: Props) {
  const { allowOfferDelete, isOpenOffer, isRenewable = false, isRenewalUnknown } = offer;
  if (!allowOfferDelete || isOpenOffer || isRenewalUnknown) return null;
  return (
    <ActionButton
      text={isRenewable ? texts.stopRenewal : texts.deleteOffer}
      type="secondary"
      marginTop={0}
      onPress={() => {
        onPress({ offer, isRenewalOnly: isRenewable });
        if (isRenewable) onStopRenewal();
      }}
    />
  );
}
