import { slice } from './slice';

/** Whom a cart is for. The back end keeps the cart by person and doesn't say this: only the phone that filled it knows. */
export interface CartNote {
  for: 'own number' | 'new number' | 'Flex';
  /** Of the buyer's numbers the one whose contract changes: its offers aren't those of another. */
  number?: string;
  /** The number that comes along to the contract is a prepaid one; null: nobody said so. */
  isNumberPrepaid?: boolean | null;
  /** The names of what was put in, once the cart has been read: another purchase has come from elsewhere. */
  names?: string;
}

/** By buyer. */
export const INITIAL_STATE = { notes: {} as Partial<Record<string, CartNote>> };

export const { Actions: CartNoteActions, reducer: cartNotes } = slice('cartNotes', INITIAL_STATE, (on) => ({
  noteCart: on(
    (buyer: string, note?: CartNote) => ({ buyer, note }),
    ({ notes }, { buyer, note }) => ({ notes: { ...notes, [buyer]: note } }),
  ),
}));
