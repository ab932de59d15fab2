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

/** An entity as the service knows it. */
const bare = ({ children, selected, ...entity }: ContactRole): ContactRole => entity;
const lastOf = (way: ContactRole[]) => way[way.length - 1];
const username = () => store.getState().auth.user?.webUser.username;

interface Walk {
  /** "explicit" lists the top entities, "implicit" has the drop-downs below one, "subscribers" the lines of an account. */
  level: 'explicit' | 'implicit' | 'subscribers';
  /** Chosen so far, from the top entity down. */
  way: ContactRole[];
  hasDropdowns: boolean;
  /** From the choice of a billing account until anything changes. */
  canContinue: boolean;
}
const START: Walk = { level: 'explicit', way: [], hasDropdowns: false, canContinue: false };

/** How far the user has come on the way to a line, and the steps from there. */
export function useIdentityWalk() {
  const entities = useAppSelector(({ identity }) => identity.identityHierarchy) ?? [];
  const [walk, setWalk] = useState(START);
  // Another hierarchy has other ways.
  const isHere = walk.way.length === 0 || entities.includes(walk.way[0]);
  const { level, way, hasDropdowns, canContinue } = isHere ? walk : START;

  /** What a retry asks for again. */
  const lastRequest = useRef(() => {});
  const request = (send: () => void) => {
    lastRequest.current = send;
    send();
  };

  const showLines = (to: ContactRole[], hasDropdowns: boolean) => {
    setWalk({ level: 'subscribers', way: to, hasDropdowns, canContinue: false });
    request(() => store.dispatch(AuthActions.subscribersRequest(bare(lastOf(to)))));
  };

  const choose = (line: ContactRole, selected: SelectedEntity) => {
    sendEventWithNetwork(TAGGING_CONSTANTS.identity_selector.identity_selector_subscriber_selected);
    request(() => store.dispatch(AuthActions.selectedIdentityRequest({ data: line, selected })));
  };

  const goDown = (to: ContactRole[]) => {
    const entity = lastOf(to);
    if (entity.entityClass !== 'Subscriber') {
      store.dispatch(IdentityActions.saveDropDownsSelectedLevels(to, entities, true));
      const isAccount = entity.entityClass === 'BAN';
      if (!isAccount) store.dispatch(IdentityActions.resetDropDowns({ data: entity }));
      return setWalk({ level: 'implicit', way: to, hasDropdowns: true, canContinue: isAccount });
    }
    // A line that the user holds a role on: there is nothing more to show.
    store.dispatch(AuthActions.reset103Response());
    choose(bare(entity), createOwnLineSelection(bare(entity), username()));
    store.dispatch(IdentityActions.hideSelector());
  };

  return {
    level,
    way,
    canContinue,
    /** From the top entities. */
    chooseEntity: (entity: ContactRole) => {
      const single = entity.roleType === 'Explicit' ? findOnlyPathToAccount(entity) : undefined;
      if (isORBUser(entity) || entity.entityClass === 'BAN') showLines([entity], false);
      else if (single) showLines(single, false);
      else goDown([entity]);
    },
    /** From a drop-down, counted from the top. */
    chooseBelow: (index: number, entity: ContactRole) => goDown([...way.slice(0, index + 1), entity]),
    continue: () => showLines(way, true),
    chooseLine: (line: ContactRole) => choose(line, createSelection(way, line, username())),
    goBack: () => setWalk(level === 'subscribers' && hasDropdowns ? { ...walk, level: 'implicit' } : START),
    begin: () => {
      setWalk(START);
      store.dispatch(IdentityActions.resetDropDownSelectedLevels());
    },
    retry: () => lastRequest.current(),
  };
}
