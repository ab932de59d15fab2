import { slice } from './tools/slice';

/**
 * Which number a cart is for. The back end keeps one cart per customer but doesn't store this, so only the phone that
 * filled the cart knows it.
 */
export interface CartNote {
  /** Missing if the cart was filled elsewhere. The user is then asked. */
  for?: 'own number' | 'new number' | 'Flex';
  /** Whether the user chose `for` in the cart, where they can still change it. */
  isAnswer?: boolean;
  /** The user's number that the contract is for. Other numbers may have other offers. */
  number?: string;
  /** Whether the number from another operator is prepaid. Null if unknown. */
  isNumberPrepaid?: boolean | null;
  /**
   * Fingerprint of the cart when it was last loaded. If it differs now, the cart was filled elsewhere in the meantime.
   * After a voucher, it contains no prices until the cart is loaded again.
   */
  look?: string;
}

/** Keyed by customer (`getCustomerId`). */
export const INITIAL_STATE = { notes: {} as Partial<Record<string, CartNote>> };

export const { Actions: CartNoteActions, reducer: cartNotes } = slice('cartNotes', INITIAL_STATE, (on) => ({
  noteCart: on(
    (buyer: string, note?: CartNote) => ({ buyer, note }),
    ({ notes }, { buyer, note }) => ({ notes: { ...notes, [buyer]: note } }),
  ),
}));
