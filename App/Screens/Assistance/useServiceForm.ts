import { isEmail } from '../../Components/Forms/fieldRules';
import type { FormField } from '../../Components/Forms/getFieldError';
import { useAddressForm } from '../../Components/Forms/useAddressForm';
import { useSaveDraftOnUnmount, useSavedDraft } from '../../Components/Forms/useDraft';
import { formatDate, parseDate } from '../../Localisation/dates';
import type { FieldError } from '../../Localisation/fieldErrors';
import { RequireServiceActions, type ServiceForm } from '../../Store/requireService';
import { store } from '../../Store/store';

export type ServiceField = keyof ServiceForm;

/** In the order of the form, because submitting jumps to the first invalid field. */
const EMPTY: ServiceForm = {
  phoneVendor: '',
  model: '',
  imei: '',
  formattedPurDate: '',
  invoiceAcquisitionNumber: '',
  damageDetails: '',
  name: '',
  email: '',
  phone: '',
  county: { code: '', name: '' },
  city: '',
  zipCode: '',
  streetName: '',
  streetNumber: '',
  restOfAddress: '',
};
const FIELDS = Object.keys(EMPTY) as ServiceField[];

const IMEI_LENGTH = 15;

/** Returns all errors of a field. The last one appears while typing, the first one on submit. */
function getFieldErrors(field: FormField, text: string): FieldError[] {
  const errors: FieldError[] = text === '' ? [`${field}.field.empty`] : [];
  if (field === 'imei' && text.length !== IMEI_LENGTH) errors.push('imei.field.invalidLength');
  if (field === 'email' && !isEmail(text)) errors.push('email.field.invalidEmail');
  return errors;
}

export type ServiceFormState = ReturnType<typeof useServiceForm>;

export function useServiceForm() {
  const draft = useSavedDraft<ServiceForm>('repair');
  const form = useAddressForm<ServiceForm>({ ...EMPTY, ...draft }, FIELDS, {
    validateField: (field, text) => getFieldErrors(field, text).at(-1) ?? null,
    validateFieldOnSubmit: (field, text) => getFieldErrors(field, text)[0] ?? null,
  });
  const { values, change, fill, validate } = form;
  useSaveDraftOnUnmount('repair', values);
  return {
    ...form,
    purchaseDate: values.formattedPurDate ? parseDate(values.formattedPurDate) : new Date(),
    /** Reloads the models even for the same manufacturer, because loading may have failed before. */
    chooseVendor(phoneVendor: string) {
      store.dispatch(RequireServiceActions.getModelsAttempt(phoneVendor));
      if (phoneVendor !== values.phoneVendor) fill({ model: '' });
      change('phoneVendor', phoneVendor);
    },
    setDate: (date: Date) => change('formattedPurDate', formatDate(date, 'YYYY/MM/DD')),
    /** Sends the form if it is valid. Otherwise calls `onInvalidField` with the first invalid field. */
    submitData(onInvalidField: (field: ServiceField) => void) {
      const data = validate((field) => onInvalidField(field as ServiceField));
      if (data) store.dispatch(RequireServiceActions.requireServiceAttempt(data));
    },
  };
}
