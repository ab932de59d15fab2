import { useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import { type AppUser, phoneNumber } from '../../Customer/appUser';
import { nationalNumber, PHONE_LENGTH } from '../../Customer/msisdn';
import { getPayerDetails } from '../../Customer/payer';
import type { FieldError } from '../../Localisation/fieldErrors';
import { useAppSelector } from '../../Store/hooks';
import { isEmail } from '../Forms/fieldRules';

const getInitialValues = (user: AppUser | null) => {
  const { email, firstName, lastName } = user ? getPayerDetails(user) : {};
  return {
    /** The other number, and the e-mail for it. */
    phoneNumberFAF: '',
    emailFAF: email ?? '',
    /** Who pays. */
    topUpEmail: email ?? '',
    topUpFirstName: firstName ?? '',
    topUpLastName: lastName ?? '',
  };
};
type Values = ReturnType<typeof getInitialValues>;
export type TopUpField = keyof Values;
type Errors = Partial<Record<TopUpField, FieldError>>;

/** All that is wrong with a field, what matters most first. */
function validateField(field: TopUpField, value: string): FieldError[] {
  const errors: FieldError[] = value === '' ? [`${field}.field.empty`] : [];
  if (field === 'phoneNumberFAF' && value.length !== PHONE_LENGTH) errors.push(`${field}.field.invalidLength`);
  if ((field === 'emailFAF' || field === 'topUpEmail') && !isEmail(value)) errors.push(`${field}.field.invalidEmail`);
  return errors;
}

interface FormState {
  values: Values;
  errors: Errors;
  /** The fields of the form that is shown, and with them those that "Continuă" looks at. */
  validatedFields: readonly TopUpField[];
}

/** Kept outside the sheet's state: a letter draws its own field anew, not the sheet around it. */
function createFormStore(values: Values) {
  const formStore = createValueStore<FormState>({ values, errors: {}, validatedFields: [] });
  const update = (changes: Partial<FormState>) => formStore.set({ ...formStore.get(), ...changes });
  return {
    getValues: () => formStore.get().values,
    /** For what follows the letters as they are typed. */
    useFormSelector: formStore.useSelector,
    resetValidation: (validatedFields: readonly TopUpField[]) => update({ validatedFields, errors: {} }),
    /** While somebody types, the last fault of a field is told. */
    setValue(field: TopUpField, value: string) {
      const { values, errors, validatedFields } = formStore.get();
      update({
        values: { ...values, [field]: value },
        errors: { ...errors, [field]: validateField(field, value).at(-1) },
        validatedFields: validatedFields.includes(field) ? validatedFields : [...validatedFields, field],
      });
    },
    /** Whether all is well with the form; else it says what isn't. */
    validate() {
      const { values, validatedFields } = formStore.get();
      const errors = Object.fromEntries(
        validatedFields.map((field) => [field, validateField(field, values[field])[0]]),
      );
      update({ errors });
      return Object.values(errors).every((error) => error === undefined);
    },
  };
}

/** What is typed into the sheet. It outlives its bodies, so that a retry returns to a filled form. */
export function useTopUpForm() {
  const user = useAppSelector(({ auth }) => auth.user);
  const [{ getValues, ...fields }] = useState(() => createFormStore(getInitialValues(user)));
  /** A top-up code. */
  const [code, setCode] = useState('');
  const [shouldSaveCard, setShouldSaveCard] = useState(false);
  /** The ways to pay are laid out. */
  const [isEditingMethod, setEditingMethod] = useState(false);

  const values = getValues();
  const { phoneNumberFAF, emailFAF } = values;
  return {
    ...fields,
    /** As they were when this body opened. */
    values,
    ...{ code, setCode, shouldSaveCard, setShouldSaveCard, isEditingMethod, setEditingMethod },
    isOtherNumber: phoneNumberFAF !== '' && emailFAF !== '',
    /** Whose card gets the credit, as it is dialled. */
    recipient: nationalNumber(phoneNumberFAF || (user && phoneNumber(user)) || ''),
  };
}

export type TopUpForm = ReturnType<typeof useTopUpForm>;
