import type { ComponentType } from 'react';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import type { TopUpForm } from './useTopUpForm';

export interface TopUpContentProps {
  form: TopUpForm;
  /** Closes the sheet and discards its input. */
  dismiss: () => void;
  /** Whether the list of contacts is open. The sheet becomes taller for it. */
  areContactsOpen: boolean;
  setContactsOpen: (areOpen: boolean) => void;
}

/** Minimum height of the sheet as a percentage of the screen. */
export type Heights = readonly [small: `${number}%`, other: `${number}%`];

export interface TopUpContent {
  /** Must provide its own scroll view and padding. */
  Component: ComponentType<TopUpContentProps>;
  /** Defaults to the title for top-ups. */
  title?: string;
  minHeight: Heights | ((state: { isSeamless: boolean; areContactsOpen: boolean }) => Heights);
  /**
   * For the bank's pages: the close button returns to this content. Swipes, backdrop taps and the back key are ignored.
   */
  backTo?: TopUpModalContent;
  /** Keeps the content visible while something loads, instead of a spinner. */
  staysWhileLoading?: boolean;
}
