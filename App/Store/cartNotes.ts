import { slice } from './slice';

/** Whom a cart is for. The back end keeps the cart by person and doesn't say this: only the phone that filled it knows. */
export interface CartNote {
  /** Absent: it was filled elsewhere, and the buyer has yet to say it. */
  for?: 'own number' | 'new number' | 'Flex';
  /** The buyer has said it in the cart, and may say otherwise there. */
  isAnswer?: boolean;
  /** Of the buyer's numbers the one whose contract changes: its offers aren't those of another. */
  number?: string;
  /** The number that comes along to the contract is a prepaid one; null: nobody said so. */
  isNumberPrepaid?: boolean | null;
  /** `cartFingerprint` the cart when it was last read. If that differs now, another phone or the web has filled it since. */
  look?: string;
}

/** By `getCustomerId` the customer. */
export const INITIAL_STATE = { notes: {} as Partial<Record<string, CartNote>> };

export const { Actions: CartNoteActions, reducer: cartNotes } = slice('cartNotes', INITIAL_STATE, (on) => ({
  noteCart: on(
    (buyer: string, note?: CartNote) => ({ buyer, note }),
    ({ notes }, { buyer, note }) => ({ notes: { ...notes, [buyer]: note } }),
  ),
}));
