import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { signIn } from '../../../test/signIn';
import { TaggingManager } from '../../Analytics/TaggingManager';
import { createStore } from '../../Shell/createStore';
import { DashboardActions } from '../../Store/dashboard';
import { useTagVariables } from './useTagVariables';

test('replaces the credit or bill of the previous line', () => {
  const manager = TaggingManager.sharedInstance();
  manager.init([], {});
  const store = createStore();
  signIn({ legacyRole: { qlCustomerType: 'postpaid' } });
  renderHook(useTagVariables, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  const [credit, amount] = ['visitor_asset_balance_credit_active', 'visitor_bill_amount_current_active'];
  for (const [payment, expected] of [
    [{ balance: 7.35 }, { [credit]: 7.35, [amount]: undefined }],
    [{ invoiceAmount: 142.5 }, { [credit]: undefined, [amount]: 142.5 }],
  ] as const) {
    act(() => void store.dispatch(DashboardActions.getPaymentSuccess(payment)));
    expect(manager.getCommonVariables()).toMatchObject(expected);
  }
});
