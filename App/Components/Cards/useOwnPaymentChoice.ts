import { use, useEffect, useRef } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { useAppSelector } from '../../Store/hooks';
import { areCardsLoading } from '../../Store/payment';
import { store } from '../../Store/store';
import { choosePayment } from './choosePayment';

/**
 * Restores the payment method that the user has selected on this screen when they return to it. Another screen, for example
 * after a link, selects its own.
 */
export function useOwnPaymentChoice() {
  const isCovered = use(IsCoveredContext);
  const card = useAppSelector(({ payment }) => payment.selectedPaymentMethod);
  const isNewCard = useAppSelector(({ payment }) => payment.directPaymentWithNewCard === true);
  const isTopUpCode = useAppSelector(({ payment }) => payment.paymentWithScratchCard === true);
  const isLoading = useAppSelector(areCardsLoading);
  const ownChoice = useRef<Parameters<typeof choosePayment>>(null);
  useEffect(() => {
    if (isCovered || !ownChoice.current) return;
    const [ownCard] = ownChoice.current;
    // The card may have been deleted in the meantime, or belong to another line.
    const { paymentMethods } = store.getState().payment;
    if (!ownCard || paymentMethods.some(({ token }) => token === ownCard.token)) choosePayment(...ownChoice.current);
  }, [isCovered]);
  useEffect(() => {
    if (!isCovered && !isLoading) ownChoice.current = [card, isNewCard, isTopUpCode];
  }, [isCovered, isLoading, card, isNewCard, isTopUpCode]);
}
