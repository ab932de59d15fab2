import { isCnp, isEmail } from '../../Components/Forms/fieldRules';
import { type Errors, type FormField, getFieldError } from '../../Components/Forms/getFieldError';
import type { FieldError } from '../../Localisation/fieldErrors';

function getFormError(field: FormField, value: string): FieldError | null {
  if (field === 'email') return isEmail(value) ? null : 'email.field.invalidEmail';
  return getFieldError(field, value) ?? (field === 'cnp' && !isCnp(value) ? 'cnp.field.invalid' : null);
}

/** Validates a field while the user types. */
export const validateInput = (field: FormField, value = ''): FieldError | null =>
  value ? getFormError(field, value) : getFieldError(field);

/** Validates a form when it is submitted. Unlike `validateInput`, reports a missing email address as an invalid one. */
export const validateForm = <Field extends FormField>(
  values: Partial<Record<Field, string>>,
  fields: readonly Field[],
): Errors<Field> =>
  Object.fromEntries(fields.map((field) => [field, getFormError(field, values[field] ?? '')])) as Errors<Field>;

/** Options for `useOrderForm`. The shop's forms have other rules. */
export const FLEX_FORM = {
  validateField: validateInput,
  validateFieldOnSubmit: getFormError,
  bucharestCityName: 'București',
  requiresCityAtOnce: true,
};
