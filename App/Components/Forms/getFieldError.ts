import { PHONE_LENGTH } from '../../Customer/msisdn';
import type { FieldError } from '../../Localisation/fieldErrors';

/** Required field of a form. Derived from the keys of its error messages. */
export type FormField = { [E in FieldError]: E extends `${infer Name}.field.empty` ? Name : never }[FieldError];

export type Errors<Field extends FormField = FormField> = Partial<Record<Field, FieldError | null>>;
export const hasErrors = (errors: Errors) => Object.values(errors).some(Boolean);

/** The number of an electronic identity card has seven digits. */
const ALLOWED_LENGTHS = { shippingMsisdn: [PHONE_LENGTH], cnp: [13], idSeries: [2], idNumber: [6, 7] };
const hasAllowedLengths = (field: FormField): field is keyof typeof ALLOWED_LENGTHS => field in ALLOWED_LENGTHS;

export function getFieldError(field: FormField, value = ''): FieldError | null {
  if (!value) return `${field}.field.empty`;
  const hasWrongLength = hasAllowedLengths(field) && !ALLOWED_LENGTHS[field].includes(value.length);
  return hasWrongLength ? `${field}.field.invalidLength` : null;
}

/** Input props for the series and number of an identity card. */
export const ID_SERIES_PROPS = { maxLength: 2, autoCorrect: false, autoCapitalize: 'characters' } as const;
export const ID_NUMBER_PROPS = { maxLength: 7, keyboardType: 'numeric' } as const;
