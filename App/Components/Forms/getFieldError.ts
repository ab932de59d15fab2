import { PHONE_LENGTH } from '../../Customer/msisdn';
import type { FieldError } from '../../Localisation/fieldErrors';

/** A field of a form that can't stay empty, by the name that its messages have. */
export type FormField = { [E in FieldError]: E extends `${infer Name}.field.empty` ? Name : never }[FieldError];

/** What is wrong with the fields of a form. */
export type Errors<Field extends FormField = FormField> = Partial<Record<Field, FieldError | null>>;
export const hasErrors = (errors: Errors) => Object.values(errors).some(Boolean);

const REQUIRED_LENGTHS = { shippingMsisdn: PHONE_LENGTH, cnp: 13, idSeries: 2, idNumber: 6 };
const hasRequiredLength = (field: FormField): field is keyof typeof REQUIRED_LENGTHS => field in REQUIRED_LENGTHS;

/** Missing, or not as long as it must be. */
export function getFieldError(field: FormField, value = ''): FieldError | null {
  if (!value) return `${field}.field.empty`;
  return hasRequiredLength(field) && value.length !== REQUIRED_LENGTHS[field] ? `${field}.field.invalidLength` : null;
}
