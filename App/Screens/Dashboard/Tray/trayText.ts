import { createContext, use } from 'react';
import { translate } from 'rn-qlx-foundation/Components/contentTranslation';

/** Values for the placeholders in texts, keyed by text key. */
export const TrayPlaceHolders = createContext<Partial<Record<string, readonly (string | number)[]>>>({});

/** Returns a function that translates a text key. Other texts are returned unchanged. */
export function useTrayText() {
  const values = use(TrayPlaceHolders);
  return (key = '') => translate(key, values[key]);
}
