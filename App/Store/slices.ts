// Each slice under its key in the state: a feature joins by its line, and the formatter sorts them.
export { adobeReducer as adobe } from './adobe';
export { alertReducer as alert } from './alert';
export { appReducer as app } from './app';
export { authReducer as auth } from './auth';
export { BillingReducer as billing } from './billing';
export { reducer as dashboard } from './dashboard';
export { deepLinkReducer as deeplink } from './deeplink';
export { flexLandingReducer as flexLanding } from './flexLanding';
export { flowReducer as flow } from './flow';
export { identityReducer as identity } from './identity';
export { navigationReducer as navigation } from './navigation';
export { prepaidRegReducer as prepaidReg } from './prepaidReg';
export { quoFlexReducer as quoFlex } from './quoFlex';
export { sessionReducer as session } from './session';
export { tealiumReducer as tealium } from './tealium';
export { topUpReducer as topUp } from './topUp';
export { userReducer as user } from './user';
