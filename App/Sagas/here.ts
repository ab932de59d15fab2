import { rootNavigationService } from '../Navigation/rootNavigationService';

const nameOfScreen = () => rootNavigationService.getCurrentRoute()?.name;

/** Tells later whether the customer is still on this screen: an answer brings nobody back who has gone elsewhere. */
export function fromHere() {
  const start = nameOfScreen();
  return () => nameOfScreen() === start;
}
