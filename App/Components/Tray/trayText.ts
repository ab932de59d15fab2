import { createContext, use } from 'react';
import { translate } from 'rn-qlx-foundation/Components/contentTranslation';

/** The values that fill the places of a text, by its key. */
export const TrayPlaceHolders = createContext<Partial<Record<string, readonly (string | number)[]>>>({});

/** Tells the text of a key; what the content wrote out itself stays as it is. */
export function useTrayText() {
  const values = use(TrayPlaceHolders);
  return (key = '') => translate(key, values[key]);
}
