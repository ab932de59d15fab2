import { costControlTagging } from '../../Analytics/costControlEvents';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isPrepaid } from '../../Customer/kinds';
import { roamingTexts as texts } from '../../Localisation/roamingTexts';
import { useAppSelector } from '../../Store/hooks';
import { RoamingErrorContainer } from './RoamingErrorContainer';
import { useOfferDeactivation } from './useOfferDeactivation';

/** Offers to delete a prepaid customer's national offers, because standard roaming rates don't apply with them. */
export function NationalOffers({ user }: { user: AppUser }) {
  const activeOffers = useAppSelector(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const { confirmDeactivation, sheet } = useOfferDeactivation({
    onConfirm: costControlTagging.onConfirmDeactivateClick,
    onPressNo: costControlTagging.onQuitDeactivateClick,
  });
  if (!isPrepaid(user) && !isHybrid(user)) return null;

  const national = activeOffers?.filter(({ isNational, allowOfferDelete }) => isNational && allowOfferDelete) ?? [];
  const deleteOffers = () => {
    costControlTagging.onDeleteOfferClick();
    confirmDeactivation(national);
  };
  return (
    <>
      {national.length > 0 && (
        <RoamingErrorContainer
          isWarning
          errorMessage={texts.nationalOffer}
          button={{ text: texts.deleteOffer, onPress: deleteOffers, testID: 'Roaming-National-Offer-Deactivation' }}
        />
      )}
      {sheet}
    </>
  );
}
