import { corrected, paymentStanding } from '../Store/payments';
import { store } from '../Store/store';

/** An amount as it is once all is counted that was paid in the last minutes. */
export const countedAmount = (figure: string, told: number) => corrected(store.getState().payments, figure, told);

/** Back ends go on telling for some minutes what was there before. */
export const isJustDone = (what: string) => paymentStanding(store.getState().payments, what) === 'done';
