import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { slice } from './tools/slice';

export const INITIAL_STATE = {
  /** The innermost active route. */
  currentRoute: null as string | null,
  navigation: null as NavigationContainerRef<ParamListBase> | null,
};

export const {
  Types: NavigationTypes,
  Actions: NavigationActions,
  Selectors: NavigationSelectors,
  reducer: navigationReducer,
} = slice('navigation', INITIAL_STATE, (on) => ({
  setCurrentRoute: on(
    (currentRoute: string | null) => ({ currentRoute }),
    (_, { currentRoute }) => ({ currentRoute }),
  ),
  storeNav: on(
    (navigation: (typeof INITIAL_STATE)['navigation']) => ({ navigation }),
    (_, { navigation }) => ({ navigation }),
  ),
}));

/** Whether no screen has opened yet. Also true while the host has closed the app's view, because the next one starts again. */
export const isStarting = ({ navigation: { currentRoute } }: { navigation: typeof INITIAL_STATE }) =>
  currentRoute === null || currentRoute === 'WelcomeScreen';
