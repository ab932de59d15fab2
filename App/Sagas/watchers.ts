// What each feature does when: it joins by its line, and the formatter sorts them.
export { watchAlertActions } from './alert';
export { watchAppActions } from './app';
export { watchAuthActions } from './auth';
export { watchBillingActions } from './billing';
export { watchCatalogActions } from './catalog';
export { watchDashboardActions } from './dashboard';
export { deepLinkSaga } from './deeplink';
export { watchFlowActions } from './flow';
export { watchHostEvents } from './hostEvents';
export { watchIdentityActions } from './identity';
export { watchPaymentActions } from './payment';
export { watchProductDetailsActions } from './productDetails';
export { watchProfileActions } from './profile';
export { watchQuoFlexActions } from './quoFlex';
export { watchSessionActions } from './session';
export { watchTealiumActions } from './tealium';
export { watchTopUpActions } from './topUp';
