import { useEffect } from 'react';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import type { AppUser } from '../../Customer/appUser';
import { onHostEvent } from '../../Platform/hostEvents';
import type { OpenTarget } from './pressHandlers';
import { useCampaign } from './useCampaign';

const AdobeTargetOverlay = lazyComponent(
  () => import('./AdobeTargetOverlay').then((file) => file.AdobeTargetOverlay),
  () => null,
);

interface Props {
  user?: AppUser;
  isLoaded: boolean;
  openTarget: OpenTarget;
}

/** A separate component, so that the dashboard doesn't re-render whenever the tray or a sheet opens. */
export function Campaign({ user, isLoaded, openTarget }: Props) {
  const { hasOffer, offer, close, showAgain } = useCampaign(user, isLoaded);
  useEffect(() => onHostEvent('callAdobeTarget', showAgain), [showAgain]);
  return hasOffer && <AdobeTargetOverlay adobeData={offer} closeAdobeModal={close} openTarget={openTarget} />;
}
