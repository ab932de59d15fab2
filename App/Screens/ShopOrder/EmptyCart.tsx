import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { CartFallback } from '../../Components/Shop/CartFallback';
import { OrderWarning } from '../../Components/Shop/OrderWarning';
import { orderTexts } from '../../Localisation/orderTexts';
import { CartActions, SHOP_ORDER_KEY } from '../../Store/cart';
import { store } from '../../Store/store';

export const refreshCart = () => void store.dispatch(CartActions.refreshCartAttempt());

/** Also tells what is known about the last order, because the system may have closed the app before its result. */
export const EmptyCart = ({ hasFailed }: { hasFailed: boolean }) => (
  <CartFallback hasFailed={hasFailed} onRetry={refreshCart}>
    <PaymentStatusNote paymentKey={SHOP_ORDER_KEY} texts={orderTexts.lastOrder} />
    <OrderWarning />
  </CartFallback>
);
