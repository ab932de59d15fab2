import { isCnp, isEmail } from '../../Components/Forms/fieldRules';
import { type Errors, type FormField, getFieldError } from '../../Components/Forms/getFieldError';
import type { FieldError } from '../../Localisation/fieldErrors';

function getFormError(field: FormField, value: string): FieldError | null {
  if (field === 'email') return isEmail(value) ? null : 'email.field.invalidEmail';
  return getFieldError(field, value) ?? (field === 'cnp' && !isCnp(value) ? 'cnp.field.invalid' : null);
}

/** What is wrong with a field while somebody types into it. */
export const validateInput = (field: FormField, value = ''): FieldError | null =>
  value ? getFormError(field, value) : getFieldError(field);

/** What is wrong with a whole form. An e-mail address that is missing is an invalid one here. */
export const validateForm = <Field extends FormField>(
  values: Partial<Record<Field, string>>,
  fields: readonly Field[],
): Errors<Field> =>
  Object.fromEntries(fields.map((field) => [field, getFormError(field, values[field] ?? '')])) as Errors<Field>;

/** How the operator's Flex department reads a form. */
export const FLEX_FORM = {
  validateField: validateInput,
  validateFieldOnSubmit: getFormError,
  bucharestCityName: 'București',
};
