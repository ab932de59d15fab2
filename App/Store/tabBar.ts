import { slice } from './tools/slice';

/** Whether the shop's tab bar is visible. */
export const INITIAL_STATE = { isShown: false };

export const {
  Types: TabBarTypes,
  Actions: TabBarActions,
  Selectors: TabBarSelectors,
  reducer: tabBarReducer,
} = slice('tabBar', INITIAL_STATE, (on) => ({
  toggleTabBar: on(
    (newValue: boolean) => ({ newValue }),
    (_, { newValue }) => ({ isShown: Boolean(newValue) }),
  ),
}));
