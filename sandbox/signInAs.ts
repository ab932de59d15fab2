import { createAppUser } from '../App/Customer/appUser';
import type { ContactRole } from '../App/Customer/contactRoles';
import { createOwnLineSelection, createSelection } from '../App/Customer/subscriberService';
import { rootNavigationService } from '../App/Navigation/rootNavigationService';
import { isRouteName } from '../App/Navigation/routeNames';
import { onHostMessage, readPhone } from '../App/Platform/sandbox.web';
import { storage } from '../App/Platform/storage';
import { ENTRY_POINTS } from '../App/Sagas/flow';
import { AuthActions } from '../App/Store/auth';
import { FlowActions } from '../App/Store/flow';
import { store } from '../App/Store/store';
import type { People, Person } from './people.ts';
import type { SandboxPhone } from './phones.ts';

/** Comes true once the store says so; it may not exist yet. */
const waitUntil = (isTrue: () => boolean) =>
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

/** Signed in, and the line of the last time is chosen, or there is one to choose by hand, or none at all. */
function hasLineOrChoice() {
  const { auth, identity } = store.getState();
  const hasLines = auth.user?.contactRoles?.length;
  return auth.isLoggedIn && (auth.isIdentitySelected || identity.isSelectorShown || !hasLines);
}

/** What the phone would remember of a line chosen before. */
function getSavedSelection({ webUser, contactRoles = [], lines = [], selectedLine }: Person) {
  const isSelected = ({ entityId }: ContactRole) => entityId === selectedLine;
  const own = contactRoles.find(isSelected);
  if (own) return [createOwnLineSelection(own, webUser?.username)];
  const line = lines.find(isSelected);
  const getAncestors = (id?: string): ContactRole[] => {
    const entity = contactRoles.find(({ entityId }) => entityId === id);
    return entity ? [...getAncestors(entity.parentEntityId), entity] : [];
  };
  return line && [createSelection(getAncestors(line.parentEntityId), line, webUser?.username)];
}

/** As a customer comes there: the shop and the account services first learn who that is. */
function openScreen({ name, params }: { name: string; params?: object }) {
  if (name in ENTRY_POINTS) store.dispatch(FlowActions.handlePrimeEntryPoints(name));
  else if (isRouteName(name)) rootNavigationService.navigate(name, params);
}

/**
 * Starts as this customer, past the sign-in pages: "/?signInAs=ana", and straight on a screen with "&open=BillingScreen".
 * From then on `{ event: 'open', payload: { name: 'BillingScreen' } }` opens others.
 */
export async function signInAs(person: string, open = 'DashboardScreen') {
  history.replaceState(null, '', '/');
  await storage.setItem('@appOpeningsOnBoarding', '3'); // not the first start, which asks for permissions,
  await storage.setItem('@appOpenings', '2'); // nor one of the two that follow, which show the Flex plan
  await waitUntil(hasStarted);
  const people: Record<string, Person> = await (await fetch('/sandbox/people')).json();
  const { chosenLines } = (await readPhone()) as SandboxPhone;
  const selectedLine = chosenLines[person as keyof People] ?? people[person].selectedLine;
  const selected = getSavedSelection({ ...people[person], selectedLine });
  const { webUser } = people[person];
  const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: false, webUser });
  if (selected) store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected, isAssociating: false }));
  store.dispatch(AuthActions.userLogoutSuccess());
  const answer = await fetch(`/sandbox/sign-in/${person}`, { method: 'POST' });
  const { tokenId, isSeamless } = await answer.json();
  store.dispatch(AuthActions.login({ id: tokenId, isSeamless }));
  // The dashboard is there before a line is: led to it any later, a customer would lose what they opened meanwhile.
  await waitUntil(open === 'DashboardScreen' ? () => store.getState().auth.isLoggedIn : hasLineOrChoice);
  openScreen({ name: open });
  onHostMessage('open', openScreen);
}
