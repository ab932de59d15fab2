import { FormMessage } from '../../Components/Forms/FormMessage';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { CHECK_CARD_PAYMENT } from '../../Localisation/paymentStatusTexts';
import { CartActions, SHOP_ORDER_KEY } from '../../Store/cart';
import { useAppSelector, usePaymentStatus } from '../../Store/hooks';
import { store } from '../../Store/store';

export const checkProcessingOrders = () => void store.dispatch(CartActions.checkProcessingOrdersAttempt());

/** Tells before the tap that another order would be refused, or that it is unknown whether the last one exists. */
export function LastOrderNote() {
  const status = usePaymentStatus(SHOP_ORDER_KEY);
  const isProcessing = useAppSelector(({ cart }) => cart.processingOrders && cart.processingOrders !== 'unknown');
  if (!isProcessing) return <PaymentStatusNote paymentKey={SHOP_ORDER_KEY} texts={texts.lastOrder} />;
  // The order exists, but the system may have closed the app before it was paid.
  const paymentHint = status === 'unanswered' ? ` ${CHECK_CARD_PAYMENT}` : '';
  return <FormMessage isVisible message={texts.alreadyProcessing + paymentHint} />;
}
