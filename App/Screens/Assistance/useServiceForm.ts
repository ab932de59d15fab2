import { useState } from 'react';
import { isEmail } from '../../Components/Forms/fieldRules';
import { useLeaving, useLeft } from '../../Components/Forms/useDraft';
import type { County } from '../../Localisation/counties';
import { formatDate } from '../../Localisation/dates';
import type { FieldError } from '../../Localisation/fieldErrors';
import { RequireServiceActions, type ServiceForm } from '../../Store/requireService';
import { store } from '../../Store/store';

export type ServiceField = keyof ServiceForm;
type Faults = Partial<Record<ServiceField, FieldError>>;

const NO_COUNTY = { code: '', name: '' };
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
  county: NO_COUNTY,
  city: '',
  zipCode: '',
  streetName: '',
  streetNumber: '',
  restOfAddress: '',
};
const FIELDS = Object.keys(EMPTY) as ServiceField[];

const IMEI_LENGTH = 15;
const isSector = ({ code }: County) => /^BS[1-6]$/.test(code);

/** All that is wrong with a field. While somebody types, the last is told; when the form is sent, the first. */
function faultsOf(field: ServiceField, value: ServiceForm[ServiceField]): FieldError[] {
  const text = typeof value === 'string' ? value : value.code;
  const faults: FieldError[] = text === '' ? [`${field}.field.empty`] : [];
  if (field === 'imei' && text.length !== IMEI_LENGTH) faults.push('imei.field.invalidLength');
  if (field === 'email' && !isEmail(text)) faults.push('email.field.invalidEmail');
  return faults;
}

export type ServiceFormState = ReturnType<typeof useServiceForm>;

export function useServiceForm() {
  const left = useLeft<ServiceForm>('repair');
  const [values, setValues] = useState<ServiceForm>({ ...EMPTY, ...left });
  useLeaving('repair', values);
  const [faults, setFaults] = useState<Faults>({});
  const [purchaseDate, setPurchaseDate] = useState(() =>
    left.formattedPurDate ? new Date(left.formattedPurDate) : new Date(),
  );

  const updateForm = (changes: Partial<ServiceForm>, ...checked: ServiceField[]) => {
    setValues((former) => ({ ...former, ...changes }));
    const found = checked.map((field) => [field, faultsOf(field, changes[field] ?? '').at(-1)]);
    setFaults((former) => ({ ...former, ...Object.fromEntries(found) }));
  };

  return {
    values,
    faults,
    purchaseDate,
    change: (field: Exclude<ServiceField, 'county'>, text: string) => updateForm({ [field]: text }, field),
    /** Its models are asked for each time: the list may have failed before. */
    chooseVendor(phoneVendor: string) {
      store.dispatch(RequireServiceActions.getModelsAttempt(phoneVendor));
      const isNew = phoneVendor !== values.phoneVendor;
      updateForm({ phoneVendor, ...(isNew && { model: '' }) }, 'phoneVendor');
    },
    /** A sector brings its city along; any other county asks for one anew. */
    chooseCounty(county: County) {
      if (county.code === values.county.code) updateForm({ county }, 'county');
      else if (isSector(county)) updateForm({ county, city: 'Bucuresti' }, 'county', 'city');
      else updateForm({ county, city: '' }, 'county');
    },
    setDate(date: Date) {
      setPurchaseDate(date);
      updateForm({ formattedPurDate: formatDate(date, 'YYYY/MM/DD') }, 'formattedPurDate');
    },
    /** Sends a form that is complete; of any other it gives the first field with a fault. */
    submitData(): ServiceField | undefined {
      const found: Faults = Object.fromEntries(FIELDS.map((field) => [field, faultsOf(field, values[field])[0]]));
      setFaults(found);
      const first = FIELDS.find((field) => found[field]);
      if (!first) store.dispatch(RequireServiceActions.requireServiceAttempt(values));
      return first;
    },
  };
}
