import { FormMessage } from '../../Components/Forms/FormMessage';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { SHOP_ORDER_KEY } from '../../Store/cart';
import { useAppSelector, usePaymentStatus } from '../../Store/hooks';

/** Tells before the tap that another order would be refused, or that it is unknown whether the last one exists. */
export function LastOrderNote() {
  const status = usePaymentStatus(SHOP_ORDER_KEY);
  const isProcessing = useAppSelector(({ cart }) => Boolean(cart.processingOrders));
  if (isProcessing && (!status || status === 'done'))
    return <FormMessage isVisible message={texts.alreadyProcessing} />;
  return <PaymentStatusNote paymentKey={SHOP_ORDER_KEY} texts={texts.lastOrder} />;
}
