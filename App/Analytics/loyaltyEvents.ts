import { facebookEvents } from '../Platform/facebookEvents';
import { firebaseAnalytics } from '../Platform/firebaseAnalytics';
import { runSafely } from './runSafely';

export type LoyaltyPlace = 'Banner 1' | 'Banner 2' | 'Meniu rapid';
const EVENT = 'quorvel_club';

export const onLoyaltyBannerEventFirebase = (banner: LoyaltyPlace) =>
  runSafely(() => firebaseAnalytics.logAnalyticsEvent(EVENT, { banner }));
export const onLoyaltyBannerEventFB = (banner: LoyaltyPlace) =>
  runSafely(() => facebookEvents.logAppEvent(EVENT, null, { banner }));
