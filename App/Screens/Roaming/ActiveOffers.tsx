import { Section } from '../../Components/Controls/Section';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isPostpaid, isPrepaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import { useAppSelector } from '../../Store/hooks';
import { OptionBenefits } from './benefits';
import { RoamingCollapsible } from './RoamingCollapsible';
import { useOfferDeactivation } from './useOfferDeactivation';

const { Offers: texts } = appStrings;

/** Active options of a contract. Business customers can't end them here. */
export function ActiveOffers({ user }: { user: AppUser }) {
  const activeOffers = useAppSelector(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const options = useAppSelector(({ countries }) => countries.countryData?.offersList);
  const { confirmDeactivation, sheet } = useOfferDeactivation();
  if (isPrepaid(user) || isHybrid(user)) return null;

  const findActiveOffers = (id: string | number) =>
    activeOffers?.filter(({ offerId }) => String(offerId) === String(id)) ?? [];
  const activeOptions = options?.filter(({ offerId }) => findActiveOffers(offerId).length > 0) ?? [];
  return (
    <>
      {activeOptions.length > 0 && (
        <Section title={texts.activeOffersTitle}>
          {activeOptions.map(
            ({ offerId, offerName = '', offerPrice, localCalls, internationalCalls, sms, data }, i) => (
              <RoamingCollapsible
                key={offerId}
                testID={`Roaming-Active-Offer-Expand-${i}`}
                title={offerName}
                price={roamingTexts.perMonth(offerPrice)}
                button={
                  isPostpaid(user)
                    ? {
                        text: texts.deactivateButton,
                        onPress: () => confirmDeactivation(findActiveOffers(offerId).slice(0, 1)),
                        testID: `Roaming-Deactivate-Active-Offer-${i}`,
                      }
                    : undefined
                }
              >
                <OptionBenefits option={{ offerId, localCalls, internationalCalls, sms, data }} />
              </RoamingCollapsible>
            ),
          )}
        </Section>
      )}
      {sheet}
    </>
  );
}
