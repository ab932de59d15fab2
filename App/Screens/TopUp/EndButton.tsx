import { ActionButton } from '../../Components/Controls/ActionButton';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import type { OwnOffer } from '../../Store/prepaidOffers';

export interface Ending {
  offer: OwnOffer;
  /** Only the renewal ends: the offer itself stays until its last day. */
  isRenewal: boolean;
}

interface Props {
  offer: OwnOffer;
  onPress: (ending: Ending) => void;
  /** What the analysts are told of a renewal. */
  onStop: () => void;
}

/** Ends an offer, or its renewal, where the customer may. */
export function EndButton({ offer, onPress, onStop }: Props) {
  const { allowOfferDelete, isOpenOffer, isRenewable = false } = offer;
  if (!allowOfferDelete || isOpenOffer) return null;
  return (
    <ActionButton
      text={isRenewable ? texts.stopRenewal : texts.deleteOffer}
      type="secondary"
      marginTop={0}
      onPress={() => {
        onPress({ offer, isRenewal: isRenewable });
        if (isRenewable) onStop();
      }}
    />
  );
}
