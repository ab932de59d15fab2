import {
  type ContactRole,
  FIXED_CONTRACT_OWNER,
  filterMobileSubscribers,
  nest,
  setORBHierarchy,
} from '../Customer/contactRoles';
import { none, slice } from './slice';

export const INITIAL_STATE = {
  /** The top entities of the customer hierarchy, each with its children. */
  identityHierarchy: null as ContactRole[] | null,
  /** Whether the user is a cable customer. */
  isORB: null as boolean | null,
};

export const {
  Types: IdentityTypes,
  Actions: IdentityActions,
  reducer: identityReducer,
} = slice('identity', INITIAL_STATE, (on) => ({
  getContactRolesSuccess: on(
    (identityHierarchy?: ContactRole[]) => ({ identityHierarchy }),
    (_, { identityHierarchy = [] }) => {
      const roles = filterMobileSubscribers(setORBHierarchy(identityHierarchy));
      return {
        identityHierarchy: nest(roles),
        isORB: roles.some(({ roleName }) => roleName === FIXED_CONTRACT_OWNER),
      };
    },
  ),
  resetIdentityHierarchy: on(none, { identityHierarchy: null }),
}));
