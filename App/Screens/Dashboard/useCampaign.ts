import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { recordError } from '../../Analytics/crashReporter';
import type { AppUser } from '../../Customer/appUser';
import { canChangeLine } from '../../Customer/subscriberService';
import { fetchCampaignOffers } from '../../Platform/hostRequests';
import type { CampaignOffer } from '../../Store/adobe';
import { useAppSelector } from '../../Store/hooks';

function parseOffers(response: string): CampaignOffer[] {
  try {
    const offers = JSON.parse(response);
    return Array.isArray(offers) ? offers : [];
  } catch {
    return []; // most customers have no offers: the response is an empty string
  }
}

/**
 * Loads the customer's campaign offers once, and shows the first one after its delay while the dashboard is in front.
 * The delay restarts when a sheet or the tray closes.
 */
export function useCampaign(user: AppUser | undefined, isLoaded: boolean) {
  const isFocused = useIsFocused();
  const isTrayOpen = useAppSelector(({ dashboard }) => dashboard.trayVisible);
  const isCovered = useIsLayerOpen() || isTrayOpen;
  const [requestedUser, setRequestedUser] = useState<AppUser>();
  const [offer, setOffer] = useState<CampaignOffer>();
  const [phase, setPhase] = useState<'waits' | 'shows' | 'is over'>('waits');
  const [showRequestCount, setShowRequestCount] = useState(0);
  const isLineSelected = useAppSelector(({ auth }) => auth.isIdentitySelected);
  // The host must know the line first.
  const canRequest = user?.legacyRole && isLoaded && (isLineSelected || !canChangeLine(user));
  if (canRequest && user !== requestedUser) setRequestedUser(user);

  useEffect(() => {
    if (!requestedUser) return;
    let isCurrent = true;
    const handleResponse = (response: string) => {
      if (isCurrent) setOffer(parseOffers(response)[0]);
    };
    fetchCampaignOffers('kivo:dashboard2').then(handleResponse, recordError);
    return () => {
      isCurrent = false;
      setOffer(undefined);
    };
  }, [requestedUser]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these restarts the delay
  useEffect(() => setPhase('waits'), [offer, isFocused, showRequestCount]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a request from the host restarts the delay
  useEffect(() => {
    if (!offer || !isFocused || isCovered || phase !== 'waits') return;
    const delay = (Number.parseInt(offer.timetodisplay ?? '', 10) || 0) * 1000;
    const timer = setTimeout(() => setPhase('shows'), delay);
    return () => clearTimeout(timer);
  }, [offer, isFocused, isCovered, phase, showRequestCount]);

  const shouldShow = phase === 'shows' && isFocused && isLoaded && user === requestedUser;
  return {
    hasOffer: offer !== undefined,
    offer: shouldShow ? offer : undefined,
    close: useCallback(() => setPhase('is over'), []),
    /** Shows the offer again after its delay. Has no effect while another screen is in front. */
    showAgain: useCallback(() => setShowRequestCount((count) => count + 1), []),
  };
}
