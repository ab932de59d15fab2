import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { storage } from '../../Platform/storage';
import type { LandingConfig } from '../../Store/flexLanding';
import { store } from '../../Store/store';

const { navigate } = rootNavigationService;

/** Returns undefined if the storage can't be read. */
async function incrementCounter(key: string): Promise<number | undefined> {
  try {
    const count = (Number.parseInt((await storage.getItem(key)) ?? '', 10) || 0) + 1;
    // If this fails, the next start counts the same number again.
    storage.setItem(key, String(count)).catch(() => undefined);
    return count;
  } catch {
    return undefined;
  }
}

export const countStart = () => incrementCounter('@appOpeningsOnBoarding');

/** How many starts open the Flex landing page. */
const FLEX_STARTS = 2;

/** Counts the starts that could open the Flex landing page. Returns whether this one does. */
export async function countFlexStart({ flexIsVisible, scaLandingSlider = [] }: LandingConfig) {
  const hasImages = scaLandingSlider.length > 0;
  const count = flexIsVisible && hasImages ? await incrementCounter('@appOpenings') : undefined;
  return count !== undefined && count <= FLEX_STARTS;
}

export function showFirstScreen(
  { showScaErrorBanner, scaErrorBannerText, showNavLinkScaErrorBanner }: LandingConfig,
  isFlexStart = false,
) {
  if (showScaErrorBanner) navigate('ScaErrorScreen', { errorMessage: scaErrorBannerText, showNavLinkScaErrorBanner });
  else if (isFlexStart) navigate('QuoFlexLandingScreen');
  else navigate(store.getState().auth.isLoggedIn ? 'DashboardScreen' : 'LandingScreen');
}
