import { PHONE_LENGTH } from '../../Customer/msisdn';
import type { FieldError } from '../../Localisation/fieldErrors';

/** A field of a form that can't stay empty, by the name that its messages have. */
export type FormField = { [E in FieldError]: E extends `${infer Name}.field.empty` ? Name : never }[FieldError];

/** What is wrong with the fields of a form. */
export type Faults<Field extends FormField = FormField> = Partial<Record<Field, FieldError | null>>;
export const hasFaults = (faults: Faults) => Object.values(faults).some(Boolean);

const LENGTHS = { shippingMsisdn: PHONE_LENGTH, cnp: 13, idSeries: 2, idNumber: 6 };
const isCounted = (field: FormField): field is keyof typeof LENGTHS => field in LENGTHS;

/** Missing, or not as long as it must be. */
export function fieldFault(field: FormField, value = ''): FieldError | null {
  if (!value) return `${field}.field.empty`;
  return isCounted(field) && value.length !== LENGTHS[field] ? `${field}.field.invalidLength` : null;
}
