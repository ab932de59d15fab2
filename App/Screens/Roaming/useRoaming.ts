import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isSameLine } from '../../Customer/appUser';
import { isSignedInNonCustomer } from '../../Customer/kinds';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { loadEligibleOffers, loadRoaming } from './requests';

type Route = RouteProp<{ RoamingScreen: { deeplink?: string } | undefined }>;

/** Loads roaming for the line that is acted for. */
export function useRoaming() {
  const user = useAppSelector(({ auth }) => auth.user, isSameLine);
  const billCycleDate = useAppSelector(({ dashboard }) => dashboard.profile?.billCycleDate);
  const isServed = user !== null && !isSignedInNonCustomer(user);
  // Before anything is drawn: nothing of a former visit, or of another line, is shown.
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded anew for each line
  useLayoutEffect(() => {
    if (isServed) loadRoaming();
  }, [isServed, user]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what can be bought depends on the day of the bill
  useLayoutEffect(() => {
    if (isServed) loadEligibleOffers();
  }, [isServed, user, billCycleDate]);
  return user;
}

const MOMENT = 1000;

/**
 * Offers that come late push away what the customer is about to press: for a moment all below them waits. Not for
 * longer, abroad an answer may take its time.
 */
export function useIsSettled() {
  const areOffersKnown = useAppSelector(
    ({ roamingState }) => roamingState.activeOffersList !== null || roamingState.activeOffersError === true,
  );
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (areOffersKnown) return setLate(false);
    const timer = setTimeout(() => setLate(true), MOMENT);
    return () => clearTimeout(timer);
  }, [areOffersKnown]);
  return areOffersKnown || isLate;
}

/** Where the traveller goes: chosen by hand, or named by the link that opened the screen. */
export function useCountry() {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const [chosen, choose] = useState<Country>();

  const { params } = useRoute<Route>();
  const followed = useRef<object>(undefined);
  useEffect(() => {
    const code = params?.deeplink?.split('roaming-travelling/')[1]?.toLowerCase();
    if (!tariffs || !code || followed.current === params) return;
    followed.current = params;
    const linked = tariffs.countryList?.find(({ countryCodeISO }) => countryCodeISO?.toLowerCase() === code);
    if (linked) choose(linked);
  }, [params, tariffs]);

  // Another line may have other tariffs.
  const present = chosen && tariffs?.countryList?.find(({ countryName }) => countryName === chosen.countryName);
  return [present ?? chosen, choose] as const;
}
