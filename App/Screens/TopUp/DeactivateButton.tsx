import { ActionButton } from '../../Components/Controls/ActionButton';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import type { OwnOffer } from '../../Store/prepaidOffers';

export interface OfferDeactivation {
  offer: OwnOffer;
  /** Only the renewal ends: the offer itself stays until its last day. */
  isRenewalOnly: boolean;
}

interface Props {
  offer: OwnOffer;
  onPress: (deactivation: OfferDeactivation) => void;
  /** What the analysts are told of a renewal. */
  onStopRenewal: () => void;
}

/** Ends an offer, or its renewal, where the customer may. */
export function DeactivateButton({ offer, onPress, onStopRenewal }: Props) {
  const { allowOfferDelete, isOpenOffer, isRenewable = false } = offer;
  if (!allowOfferDelete || isOpenOffer) return null;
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
