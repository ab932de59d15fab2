import { use, useEffect, useRef } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { useAppSelector } from '../../Store/hooks';
import { areCardsLoading, type SavedCard } from '../../Store/payment';
import { choosePayment } from './choosePayment';

/**
 * Restores the card that the user has selected on this screen when they return to it. A top-up on another screen, for
 * example after a link, selects its own card.
 */
export function useOwnPaymentChoice() {
  const isCovered = use(IsCoveredContext);
  const card = useAppSelector(({ payment }) => payment.selectedPaymentMethod);
  const isNewCard = useAppSelector(({ payment }) => payment.directPaymentWithNewCard === true);
  const isLoading = useAppSelector(areCardsLoading);
  const ownChoice = useRef<{ card: SavedCard | null; isNewCard: boolean }>(null);
  useEffect(() => {
    if (!isCovered && ownChoice.current) choosePayment(ownChoice.current.card, ownChoice.current.isNewCard);
  }, [isCovered]);
  useEffect(() => {
    if (!isCovered && !isLoading) ownChoice.current = { card, isNewCard };
  }, [isCovered, isLoading, card, isNewCard]);
}
