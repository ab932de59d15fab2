import type { ComponentType } from 'react';
import { PaymentActions } from '../../Store/payment';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { TopUpActions, type TopUpBody } from '../../Store/topUp';
import type { TopUpForm } from './useTopUpForm';

/** What each body of the top-up sheet is given. */
export interface SheetBodyProps {
  form: TopUpForm;
  /** Closes the sheet and forgets what was typed. */
  dismiss: () => void;
  /** The contacts to choose a number from: the sheet makes room for them. */
  areContactsOpen: boolean;
  setContactsOpen: (areOpen: boolean) => void;
}

/** The sheet's least height as a share of the screen, on a small phone and on others. */
export type Heights = readonly [small: `${number}%`, other: `${number}%`];

export interface SheetBody {
  /** It scrolls by itself, and keeps its own distance from the sheet's edges. */
  Body: ComponentType<SheetBodyProps>;
  /** The sheet's title; "top-up", if it is left out. */
  title?: string;
  minHeight: Heights | ((now: { isSeamless: boolean; areContactsOpen: boolean }) => Heights);
  /** Pages of the bank: they are left by the cross alone, which leads back here. */
  backTo?: TopUpBody;
  /** It stays while something loads. */
  isPatient?: boolean;
}

export const openBody = (key: TopUpBody) => store.dispatch(TopUpActions.setModalContent(key));

const { setTopUpProps } = TopUpActions;
const USUAL_AMOUNT = 5;

/** Closes the sheet: the next one begins anew. */
export function dismiss() {
  store.dispatch(TopUpActions.showTopUpModal(false));
  store.dispatch(setTopUpProps('isTopUpDataEdit', false));
  const lastCard = store.getState().payment.paymentMethods.at(-1);
  if (lastCard) store.dispatch(PaymentActions.updateSelectedPaymentMethod(lastCard));
  store.dispatch(setTopUpProps('topUpAmount', USUAL_AMOUNT));
  store.dispatch(TopUpActions.convertEuroToRonAttempt(USUAL_AMOUNT));
  store.dispatch(setTopUpProps('spinnerLoading', true));
  store.dispatch(setTopUpProps('isPaying', false));
  store.dispatch(setTopUpProps('isActivateOfferFlow', false));
  store.dispatch(setTopUpProps('isFixedAmount', false));
  store.dispatch(setTopUpProps('topUpUrl3DS', null));
  store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', false));
}
