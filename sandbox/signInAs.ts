import { rootNavigationService } from '../App/Navigation/rootNavigationService';
import { isRouteName } from '../App/Navigation/routeNames';
import { onSent } from '../App/Platform/sandbox.web';
import { storage } from '../App/Platform/storage';
import { AuthActions } from '../App/Store/auth';
import { store } from '../App/Store/store';

/** Comes true once the store says so; it may not exist yet. */
const until = (isTrue: () => boolean) =>
  new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      if (!store || !isTrue()) return;
      clearInterval(timer);
      resolve();
    }, 20);
  });

/** The start has led to the first screen: from then on it gets into nobody's way. */
function hasStarted() {
  const { currentRoute } = store.getState().navigation;
  return currentRoute !== null && currentRoute !== 'WelcomeScreen';
}

const openScreen = (name: string) => isRouteName(name) && rootNavigationService.navigate(name);

/**
 * Starts as this customer, past the sign-in pages: "/?signInAs=ana", and straight on a screen with "&open=BillingScreen".
 * From then on `{ event: 'open', payload: 'BillingScreen' }` opens others.
 */
export async function signInAs(person: string, open = 'DashboardScreen') {
  history.replaceState(null, '', '/');
  await storage.setItem('@appOpeningsOnBoarding', '1'); // not the first start, which asks for permissions
  await until(hasStarted);
  store.dispatch(AuthActions.userLogoutSuccess());
  const answer = await fetch(`/sandbox/sign-in/${person}`, { method: 'POST' });
  const { tokenId, isSeamless } = await answer.json();
  store.dispatch(AuthActions.login({ id: tokenId, isSeamless }));
  await until(() => store.getState().auth.isLoggedIn);
  openScreen(open);
  onSent('open', openScreen);
}
