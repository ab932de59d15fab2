import type { Language } from '../Localisation/useRegistrationTexts';
import { slice } from './slice';

export const INITIAL_STATE = {
  /** The registration's texts are shown in it; the rest of the app stays Romanian. */
  language: 'ro' as Language,
};

export const {
  Types: PrepaidRegTypes,
  Actions: PrepaidRegActions,
  Selectors: PrepaidRegSelectors,
  reducer: prepaidRegReducer,
} = slice('prepaidReg', INITIAL_STATE, (on) => ({
  changeLanguage: on(
    (language: Language) => ({ language }),
    (_, { language }) => ({ language }),
  ),
}));
