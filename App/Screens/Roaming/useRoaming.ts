import { use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { isSameLine } from '../../Customer/appUser';
import { isSignedInNonCustomer } from '../../Customer/kinds';
import { useRouteParams } from '../../Navigation/routeParams';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { RoamingActions } from '../../Store/roamingState';
import { useScreenState } from '../../Store/screenState';
import { loadAllOffers, loadEligibleOffers, loadRoaming } from './requests';

/** Returns the user, and loads the roaming data of the selected line. */
export function useRoamingUser() {
  const user = useAppSelector(({ auth }) => auth.user, isSameLine);
  const billCycleDate = useAppSelector(({ dashboard }) => dashboard.profile?.billCycleDate);
  const isCustomer = user !== null && !isSignedInNonCustomer(user);
  useScreenState(RoamingActions.resetRoaming);
  // A layout effect, so that no data of a previous visit or another line appears.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each line has its own data
  useLayoutEffect(() => {
    if (isCustomer) loadRoaming();
  }, [isCustomer, user]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the options depend on the billing day
  useLayoutEffect(() => {
    if (isCustomer) loadEligibleOffers();
  }, [isCustomer, user, billCycleDate]);
  const isCovered = use(IsCoveredContext);
  const wasCovered = useRef(false);
  // The user may have bought or ended an option on the screen above this one.
  useEffect(() => {
    if (isCustomer && wasCovered.current) loadAllOffers();
    wasCovered.current = isCovered;
  }, [isCustomer, isCovered]);
  return user;
}

/** The country that the user selected, or that the deep link contains. */
export function useCountry() {
  const tariffs = useAppSelector(({ countries }) => countries.countryData);
  const [selectedCountry, setSelectedCountry] = useState<Country>();

  const params = useRouteParams<'RoamingScreen'>();
  const handledParamsRef = useRef<object>(undefined);
  useEffect(() => {
    const code = /roaming-travelling\/([^/?#]+)/.exec(params.deeplink ?? '')?.[1].toLowerCase();
    if (!tariffs || !code || handledParamsRef.current === params) return;
    handledParamsRef.current = params;
    const linkedCountry = tariffs.countryList?.find(({ countryCodeISO }) => countryCodeISO?.toLowerCase() === code);
    if (linkedCountry) setSelectedCountry(linkedCountry);
  }, [params, tariffs]);

  // Tariffs depend on the selected line, so look the country up again.
  const currentCountry =
    selectedCountry && tariffs?.countryList?.find(({ countryName }) => countryName === selectedCountry.countryName);
  return [currentCountry ?? selectedCountry, setSelectedCountry] as const;
}
