import {
  buildHierarchy,
  type ContactRole,
  FIXED_CONTRACT_OWNER,
  filterMobileSubscribers,
  getLevelsBelow,
  setORBHierarchy,
} from '../Customer/contactRoles';
import { refusalPayload } from './auth';
import { noPayload, slice } from './tools/slice';
import { shareStructure } from './tools/structuralSharing';

export const INITIAL_STATE = {
  /** Top-level entities, each with its children. */
  identityHierarchy: null as ContactRole[] | null,
  isORB: null as boolean | null,
  /** Options of the selector's drop-downs, one list per level. The selected ones are marked. */
  dropdownsSelectedLevels: null as ContactRole[][] | null,
  /** Lines of the billing account that the user has opened in the selector. */
  subscribers: [] as ContactRole[],
  /** Whether these lines are loading. */
  loading: false,
  /** Whether these lines or the user's roles couldn't be loaded, or a line couldn't be selected. */
  subscribersError: false,
  /** Whether the user wants to select a line, or has to. The selector appears on the topmost screen that has one. */
  isSelectorShown: false,
  /** Whether a selection failed, and the user has yet to see the error. It is then shown instead of the selector. */
  hasFailed: false,
};

/** Returns 0 if no level contains the entity. */
const getLevelIndex = ({ entityId }: ContactRole, levels: ContactRole[][]) =>
  Math.max(
    0,
    levels.findIndex((level) => level.some((entity) => entity.entityId === entityId)),
  );

export const {
  Types: IdentityTypes,
  Actions: IdentityActions,
  reducer: identityReducer,
} = slice('identity', INITIAL_STATE, (on) => ({
  getContactRolesSuccess: on(
    (identityHierarchy?: ContactRole[]) => ({ identityHierarchy }),
    (state, { identityHierarchy = [] }) => {
      const roles = filterMobileSubscribers(setORBHierarchy(identityHierarchy));
      return {
        identityHierarchy: shareStructure(state.identityHierarchy, buildHierarchy(roles)),
        isORB: roles.some(({ roleName }) => roleName === FIXED_CONTRACT_OWNER),
      };
    },
  ),
  resetIdentityHierarchy: on(noPayload, { identityHierarchy: null }),

  /** Opens the list of a billing account's lines. */
  subscribersRequest: on((data: ContactRole) => ({ data }), { loading: true, subscribersError: false }),
  subscribersSuccess: on(
    (successData: ContactRole[]) => ({ successData }),
    (_, { successData }) => ({ subscribers: successData, loading: false }),
  ),
  subscribersFailure: on(refusalPayload, { loading: false, subscribersError: true, hasFailed: true }),
  /** The user has gone back from the list. Like closing the selector, this gives up a running selection. */
  leaveSubscribers: on(noPayload, { loading: false, subscribersError: false }),
  setSubscribersError: on(
    (subscribersError: boolean) => ({ subscribersError }),
    (_, { subscribersError }) => ({ subscribersError }),
  ),

  /** Lets the user select another line, if there is one. `hasFailed` first shows that the current one can't be used. */
  offerLines: on((hasFailed = false) => ({ hasFailed })),
  showSelector: on(noPayload, { isSelectorShown: true, hasFailed: false }),
  hideSelector: on(noPayload, { isSelectorShown: false, hasFailed: false, subscribersError: false }),
  /** Dispatched when the user closes the selector without a selection. */
  leaveSelector: on(noPayload, { isSelectorShown: false, hasFailed: false }),
  showFailure: on(noPayload, { hasFailed: true }),

  /** Shows the levels below the first entity of `chain`. If `BAN` is true, the rest of `chain` is selected in them. */
  saveDropDownsSelectedLevels: on(
    (chain: ContactRole[], levels: ContactRole[], BAN: boolean) => ({ chain, levels, BAN }),
    (_, { chain: [top, ...descendants], levels, BAN }) => ({
      dropdownsSelectedLevels: getLevelsBelow(
        levels.find(({ entityId }) => entityId === top.entityId),
        BAN ? descendants : undefined,
      ),
    }),
  ),
  /** Shows the children of the selected entity in the next drop-down. */
  resetDropDowns: on(
    (selected: { data: ContactRole }) => ({ selected }),
    ({ dropdownsSelectedLevels: levels }, { selected: { data } }) => ({
      dropdownsSelectedLevels: levels && [...levels.slice(0, getLevelIndex(data, levels) + 1), data.children ?? []],
    }),
  ),
  resetDropdownByIndex: on(
    (index: number) => ({ index }),
    ({ dropdownsSelectedLevels: levels }, { index }) => ({
      dropdownsSelectedLevels: levels?.slice(0, index + 1) ?? null,
    }),
  ),
  resetDropDownSelectedLevels: on(noPayload, { dropdownsSelectedLevels: null }),
}));
