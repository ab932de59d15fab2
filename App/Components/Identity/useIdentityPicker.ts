import { useRef, useState } from 'react';
import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import type { ContactRole } from '../../Customer/contactRoles';
import { findOnlyPathToAccount } from '../../Customer/identityHierarchyHelper';
import {
  createOwnLineSelection,
  createSelection,
  isORBUser,
  type SelectedEntity,
} from '../../Customer/subscriberService';
import { AuthActions } from '../../Store/auth';
import { useAppSelector } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { store } from '../../Store/store';

/** Removes the fields that only the app uses. */
const withoutTreeState = ({ children, selected, ...entity }: ContactRole): ContactRole => entity;
const getLast = (path: ContactRole[]) => path[path.length - 1];
const getUsername = () => store.getState().auth.user?.webUser.username;

interface PickerState {
  /** "explicit": top entities; "implicit": drop-downs below one of them; "subscribers": lines of an account. */
  level: 'explicit' | 'implicit' | 'subscribers';
  /** Selected entities, starting at the top. */
  path: ContactRole[];
  hasDropdowns: boolean;
  /** Whether the last selected entity is a billing account. */
  canContinue: boolean;
}
const INITIAL_STATE: PickerState = { level: 'explicit', path: [], hasDropdowns: false, canContinue: false };

export function useIdentityPicker() {
  const entities = useAppSelector(({ identity }) => identity.identityHierarchy) ?? [];
  const [state, setState] = useState(INITIAL_STATE);
  // Start again if the hierarchy was reloaded.
  const isCurrent = state.path.length === 0 || entities.includes(state.path[0]);
  const { level, path, hasDropdowns, canContinue } = isCurrent ? state : INITIAL_STATE;

  const lastRequest = useRef(() => {});
  const request = (send: () => void) => {
    lastRequest.current = send;
    send();
  };

  const showLines = (newPath: ContactRole[], hasDropdowns: boolean) => {
    setState({ level: 'subscribers', path: newPath, hasDropdowns, canContinue: false });
    request(() => store.dispatch(IdentityActions.subscribersRequest(withoutTreeState(getLast(newPath)))));
  };

  const selectLine = (line: ContactRole, selected: SelectedEntity, subscribers?: ContactRole[]) => {
    sendEventWithNetwork(TAGGING_CONSTANTS.identity_selector.identity_selector_subscriber_selected);
    request(() => store.dispatch(AuthActions.selectedIdentityRequest({ data: line, selected, subscribers })));
  };

  const drillDown = (newPath: ContactRole[]) => {
    const entity = getLast(newPath);
    if (entity.entityClass !== 'Subscriber') {
      store.dispatch(IdentityActions.saveDropDownsSelectedLevels(newPath, entities, true));
      const isAccount = entity.entityClass === 'BAN';
      if (!isAccount) store.dispatch(IdentityActions.resetDropDowns({ data: entity }));
      return setState({ level: 'implicit', path: newPath, hasDropdowns: true, canContinue: isAccount });
    }
    // The user has a role on the line itself, so there is nothing more to select.
    selectLine(withoutTreeState(entity), createOwnLineSelection(withoutTreeState(entity), getUsername()));
    store.dispatch(IdentityActions.hideSelector());
  };

  return {
    level,
    path,
    canContinue,
    /** Selects one of the top entities. */
    chooseEntity: (entity: ContactRole) => {
      const pathToAccount = entity.roleType === 'Explicit' ? findOnlyPathToAccount(entity) : undefined;
      if (isORBUser(entity) || entity.entityClass === 'BAN') showLines([entity], false);
      else if (pathToAccount) showLines(pathToAccount, false);
      else drillDown([entity]);
    },
    /** Selects an entity in a drop-down. The index counts from the top. */
    chooseInDropdown: (index: number, entity: ContactRole) => drillDown([...path.slice(0, index + 1), entity]),
    continue: () => showLines(path, true),
    chooseLine: (line: ContactRole) =>
      selectLine(line, createSelection(path, line, getUsername()), store.getState().identity.subscribers),
    goBack: () => {
      if (level === 'subscribers') store.dispatch(IdentityActions.leaveSubscribers());
      setState(level === 'subscribers' && hasDropdowns ? { ...state, level: 'implicit' } : INITIAL_STATE);
    },
    reset: () => {
      setState(INITIAL_STATE);
      // The selector of the next screen may already be in use.
      if (!store.getState().identity.isSelectorShown) store.dispatch(IdentityActions.resetDropDownSelectedLevels());
    },
    retry: () => lastRequest.current(),
  };
}
