import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { quietly } from '../../Analytics/quietly';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { IS_IOS_DEVICE } from '../../Theme/device';

/** What the host's campaign service offers; the first one is shown. */
interface Offer {
  /** Seconds, as a text. */
  timetodisplay?: string;
}

function readOffers(answer: string): Offer[] {
  try {
    const offers = JSON.parse(answer);
    return Array.isArray(offers) ? offers : [];
  } catch {
    return []; // most customers have none: an empty text
  }
}

/** Asks the host once for this customer's offers, and shows the first after its delay while the dashboard is in front. */
export function useCampaign(customer: AppUser | undefined, isLoaded: boolean) {
  const isFocused = useIsFocused();
  const [askedFor, askFor] = useState<AppUser>();
  const [offer, setOffer] = useState<Offer>();
  const [isShown, setShown] = useState(false);
  const [showings, setShowings] = useState(0);
  if (customer?.legacyRole && isLoaded && customer !== askedFor) askFor(customer);

  useEffect(() => {
    if (!askedFor) return;
    let isCurrent = true;
    const take = (answer: string) => {
      if (isCurrent) setOffer(readOffers(answer)[0]);
    };
    // iOS answers by the first function alone, Android by the second.
    quietly(() =>
      hostBridge.adobeTargetRequest('kivo:dashboard2', (_error, answer) => IS_IOS_DEVICE && take(answer), take),
    );
    return () => {
      isCurrent = false;
      setOffer(undefined);
    };
  }, [askedFor]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the host's wish starts the time anew
  useEffect(() => {
    if (!offer || !isFocused) return;
    const timer = setTimeout(() => setShown(true), (Number.parseInt(offer.timetodisplay ?? '', 10) || 0) * 1000);
    return () => {
      clearTimeout(timer);
      setShown(false);
    };
  }, [offer, isFocused, showings]);

  return {
    offer: isShown && isLoaded && customer === askedFor ? offer : undefined,
    close: useCallback(() => setShown(false), []),
    /** Does nothing while another screen is in front. */
    showAgain: useCallback(() => setShowings((count) => count + 1), []),
  };
}
