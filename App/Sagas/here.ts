import { rootNavigationService } from '../Navigation/rootNavigationService';

/** One opening of a screen; its next one has another key. */
function present() {
  const { name, key = name } = rootNavigationService.getCurrentRoute() ?? {};
  return key;
}

/** Tells later whether the customer is still on this screen: an answer brings nobody back who has gone elsewhere. */
export function fromHere() {
  const start = present();
  return () => present() === start;
}
