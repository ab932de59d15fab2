import { memo, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Section } from '../../Components/Controls/Section';
import { useRowLimit } from '../../Components/Frame/GrowingScrollView';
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

interface Props {
  user: AppUser;
  country: Country;
  /** Appears below the last option, so that it doesn't move when more of them render. */
  children?: ReactNode;
}

export function CountryOptions({ user, country, children }: Props) {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const elligibleOffers = useAppSelector(({ roamingState }) => roamingState.elligibleOffers);
  const hasFailed = useAppSelector(({ roamingState }) => roamingState.eligibleOffersError);
  const [offer, setOffer] = useState<RoamingOption>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const hasOutcome = useAppSelector(({ roamingState }) => roamingState.offerActivationStatus !== null);
  // Reopens the sheet if the result arrives after the user has closed it. If they have left the screen, a saga reports
  // a failure.
  useEffect(() => {
    if (hasOutcome) setSheetOpen(true);
  }, [hasOutcome]);
  useEffect(() => () => void store.dispatch(RoamingActions.resetActivationRoamingOffer()), []);
  const chosenId = useRef<RoamingOption['offerId']>(undefined);
  const openPurchaseSheet = useCallback((option: RoamingOption) => {
    const isRunning = store.getState().roamingState.offerLoadingActivation && option.offerId === chosenId.current;
    // Clears the result of the previous purchase. A purchase that is still running stays, so that the user can't buy
    // the same option twice.
    if (!isRunning) store.dispatch(RoamingActions.resetActivationRoamingOffer());
    chosenId.current = option.offerId;
    setOffer(option);
    setSheetOpen(true);
  }, []);

  const options = useMemo(
    () => (tariffs ? getCountryOptions(country, tariffs, { elligibleOffers }) : []),
    [country, tariffs, elligibleOffers],
  );
  const limit = useRowLimit(options.length, ROWS_PER_STEP);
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
          {options.slice(0, limit).map((option, i) => (
            <OptionCard key={option.offerId} option={option} number={i + 1} onChoose={openPurchaseSheet} />
          ))}
        </Section>
      )}
      {limit >= options.length && children}
      {offer && (
        <PaymentOverlay visible={isSheetOpen} user={user} offer={offer} closeModal={() => setSheetOpen(false)} />
      )}
    </>
  );
}

const ROWS_PER_STEP = 10;

interface OptionCardProps {
  option: RoamingOption;
  number: number;
  onChoose: (option: RoamingOption) => void;
}

const OptionCard = memo(({ option, number, onChoose }: OptionCardProps) => (
  <RoamingCollapsible
    testID={`Roaming-Offers-${number}`}
    title={option.offerName ?? ''}
    price={roamingTexts.perMonth(option.offerPrice)}
    isRecommended={number === 1}
    button={{
      text: texts.chooseOption,
      disabled: option.offerPrice === undefined,
      onPress: () => onChoose(option),
      testID: `Roaming-offers-Button-${number}`,
    }}
  >
    <OptionBenefits option={option} />
  </RoamingCollapsible>
));
