import { Alert } from 'react-native';
import { createAppUser } from '../../App/Customer/appUser';
import type { ContactRole } from '../../App/Customer/contactRoles';
import { createOwnLineSelection, createSelection } from '../../App/Customer/subscriberService';
import { rootNavigationService } from '../../App/Navigation/rootNavigationService';
import { isRouteName } from '../../App/Navigation/routeNames';
import type { Destination } from '../../App/Navigation/routeParams';
import { onHostMessage, readPhone } from '../../App/Platform/sandbox.web';
import { ENTRY_POINTS } from '../../App/Sagas/flow';
import { preloadScreen } from '../../App/Shell/routes';
import { AuthActions } from '../../App/Store/auth';
import { FlowActions } from '../../App/Store/flow';
import { store } from '../../App/Store/store';
import type { People, Person } from '../people.ts';
import type { SandboxPhone } from '../phones.ts';

/** Polls, because the store may not exist yet. */
export const waitUntil = (isTrue: () => boolean) =>
  new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      if (!store || !isTrue()) return;
      clearInterval(timer);
      resolve();
    }, 20);
  });

/** Whether the start has reached its first screen. It doesn't navigate after that. */
function hasStarted() {
  const { currentRoute } = store.getState().navigation;
  return currentRoute !== null && currentRoute !== 'WelcomeScreen';
}

/** Whether the user is signed in and a line is chosen, can be chosen, or doesn't exist. */
export function hasLineOrChoice() {
  const { auth, identity } = store.getState();
  const hasLines = auth.user?.contactRoles?.length;
  return auth.isLoggedIn && (auth.isIdentitySelected || identity.isSelectorShown || !hasLines);
}

/** Returns what the phone would have stored when the line was chosen. */
function getSavedSelection({ webUser, contactRoles = [], lines = [], selectedLine }: Person) {
  const isSelected = ({ entityId }: ContactRole) => entityId === selectedLine;
  const ownRole = contactRoles.find(isSelected);
  if (ownRole) return [createOwnLineSelection(ownRole, webUser?.username)];
  const line = lines.find(isSelected);
  const getAncestors = (id?: string): ContactRole[] => {
    const entity = contactRoles.find(({ entityId }) => entityId === id);
    return entity ? [...getAncestors(entity.parentEntityId), entity] : [];
  };
  return line && [createSelection(getAncestors(line.parentEntityId), line, webUser?.username)];
}

/** The shop and the account services need their entry points, which also load the buyer's data. */
export function openScreen({ name, params }: { name: string; params?: object }) {
  if (name in ENTRY_POINTS) store.dispatch(FlowActions.handlePrimeEntryPoints(name));
  else if (isRouteName(name)) rootNavigationService.navigate(...([name, params] as Destination));
}

/**
 * Starts the app with this person signed in: "/?signInAs=ana". Add "&open=BillingScreen" to open a screen. Afterwards,
 * the message `{ event: 'open', payload: { name: 'BillingScreen' } }` opens others.
 */
export async function signInAs(person: string, open = 'DashboardScreen') {
  history.replaceState(null, '', '/');
  await waitUntil(hasStarted);
  await preloadScreen('LandingScreen'); // otherwise, it may load after the sign-in, and reset the dashboard
  const people: Record<string, Person> = await (await fetch('/sandbox/people')).json();
  if (!Object.hasOwn(people, person)) {
    Alert.alert(`The sandbox has no user “${person}”`, `Use one of these names: ${Object.keys(people).join(', ')}`);
    return;
  }
  const { chosenLines } = (await readPhone()) as SandboxPhone;
  const selectedLine = chosenLines[person as keyof People] ?? people[person].selectedLine;
  const selected = getSavedSelection({ ...people[person], selectedLine });
  const { webUser } = people[person];
  const user = createAppUser({ accessToken: '', refreshToken: '', isSeamless: false, webUser });
  if (selected) store.dispatch(AuthActions.selectedIdentitySuccess({ user, selected, isAssociating: false }));
  store.dispatch(AuthActions.userLogoutSuccess());
  const response = await fetch(`/sandbox/sign-in/${person}`, { method: 'POST' });
  const { tokenId, isSeamless } = await response.json();
  store.dispatch(AuthActions.login({ id: tokenId, isSeamless }));
  // The dashboard opens before a line is chosen. Opening it later would close what the user has opened since.
  await waitUntil(open === 'DashboardScreen' ? () => store.getState().auth.isLoggedIn : hasLineOrChoice);
  openScreen({ name: open });
  onHostMessage('open', openScreen);
}
