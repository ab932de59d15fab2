import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../tools/renderScreen';
import { CartActions } from '../../Store/cart';
import { FlowActions } from '../../Store/flow';
import { ProductDetailsActions } from '../../Store/productDetails';
import { store } from '../../Store/store';
import { CartContent } from './CartContent';

const Plan = () => <CartContent purchase={{ kind: 'plan', item: { category: 'serviciiDigital', name: 'Total 24' } }} />;

test('what was chosen for a new number, or a prepaid one, is ordered for it, whatever was looked at since', () => {
  renderScreen(Plan, undefined, () => {
    store.dispatch(CartActions.setCartProps('isForNewNumber', true));
    store.dispatch(CartActions.setCartProps('isNumberPrepaid', true));
    store.dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(false));
    store.dispatch(FlowActions.setMnpPrepaid(null));
  });
  fireEvent.press(screen.getByText('Continuă'));
  expect(store.getState().productDetails.isRequestingNewContractNumber).toBe(true);
  expect(store.getState().flow.mnpPrepaid).toBe(true); // else three bills would be asked for that nobody has
});

test('what is asked for belongs to what is in the cart, whatever was looked at since', () => {
  renderScreen(Plan, undefined, () => {
    store.dispatch(CartActions.setIsServiceOnlyFlow(false)); // a phone
    store.dispatch(CartActions.setIsSimOnlyFlow(true)); // a SIM card
    store.dispatch(CartActions.setIsMifiFlow(true)); // the router
  });
  fireEvent.press(screen.getByText('Continuă'));
  expect(store.getState().cart).toMatchObject({ isServiceOnly: true, isSimOnly: false, isMifiFlow: false });
});
