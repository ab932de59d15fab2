import { useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import { type AppUser, getPhoneNumber } from '../../Customer/appUser';
import { PHONE_LENGTH, toNationalNumber } from '../../Customer/msisdn';
import { getPayerDetails } from '../../Customer/payer';
import type { FieldError } from '../../Localisation/fieldErrors';
import { useAppSelector } from '../../Store/hooks';
import { isEmail } from '../Forms/fieldRules';
import { readFirstError } from '../Forms/formErrors';

const getInitialValues = (user: AppUser | null) => {
  const { email, firstName, lastName } = user ? getPayerDetails(user) : {};
  return {
    /** For topping up another number. */
    phoneNumberFAF: '',
    emailFAF: email ?? '',
    topUpEmail: email ?? '',
    topUpFirstName: firstName ?? '',
    topUpLastName: lastName ?? '',
  };
};
type Values = ReturnType<typeof getInitialValues>;
export type TopUpField = keyof Values;
type Errors = Partial<Record<TopUpField, FieldError>>;

/** Returns all errors of a field, the most important first. */
function validateField(field: TopUpField, value: string): FieldError[] {
  const errors: FieldError[] = value === '' ? [`${field}.field.empty`] : [];
  if (field === 'phoneNumberFAF' && value.length !== PHONE_LENGTH) errors.push(`${field}.field.invalidLength`);
  if ((field === 'emailFAF' || field === 'topUpEmail') && !isEmail(value)) errors.push(`${field}.field.invalidEmail`);
  return errors;
}

interface FormState {
  values: Values;
  errors: Errors;
  /** Fields of the visible form, which `validate` checks. */
  validatedFields: readonly TopUpField[];
}

/** Keeps the input outside React's state, so that typing re-renders only the field and not the whole sheet. */
function createFormStore(values: Values) {
  const formStore = createValueStore<FormState>({ values, errors: {}, validatedFields: [] });
  const update = (changes: Partial<FormState>) => formStore.set({ ...formStore.get(), ...changes });
  return {
    getValues: () => formStore.get().values,
    /** For components that must update while the user types. */
    useFormSelector: formStore.useSelector,
    resetValidation: (validatedFields: readonly TopUpField[]) => update({ validatedFields, errors: {} }),
    /**
     * Also validates the field. Shows the last of its errors, because the expected format helps more than "required"
     * while the user types.
     */
    setValue(field: TopUpField, value: string) {
      const { values, errors, validatedFields } = formStore.get();
      update({
        values: { ...values, [field]: value },
        errors: { ...errors, [field]: validateField(field, value).at(-1) },
        validatedFields: validatedFields.includes(field) ? validatedFields : [...validatedFields, field],
      });
    },
    /** Shows the errors, and returns whether there are none. */
    validate() {
      const { values, validatedFields } = formStore.get();
      const errors = Object.fromEntries(
        validatedFields.map((field) => [field, validateField(field, values[field])[0]]),
      );
      update({ errors });
      const isValid = Object.values(errors).every((error) => error === undefined);
      if (!isValid) readFirstError();
      return isValid;
    },
  };
}

/** Input of the top-up sheet. Kept when the content changes, so that a retry returns to a filled form. */
export function useTopUpForm() {
  const user = useAppSelector(({ auth }) => auth.user);
  const [{ getValues, ...fields }] = useState(() => createFormStore(getInitialValues(user)));
  const [code, setCode] = useState('');
  const [shouldSaveCard, setShouldSaveCard] = useState(false);
  /** Whether the list of payment methods is open. */
  const [isEditingMethod, setEditingMethod] = useState(false);

  const values = getValues();
  const { phoneNumberFAF, emailFAF } = values;
  return {
    ...fields,
    /** Not updated while the user types. Use `useFormSelector` for that. */
    values,
    ...{ code, setCode, shouldSaveCard, setShouldSaveCard, isEditingMethod, setEditingMethod },
    isOtherNumber: phoneNumberFAF !== '' && emailFAF !== '',
    /** Number that receives the credit, in national format. */
    recipient: toNationalNumber(phoneNumberFAF || (user && getPhoneNumber(user)) || ''),
  };
}

export type TopUpForm = ReturnType<typeof useTopUpForm>;
