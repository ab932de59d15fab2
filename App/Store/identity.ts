import {
  buildHierarchy,
  type ContactRole,
  FIXED_CONTRACT_OWNER,
  filterMobileSubscribers,
  levelsBelow,
  setORBHierarchy,
} from '../Customer/contactRoles';
import { noPayload, slice } from './slice';
import { shareStructure } from './structuralSharing';

export const INITIAL_STATE = {
  /** The top entities of the customer hierarchy, each with its children. */
  identityHierarchy: null as ContactRole[] | null,
  /** Whether the user is a cable customer. */
  isORB: null as boolean | null,
  /** What the selector's drop-downs hold, one list a level, with the chosen ones marked. */
  dropdownsSelectedLevels: null as ContactRole[][] | null,
  /** The customer wants to choose whom to act for, or has to: the topmost screen that has a selector shows it. */
  isSelectorShown: false,
  /** The last choice failed, and the customer has yet to hear of it: the dashboard says so in the selector's place. */
  hasFailed: false,
};

/** The first level where nothing is chosen yet. */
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

  showSelector: on(noPayload, { isSelectorShown: true, hasFailed: false }),
  hideSelector: on(noPayload, { isSelectorShown: false, hasFailed: false }),
  /** By its cross or the back key. */
  leaveSelector: on(noPayload, { isSelectorShown: false, hasFailed: false }),
  showFailure: on(noPayload, { hasFailed: true }),

  /** The drop-downs of a way that leads to a billing account. */
  saveDropDownsSelectedLevels: on(
    (chain: ContactRole[], levels: ContactRole[], BAN: boolean) => ({ chain, levels, BAN }),
    (_, { chain: [top, ...way], levels, BAN }) => ({
      dropdownsSelectedLevels: levelsBelow(
        levels.find(({ entityId }) => entityId === top.entityId),
        BAN ? way : undefined,
      ),
    }),
  ),
  /** Below the chosen entity stand its children. */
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
