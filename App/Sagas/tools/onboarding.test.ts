import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, httpError, mockApi, primeSuccess } from '../../../test/mockApi';
import { createStore } from '../../Shell/createStore';
import { FlowActions } from '../../Store/flow';
import { ProductDetailsActions } from '../../Store/productDetails';
import { ProfileActions } from '../../Store/profile';
import { beginPurchase } from '../../Store/purchase';

const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const SEARCH = 'get /bl/api/catalog/search?q=*';

test.each([
  ['the same contract type', 'RET', primeSuccess(), []],
  ['the same contract type, which is rejected', 'RET', httpError(500, {}), ['RET']],
  ['another contract type', 'vetting', primeSuccess(), ['RET']],
] as const)('loads a phone’s plans only after a slow request for %s', async (_, stage, response, repeated) => {
  const { pending, respond } = createPendingResponse();
  const table: Record<string, unknown> = { [ONBOARDING]: pending };
  const calls = mockApi(table);
  const { dispatch, getState } = createStore();
  dispatch(FlowActions.setAppFlow('ResSub'));
  dispatch(ProfileActions.savePersonalInfoAttempt({ firstName: 'Ana' }, stage));
  beginPurchase('phone');
  dispatch(ProductDetailsActions.getProductAttempt());
  await flushPromises();
  expect(calls).toHaveLength(1);

  Object.assign(table, { [ONBOARDING]: primeSuccess(), [SEARCH]: primeSuccess({ products: [{ name: 'Astra 5' }] }) });
  respond(response);
  await waitFor(() => expect(getState().productDetails.loading).toBe(false));
  const [, ...laterCalls] = calls;
  expect(
    laterCalls.map(({ call, body }) => (call === SEARCH ? 'plans' : (body as { flowType: string }).flowType)),
  ).toEqual([...repeated, 'plans']);
});
