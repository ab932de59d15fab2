import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { orderTexts } from '../../Localisation/orderTexts';
import { showAlertText } from '../../Navigation/alerts';
import { reportUnexpectedError } from '../../Services/http/request';
import { AlertActions } from '../../Store/alert';
import { CartActions, type OrderWarning } from '../../Store/cart';
import { cartFingerprint } from '../../Store/orderItems';
import type { RootState } from '../../Store/reducers';
import { isOnScreen, waitForView } from './currentScreen';
import { select } from './effects';
import { limitTime } from './limitTime';
import { type CartItems, waitForCartChanges } from './sharedCart';

/** How long an order waits for the cart, in ms. Until then, users can't use the app. */
const TIMEOUT_MS = 30_000;

interface OrderOptions<A extends Action, Items extends CartItems> {
  selectItems: (state: RootState) => Items;
  /** `seen` is the state at the tap. Responses to earlier requests may have changed it since. */
  loadItems: (seen: RootState) => Generator<unknown, Items>;
  storeItems: (items: Items) => Action;
  /** Sends the order and opens the result. */
  send: (action: A, seen: RootState) => Generator;
}

/** Shows why nothing was ordered: on the summary, or on the dashboard if the host has closed the app's view since the tap. */
function* warn(orderWarning: OrderWarning) {
  yield* waitForView();
  yield put(CartActions.setCartProps('orderWarning', orderWarning));
  const isOnDashboard = yield* select(isOnScreen('DashboardScreen'));
  if (isOnDashboard) showAlertText('warning', orderTexts[orderWarning], 'DashboardScreen');
}

/**
 * Returns a worker that orders exactly what the user saw at the tap. Until there is an outcome, the app is covered, so that
 * they can't change anything.
 */
export function createOrderSaga<A extends Action, Items extends CartItems>(options: OrderOptions<A, Items>) {
  const { selectItems, loadItems, storeItems, send } = options;

  /** Returns whether the cart is unchanged. Another phone may have changed it, or a slow request from before the tap. */
  function* verifyCart(seen: RootState) {
    try {
      const items = yield* limitTime(function* () {
        yield* waitForCartChanges();
        return yield* loadItems(seen);
      }, TIMEOUT_MS);
      if (items.length > 0 && cartFingerprint(items) === cartFingerprint(selectItems(seen))) return true;
      yield put(storeItems(items));
      yield* warn('cartChanged');
    } catch (error) {
      reportUnexpectedError(error);
      yield* warn('notSent');
    }
    return false;
  }

  return function* order(action: A) {
    const seen = yield* select((state) => state);
    if (seen.cart.isOrdering) return; // a double tap orders only once
    yield put(CartActions.beginOrder());
    yield put(AlertActions.clearAlertMessage()); // it may be about the previous order
    try {
      if (yield* verifyCart(seen)) yield* send(action, seen);
    } finally {
      yield put(CartActions.setCartProps('isOrdering', false));
    }
  };
}
