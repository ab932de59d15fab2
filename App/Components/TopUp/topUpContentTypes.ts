import type { ComponentType } from 'react';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import type { TopUpForm } from './useTopUpForm';

/** What each body of the top-up sheet is given. */
export interface TopUpContentProps {
  form: TopUpForm;
  /** Closes the sheet and forgets what was typed. */
  dismiss: () => void;
  /** The contacts to choose a number from: the sheet makes room for them. */
  areContactsOpen: boolean;
  setContactsOpen: (areOpen: boolean) => void;
}

/** The sheet's least height as a share of the screen, on a small phone and on others. */
export type Heights = readonly [small: `${number}%`, other: `${number}%`];

export interface TopUpContent {
  /** It scrolls by itself, and keeps its own distance from the sheet's edges. */
  Component: ComponentType<TopUpContentProps>;
  /** The sheet's title; "top-up", if it is left out. */
  title?: string;
  minHeight: Heights | ((now: { isSeamless: boolean; areContactsOpen: boolean }) => Heights);
  /** Pages of the bank: they are left by the cross alone, which leads back here. */
  backTo?: TopUpModalContent;
  /** The body goes on showing while something loads; any other makes way for a wheel. */
  staysWhileLoading?: boolean;
}
