import { useEffect, useState } from 'react';
import { Section } from '../../Components/Controls/Section';
import { usePriceReload } from '../../Components/Frame/usePriceReload';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import type { AppUser } from '../../Customer/appUser';
import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import type { Country, RoamingOption } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { OptionBenefits } from './benefits';
import { getCountryOptions } from './countryOffers';
import { PaymentOverlay } from './PaymentOverlay';
import { RoamingCollapsible } from './RoamingCollapsible';

const { Offers: texts } = appStrings;

export function CountryOptions({ user, country }: { user: AppUser; country: Country }) {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const elligibleOffers = useAppSelector(({ roamingState }) => roamingState.elligibleOffers);
  const hasFailed = useAppSelector(({ roamingState }) => roamingState.eligibleOffersError);
  const [offer, setOffer] = useState<RoamingOption>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const currentOffer = tariffs?.offersList?.find(({ offerId }) => offerId === offer?.offerId) ?? offer;
  usePriceReload('roaming options');
  const hasOutcome = useAppSelector(({ roamingState }) => roamingState.offerActivationStatus !== null);
  // Reopens the sheet if the result arrives after the user has closed it. If they have left the screen, a saga reports
  // a failure.
  useEffect(() => {
    if (hasOutcome) setSheetOpen(true);
  }, [hasOutcome]);
  useEffect(() => () => void store.dispatch(RoamingActions.resetActivationRoamingOffer()), []);
  const openPurchaseSheet = (option: RoamingOption) => {
    const isRunning = store.getState().roamingState.offerLoadingActivation && option.offerId === offer?.offerId;
    // Clears the result of the previous purchase. A purchase that is still running stays, so that the user can't buy
    // the same option twice.
    if (!isRunning) store.dispatch(RoamingActions.resetActivationRoamingOffer());
    setOffer(option);
    setSheetOpen(true);
  };

  const options = tariffs ? getCountryOptions(country, tariffs, { elligibleOffers }) : [];
  const isLoading = elligibleOffers === null && !hasFailed && (country.RelatedOffers?.length ?? 0) > 0;
  return (
    <>
      {(options.length > 0 || isLoading) && (
        <Section title={texts.roamingOffers}>
          {isLoading && (
            <Placeholder>
              <Shimmer height={220} />
            </Placeholder>
          )}
          {options.map((option, i) => (
            <RoamingCollapsible
              key={option.offerId}
              testID={`Roaming-Offers-${i + 1}`}
              title={option.offerName ?? ''}
              price={roamingTexts.perMonth(option.offerPrice)}
              isRecommended={i === 0}
              button={{
                text: texts.chooseOption,
                disabled: option.offerPrice === undefined,
                onPress: () => openPurchaseSheet(option),
                testID: `Roaming-offers-Button-${i + 1}`,
              }}
            >
              <OptionBenefits option={option} />
            </RoamingCollapsible>
          ))}
        </Section>
      )}
      {currentOffer && (
        <PaymentOverlay visible={isSheetOpen} user={user} offer={currentOffer} closeModal={() => setSheetOpen(false)} />
      )}
    </>
  );
}
