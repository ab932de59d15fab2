import { isCnp, isEmail } from '../../Components/Forms/fieldRules';
import type { FieldError } from '../../Localisation/fieldErrors';

const LENGTHS = { shippingMsisdn: 10, cnp: 13, idSeries: 2, idNumber: 6 };

export type FlexField =
  | keyof typeof LENGTHS
  | 'actualOperator'
  | 'addressLine'
  | 'city'
  | 'clientOperatorCode'
  | 'county'
  | 'email'
  | 'firstName'
  | 'lastName'
  | 'simSerialNumber';
export type Faults<Field extends FlexField = FlexField> = Partial<Record<Field, FieldError | null>>;

const emptyFault = (field: FlexField): FieldError => `${field}.field.empty`;

function formFault(field: FlexField, value: string): FieldError | null {
  if (field === 'email') return isEmail(value) ? null : 'email.field.invalidEmail';
  if (field in LENGTHS) {
    const counted = field as keyof typeof LENGTHS;
    if (value.length !== LENGTHS[counted]) return `${counted}.field.invalidLength`;
  }
  return field === 'cnp' && !isCnp(value) ? 'cnp.field.invalid' : null;
}

/** What is wrong with a field while somebody types into it. */
export const validateInput = (field: FlexField, value?: string): FieldError | null =>
  value ? formFault(field, value) : emptyFault(field);

/** What is wrong with a whole form. An e-mail address that is missing is an invalid one here. */
export const validateForm = <Field extends FlexField>(
  values: Partial<Record<Field, string>>,
  fields: readonly Field[],
): Faults<Field> =>
  Object.fromEntries(
    fields.map((field) => {
      const value = values[field] ?? '';
      return [field, value || field === 'email' ? formFault(field, value) : emptyFault(field)];
    }),
  ) as Faults<Field>;

export const hasFaults = (faults: Faults) => Object.values(faults).some(Boolean);
