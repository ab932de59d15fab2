import { useState } from 'react';
import { isEmail } from '../../Components/Forms/fieldRules';
import type { FormField } from '../../Components/Forms/getFieldError';
import { useAddressForm } from '../../Components/Forms/useAddressForm';
import { useSaveDraftOnUnmount, useSavedDraft } from '../../Components/Forms/useDraft';
import { formatDate } from '../../Localisation/dates';
import type { FieldError } from '../../Localisation/fieldErrors';
import { RequireServiceActions, type ServiceForm } from '../../Store/requireService';
import { store } from '../../Store/store';

export type ServiceField = keyof ServiceForm;

/** In the order in which they stand on the form. */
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

/** All that is wrong with a field. While somebody types, the last is told; when the form is sent, the first. */
function faultsOf(field: FormField, text: string): FieldError[] {
  const errors: FieldError[] = text === '' ? [`${field}.field.empty`] : [];
  if (field === 'imei' && text.length !== IMEI_LENGTH) errors.push('imei.field.invalidLength');
  if (field === 'email' && !isEmail(text)) errors.push('email.field.invalidEmail');
  return errors;
}

export type ServiceFormState = ReturnType<typeof useServiceForm>;

export function useServiceForm() {
  const draft = useSavedDraft<ServiceForm>('repair');
  const form = useAddressForm<ServiceForm>({ ...EMPTY, ...draft }, FIELDS, {
    validateField: (field, text) => faultsOf(field, text).at(-1) ?? null,
    validateFieldOnSubmit: (field, text) => faultsOf(field, text)[0] ?? null,
  });
  const { values, change, fill, validate } = form;
  useSaveDraftOnUnmount('repair', values);
  const [purchaseDate, setPurchaseDate] = useState(() =>
    draft.formattedPurDate ? new Date(draft.formattedPurDate) : new Date(),
  );
  return {
    ...form,
    purchaseDate,
    /** Its models are asked for each time: the list may have failed before. */
    chooseVendor(phoneVendor: string) {
      store.dispatch(RequireServiceActions.getModelsAttempt(phoneVendor));
      if (phoneVendor !== values.phoneVendor) fill({ model: '' });
      change('phoneVendor', phoneVendor);
    },
    setDate(date: Date) {
      setPurchaseDate(date);
      change('formattedPurDate', formatDate(date, 'YYYY/MM/DD'));
    },
    /** Sends a form that is complete; of any other `onFault` gets the first field with a fault. */
    submitData(onFault: (first: ServiceField) => void) {
      if (validate((first) => onFault(first as ServiceField)))
        store.dispatch(RequireServiceActions.requireServiceAttempt(values));
    },
  };
}
