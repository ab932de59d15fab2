import { renderHook, waitFor } from '@testing-library/react-native';
import { createPendingResponse, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { createStore } from '../Shell/createStore';
import { DraftActions } from '../Store/drafts';
import { NavigationActions } from '../Store/navigation';
import { RequireServiceActions, type ServiceForm } from '../Store/requireService';
import { useScreenState } from '../Store/screenState';

const form = (model: string, imei: string) =>
  ({ phoneVendor: 'A&B', model, imei, formattedPurDate: '', county: { code: 'CJ', name: 'Cluj' } }) as ServiceForm;
const [first, second] = [form('One', '1'), form('Two', '2')];

/** Sends the first repair, leaves the form, and opens it again. */
function startRepair() {
  const navigate = jest.fn();
  mockNavigator(navigate);
  const responses = [createPendingResponse(), createPendingResponse()];
  const calls = mockApi({ 'post /api/service-claim/send-request': () => responses[calls.length - 1].pending() });
  const store = createStore();
  const { unmount } = renderHook(() => useScreenState(RequireServiceActions.resetRequireService));
  store.dispatch(NavigationActions.setCurrentRoute('RequireServiceScreen'));
  store.dispatch(RequireServiceActions.requireServiceAttempt(first));
  unmount();
  store.dispatch(DraftActions.keepDraft('repair', first));
  return { ...store, navigate, calls, responses };
}

test('reports the refusal of one repair while another one is sent', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { dispatch, getState, navigate, calls, responses } = startRepair();
  dispatch(RequireServiceActions.requireServiceAttempt(second));
  await waitFor(() => expect(calls).toHaveLength(2));
  responses[0].respond(httpError(400, {}));
  await waitFor(() => expect(getState().alert.messageLabel).toMatch(/^One: .* nu s-a putut realiza/));
  expect(getState().requireService.loading).toBe(true);
  responses[1].respond(primeSuccess({ requestId: '7' }));
  await waitFor(() =>
    expect(navigate).toHaveBeenCalledWith('PrimeSuccessScreen', { successMessage: 'serviceRequire' }),
  );
});

test.each([
  ['removes the draft of a repair that was sent', first, {}],
  ['keeps the draft of the next repair', second, second],
])('%s after a late success, which only interrupts users on the dashboard', async (_, draft, expected) => {
  const { dispatch, getState, navigate, calls, responses } = startRepair();
  dispatch(DraftActions.keepDraft('repair', draft));
  await waitFor(() => expect(calls).toHaveLength(1));
  responses[0].respond(primeSuccess({ requestId: '7' }));
  await waitFor(() => expect(getState().drafts.sent).toBe(first));
  expect(getState().drafts.repair).toEqual(expected);
  expect(navigate).not.toHaveBeenCalled();
  dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  expect(navigate).toHaveBeenCalledWith('PrimeSuccessScreen', { successMessage: 'serviceRequire' });
});
