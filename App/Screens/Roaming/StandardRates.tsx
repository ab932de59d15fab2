/*
 * Shows what a stay in the country costs without an option, as one collapsible with the zone's
 * rates or one for each pack. The tariffs and the active offers arrive by separate requests, and
 * getCountryRates combines them on each render. A postpaid customer sees a placeholder until the
 * plan is settled, because the plan decides between packs and rates.
 */
import { Section } from '../../Components/Controls/Section';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import type { AppUser } from '../../Customer/appUser';
import { isPostpaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { PackBenefits, ZoneRates } from './benefits';
import { getCountryRates } from './countryOffers';
import { RoamingCollapsible } from './RoamingCollapsible';
import { RoamingErrorContainer } from './RoamingErrorContainer';
import { loadRates } from './requests';

const { standardRates: texts } = appStrings;

/** Rates in a country for customers without a roaming option. */
export function StandardRates({ user, country }: { user: AppUser; country: Country }) {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const activeOffersList = useAppSelector(({ roamingState }) => roamingState.activeOffersList);
  // An error counts as settled too, otherwise the placeholder would stay after a failed request.
  // The list is then still null, so a country with packs gives `{ packs: [] }` and the customer
  // gets the error with its retry button.
  const isPlanKnown = useAppSelector(({ roamingState }) => roamingState.activeOffersError || activeOffersList !== null);
  const isLoading = useAppSelector(({ countries }) => countries.loading);
  // Falsy before the tariffs have arrived, and also if the country's zone isn't among the rates.
  // The whole section including its title is left out then. The retry button calls loadRates,
  // which requests both inputs again, since an empty pack list can come from either of them.
  const prices = tariffs && getCountryRates(country, tariffs, { activeOffersList }, isPostpaid(user));
  if (!prices) return null;
  return (
    <Section title={texts.BuyStandardRates}>
      {isPostpaid(user) && !isPlanKnown ? (
        <Placeholder>
          <Shimmer height={220} />
        </Placeholder>
      ) : 'rates' in prices ? (
        <RoamingCollapsible title={texts.standardRatesTitle} testID="Roaming-Standard-Rates">
          <ZoneRates rates={prices.rates} country={country.countryName} />
        </RoamingCollapsible>
      ) : prices.packs.length === 0 ? (
        <RoamingErrorContainer
          errorMessage={texts.standardRatesErrorMessage}
          testID="Roaming-Standard-Rates-Error"
          button={{
            text: texts.standardRatesRetryButton,
            onPress: loadRates,
            loading: isLoading,
            testID: 'Roaming-Standard-Rates-Error-Button',
          }}
        />
      ) : (
        prices.packs
          .filter(({ voice, data }) => voice || data)
          .map((pack, i) => (
            <RoamingCollapsible
              key={`${pack.title}${pack.price}`}
              title={pack.title ?? ''}
              price={roamingTexts.perPack(pack.price)}
              testID={`Roaming-Packs-${i}`}
            >
              <PackBenefits pack={pack} />
            </RoamingCollapsible>
          ))
      )}
    </Section>
  );
}
