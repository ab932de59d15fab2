import { PHONE_LENGTH } from '../../Customer/msisdn';
import type { FieldError } from '../../Localisation/fieldErrors';

/** Required field of a form. Derived from the keys of its error messages. */
export type FormField = { [E in FieldError]: E extends `${infer Name}.field.empty` ? Name : never }[FieldError];

export type Errors<Field extends FormField = FormField> = Partial<Record<Field, FieldError | null>>;
export const hasErrors = (errors: Errors) => Object.values(errors).some(Boolean);

const REQUIRED_LENGTHS = { shippingMsisdn: PHONE_LENGTH, cnp: 13, idSeries: 2, idNumber: 6 };
const hasRequiredLength = (field: FormField): field is keyof typeof REQUIRED_LENGTHS => field in REQUIRED_LENGTHS;

export function getFieldError(field: FormField, value = ''): FieldError | null {
  if (!value) return `${field}.field.empty`;
  return hasRequiredLength(field) && value.length !== REQUIRED_LENGTHS[field] ? `${field}.field.invalidLength` : null;
}
