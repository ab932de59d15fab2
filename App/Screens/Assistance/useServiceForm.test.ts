import { act, renderHook, waitFor } from '@testing-library/react-native';
import { httpError, mockApi, primeSuccess } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { createStore } from '../../Shell/createStore';
import { NavigationActions } from '../../Store/navigation';
import { type ServiceFormState, useServiceForm } from './useServiceForm';

const SEND = 'post /api/service-claim/send-request';
const MODELS = 'get /api/service-claim/devices';

const navigate = jest.fn();
const onInvalidField = jest.fn();
beforeEach(() => {
  navigate.mockReset();
  jest.spyOn(console, 'error').mockImplementation();
  mockNavigator(navigate);
});

function renderForm(responses: Record<string, unknown> = {}) {
  const calls = mockApi({ [MODELS]: primeSuccess(['One', 'Two']), ...responses });
  const store = createStore();
  const { result } = renderHook(useServiceForm);
  const runSteps = (...steps: ((form: ServiceFormState) => unknown)[]) => {
    for (const step of steps) act(() => void step(result.current));
  };
  return { calls, store, runSteps, form: () => result.current };
}

const TEXTS = {
  ...{ model: 'One', imei: '123456789012345', invoiceAcquisitionNumber: '1', damageDetails: 'Nu pornește' },
  ...{ name: 'Ana Pop', email: 'ana.pop@example.ro', phone: '0700100101' },
  ...{ zipCode: '030001', streetName: 'Lipscani', streetNumber: '5', restOfAddress: 'ap. 2' },
};
const fillForm = (form: ServiceFormState) => {
  for (const [field, text] of Object.entries(TEXTS)) form.change(field as keyof typeof TEXTS, text);
  form.setDate(new Date(2021, 2, 5));
};
const SECTOR = { code: 'BS3', name: 'Sector 3' };

test('sends a complete form in the format that the couriers expect', async () => {
  const { calls, runSteps } = renderForm({ [SEND]: primeSuccess({ requestId: '7' }) });
  runSteps(
    (form) => form.chooseVendor('A&B'),
    fillForm,
    (form) => form.change('name', 'Ana Pop '), // as completed by a keyboard
    (form) => form.changeCounty(SECTOR),
    (form) => form.submitData(onInvalidField),
  );
  await waitFor(() =>
    expect(navigate).toHaveBeenCalledWith('PrimeSuccessScreen', { successMessage: 'serviceRequire' }),
  );
  expect(calls.find(({ call }) => call === SEND)?.body).toEqual({
    ...{ producer: 'A&B', model: 'One', imei: '123456789012345', invoiceNumber: '1', purchaseDate: '20210305' },
    ...{ customerFault: 'Nu pornește', customerName: 'Ana Pop', customerEmail: 'ana.pop@example.ro' },
    ...{ customerAddressCounty: 'Bucuresti', customerAddressCity: 'Bucuresti', customerAddressZIPCode: '030001' },
    ...{ customerAddress1: 'Lipscani, ap. 2', customerAddress2: '5', customerPhoneNumber: '0700100101' },
    requestSource: 'A',
  });
});

test('does not interrupt a payment, and shows the success once the user is on the dashboard', async () => {
  const { store, runSteps } = renderForm({ [SEND]: primeSuccess({ requestId: '7' }) });
  runSteps(
    (form) => form.chooseVendor('A&B'),
    fillForm,
    (form) => form.changeCounty(SECTOR),
    (form) => form.submitData(onInvalidField),
  );
  store.dispatch(NavigationActions.setCurrentRoute('PaymentWebView'));
  await waitFor(() => expect(store.getState().requireService.loading).toBe(false));
  expect(navigate).not.toHaveBeenCalled();
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  expect(navigate).toHaveBeenCalledWith('PrimeSuccessScreen', { successMessage: 'serviceRequire' });
});

test.each([
  ['a rejection', httpError(400, {})],
  ['an unexpected code', { errorCode: 'invalid', payload: { requestId: '7' } }],
  ['an empty response', primeSuccess()],
])('keeps the form after %s', async (_, response) => {
  const { store, runSteps, form } = renderForm({ [SEND]: response });
  runSteps(
    (state) => state.chooseVendor('A&B'),
    fillForm,
    (state) => state.changeCounty(SECTOR),
    (state) => state.submitData(onInvalidField),
  );
  await waitFor(() =>
    expect(store.getState().alert).toMatchObject({
      type: 'danger',
      allowedRoutes: expect.arrayContaining(['RequireServiceScreen']),
    }),
  );
  expect(form().values).toMatchObject(TEXTS);
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['imei', 'imei.field.invalidLength', 'imei.field.empty'],
  ['email', 'email.field.invalidEmail', 'email.field.empty'],
  ['phone', 'phone.field.empty', 'phone.field.empty'],
] as const)('shows the right error for an empty %s, while typing and on submit', (field, typingError, submitError) => {
  const { calls, runSteps, form } = renderForm();
  runSteps(
    (state) => state.change(field, '1'),
    (state) => state.change(field, ''),
  );
  expect(form().errors[field]).toBe(typingError);
  runSteps((state) => state.submitData(onInvalidField));
  expect(onInvalidField).toHaveBeenCalledWith('phoneVendor');
  expect(form().errors[field]).toBe(submitError);
  expect(calls).toEqual([]);
});

test('updates the model with the manufacturer, and the city with the county', async () => {
  const { store, runSteps, form } = renderForm();
  runSteps(
    (state) => state.chooseVendor('A&B'),
    (state) => state.change('model', 'One'),
    (state) => state.chooseVendor('A&B'),
  );
  expect(form().values.model).toBe('One');
  await waitFor(() => expect(store.getState().requireService.models).toEqual(['One', 'Two']));
  runSteps((state) => state.chooseVendor('Zefir'));
  expect(form().values.model).toBe('');

  const cluj = { code: 'CJ', name: 'Cluj' };
  runSteps((state) => state.changeCounty(SECTOR));
  expect(form().values.city).toBe('Bucuresti');
  runSteps((state) => state.changeCounty(cluj));
  expect([form().values.city, form().errors.city]).toEqual(['', null]); // no error until the form is submitted
  runSteps(
    (state) => state.change('city', 'Turda'),
    (state) => state.changeCounty(cluj),
  );
  expect(form().values.city).toBe('Turda');
});
