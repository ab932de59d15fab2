import { Section } from '../../Components/Controls/Section';
import type { AppUser } from '../../Customer/appUser';
import { isHybrid, isPostpaid, isPrepaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import { useAppSelector } from '../../Store/hooks';
import { OptionBenefits } from './benefits';
import { RoamingCollapsible } from './RoamingCollapsible';
import { useDeactivation } from './useDeactivation';

const { Offers: texts } = appStrings;

/** The options that run on a contract. A business's end where they were ordered. */
export function ActiveOffers({ user }: { user: AppUser }) {
  const active = useAppSelector(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const options = useAppSelector(({ countries }) => countries.countryData?.offersList);
  const { askToEnd, sheet } = useDeactivation();
  if (isPrepaid(user) || isHybrid(user)) return null;

  const running = (id: string | number) => active?.filter(({ offerId }) => String(offerId) === String(id)) ?? [];
  const shown = options?.filter(({ offerId }) => running(offerId).length > 0) ?? [];
  return (
    <>
      {shown.length > 0 && (
        <Section title={texts.activeOffersTitle}>
          {shown.map(({ offerId, offerName = '', offerPrice, localCalls, internationalCalls, sms, data }, i) => (
            <RoamingCollapsible
              key={offerId}
              testID={`Roaming-Active-Offer-Expand-${i}`}
              title={offerName}
              price={roamingTexts.perMonth(offerPrice)}
              button={
                isPostpaid(user)
                  ? {
                      text: texts.deactivateButton,
                      onPress: () => askToEnd(running(offerId).slice(0, 1)),
                      testID: `Roaming-Deactivate-Active-Offer-${i}`,
                    }
                  : undefined
              }
            >
              <OptionBenefits option={{ offerId, localCalls, internationalCalls, sms, data }} />
            </RoamingCollapsible>
          ))}
        </Section>
      )}
      {sheet}
    </>
  );
}
