import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { recordError } from '../../Analytics/crashReporter';
import type { AppUser } from '../../Customer/appUser';
import { fetchCampaignOffers } from '../../Platform/hostRequests';
import type { CampaignOffer } from '../../Store/adobe';
import { useAppSelector } from '../../Store/hooks';

function readOffers(answer: string): CampaignOffer[] {
  try {
    const offers = JSON.parse(answer);
    return Array.isArray(offers) ? offers : [];
  } catch {
    return []; // most customers have none: an empty text
  }
}

/**
 * Asks the host once for this customer's offers, and shows the first after its delay while the dashboard is in front.
 * The delay begins anew when a sheet or the tray has closed.
 */
export function useCampaign(customer: AppUser | undefined, isLoaded: boolean) {
  const isFocused = useIsFocused();
  const isTrayOpen = useAppSelector(({ dashboard }) => dashboard.trayVisible);
  const isCovered = useIsLayerOpen() || isTrayOpen;
  const [askedFor, askFor] = useState<AppUser>();
  const [offer, setOffer] = useState<CampaignOffer>();
  const [phase, setPhase] = useState<'waits' | 'shows' | 'is over'>('waits');
  const [showings, setShowings] = useState(0);
  if (customer?.legacyRole && isLoaded && customer !== askedFor) askFor(customer);

  useEffect(() => {
    if (!askedFor) return;
    let isCurrent = true;
    const take = (answer: string) => {
      if (isCurrent) setOffer(readOffers(answer)[0]);
    };
    fetchCampaignOffers('kivo:dashboard2').then(take, recordError);
    return () => {
      isCurrent = false;
      setOffer(undefined);
    };
  }, [askedFor]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them starts it anew
  useEffect(() => setPhase('waits'), [offer, isFocused, showings]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the host's wish starts the time anew
  useEffect(() => {
    if (!offer || !isFocused || isCovered || phase !== 'waits') return;
    const delay = (Number.parseInt(offer.timetodisplay ?? '', 10) || 0) * 1000;
    const timer = setTimeout(() => setPhase('shows'), delay);
    return () => clearTimeout(timer);
  }, [offer, isFocused, isCovered, phase, showings]);

  const isDue = phase === 'shows' && isFocused && isLoaded && customer === askedFor;
  return {
    hasOffer: offer !== undefined,
    offer: isDue ? offer : undefined,
    close: useCallback(() => setPhase('is over'), []),
    /** Does nothing while another screen is in front. */
    showAgain: useCallback(() => setShowings((count) => count + 1), []),
  };
}
