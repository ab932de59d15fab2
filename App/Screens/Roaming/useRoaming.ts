import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isSameLine } from '../../Customer/appUser';
import { isSignedInNonCustomer } from '../../Customer/kinds';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { loadEligibleOffers, loadRoaming } from './requests';

type Route = RouteProp<{ RoamingScreen: { deeplink?: string } | undefined }>;

/** Loads roaming for the line that is acted for. */
export function useRoamingUser() {
  const user = useAppSelector(({ auth }) => auth.user, isSameLine);
  const billCycleDate = useAppSelector(({ dashboard }) => dashboard.profile?.billCycleDate);
  const isCustomer = user !== null && !isSignedInNonCustomer(user);
  // Before anything is drawn: nothing of a former visit, or of another line, is shown.
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded anew for each line
  useLayoutEffect(() => {
    if (isCustomer) loadRoaming();
  }, [isCustomer, user]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what can be bought depends on the day of the bill
  useLayoutEffect(() => {
    if (isCustomer) loadEligibleOffers();
  }, [isCustomer, user, billCycleDate]);
  return user;
}

const MAX_OFFERS_WAIT_MS = 1000;

/**
 * Offers that come late push away what the customer is about to press: for a moment all below them waits. Not for
 * longer, abroad an answer may take its time.
 */
export function useIsContentReady() {
  const areOffersKnown = useAppSelector(
    ({ roamingState }) => roamingState.activeOffersList !== null || roamingState.activeOffersError === true,
  );
  const [hasTimedOut, setTimedOut] = useState(false);
  useEffect(() => {
    if (areOffersKnown) return setTimedOut(false);
    const timer = setTimeout(() => setTimedOut(true), MAX_OFFERS_WAIT_MS);
    return () => clearTimeout(timer);
  }, [areOffersKnown]);
  return areOffersKnown || hasTimedOut;
}

/** Where the traveller goes: chosen by hand, or named by the link that opened the screen. */
export function useCountry() {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const [selectedCountry, setSelectedCountry] = useState<Country>();

  const { params } = useRoute<Route>();
  const handledParamsRef = useRef<object>(undefined);
  useEffect(() => {
    const code = params?.deeplink?.split('roaming-travelling/')[1]?.toLowerCase();
    if (!tariffs || !code || handledParamsRef.current === params) return;
    handledParamsRef.current = params;
    const linkedCountry = tariffs.countryList?.find(({ countryCodeISO }) => countryCodeISO?.toLowerCase() === code);
    if (linkedCountry) setSelectedCountry(linkedCountry);
  }, [params, tariffs]);

  // Another line may have other tariffs.
  const currentCountry =
    selectedCountry && tariffs?.countryList?.find(({ countryName }) => countryName === selectedCountry.countryName);
  return [currentCountry ?? selectedCountry, setSelectedCountry] as const;
}
