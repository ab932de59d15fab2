import { FormMessage } from '../../Components/Forms/FormMessage';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { SHOP_ORDER_KEY } from '../../Store/cart';
import { useAppSelector, usePaymentStatus } from '../../Store/hooks';

/** Tells before the tap that another order would be refused, or that it is unknown whether the last one exists. */
export function LastOrderNote() {
  const status = usePaymentStatus(SHOP_ORDER_KEY);
  const isProcessing = useAppSelector(({ cart }) => cart.processingOrders && cart.processingOrders !== 'unknown');
  if (isProcessing && status !== 'running') return <FormMessage isVisible message={texts.alreadyProcessing} />;
  return <PaymentStatusNote paymentKey={SHOP_ORDER_KEY} texts={texts.lastOrder} />;
}
