import { useCallback, useState } from 'react';
import type { TextInputProps } from 'react-native';
import { type County, isSector } from '../../Localisation/counties';
import type { FieldError } from '../../Localisation/fieldErrors';
import { readFirstError } from './formErrors';
import { type Errors, type FormField, getFieldError, hasErrors } from './getFieldError';
import { trimTexts } from './trimTexts';

export interface WithAddress {
  county: County;
  city?: string;
}
type TextFieldName<Form> = { [Name in keyof Form]: Form[Name] extends string | undefined ? Name : never }[keyof Form];

export interface AddressFormOptions {
  validateField?: (field: FormField, value: string) => FieldError | null;
  /** Replaces `validateField` when the form is submitted. */
  validateFieldOnSubmit?: (field: FormField, value: string) => FieldError | null;
  /** City name for the sectors of Bucharest, as the form's back end expects it. */
  bucharestCityName?: string;
  /** Whether another county, which clears the city, immediately shows that the city is missing. */
  requiresCityAtOnce?: boolean;
  /** Fields that the user filled in earlier. */
  initialTypedFields?: readonly string[];
  /** Whether the back end may still reject the form after `validate`, so that it must stay in the draft. */
  canBeRejected?: boolean;
}

const NO_COUNTY = { code: '', name: '' };

/** Fields that the phone can fill in with what it knows about its user. */
const AUTO_COMPLETE: Partial<Record<FormField, TextInputProps['autoComplete']>> = {
  firstName: 'given-name',
  lastName: 'family-name',
  name: 'name',
  addressLine: 'street-address',
  zipCode: 'postal-code',
  shippingMsisdn: 'tel',
  phone: 'tel',
  email: 'email',
};

/**
 * State of a form with an address. `fields` are required. Selecting a county clears the city, or sets it to Bucharest.
 */
export function useAddressForm<Form extends WithAddress>(
  initial: Form | (() => Form),
  fields: readonly FormField[],
  {
    validateField = getFieldError,
    validateFieldOnSubmit = validateField,
    bucharestCityName = 'Bucuresti',
    requiresCityAtOnce = false,
    initialTypedFields = [],
    canBeRejected = false,
  }: AddressFormOptions = {},
) {
  const [values, setValues] = useState(initial);
  const [errors, setErrors] = useState<Errors>({});
  /** Fields that the user has changed since they were last saved. */
  const [typedFields, setTypedFields] = useState(initialTypedFields);

  const checkField = (field: FormField, value: string) => ({
    [field]: fields.includes(field) ? validateField(field, value) : null,
  });
  const applyChanges = (changes: Partial<Form>, newErrors: Errors) => {
    setValues((previous) => ({ ...previous, ...changes }));
    setErrors((previous) => ({ ...previous, ...newErrors }));
    setTypedFields((previous) => [...new Set([...previous, ...Object.keys(changes)])]);
  };
  const change = (field: TextFieldName<Form> & FormField, value: string) =>
    applyChanges({ [field]: value } as Partial<Form>, checkField(field, value));
  const changeCounty = (county: County = NO_COUNTY) => {
    const newErrors = checkField('county', county.code);
    if (!county.code || county.code === values.county.code) return applyChanges({ county } as Partial<Form>, newErrors);
    const city = isSector(county) ? bucharestCityName : '';
    const cityError = city || requiresCityAtOnce ? checkField('city', city) : undefined;
    applyChanges({ county, city } as Partial<Form>, { ...newErrors, ...cityError });
  };
  const getInputProps = (field: TextFieldName<Form> & FormField) => ({
    value: values[field] as string | undefined,
    error: errors[field],
    autoComplete: AUTO_COMPLETE[field],
    onChangeText: (text: string) => change(field, text),
  });

  /**
   * Returns the data to send if the form is valid. Otherwise shows the errors and calls `onFirstError` with the first
   * invalid field.
   */
  const validate = (onFirstError?: (invalidField: FormField) => void) => {
    const data = trimTexts(values);
    const texts = { ...data, county: data.county.code } as object as Record<string, unknown>;
    const newErrors = Object.assign(
      {},
      ...fields.map((field) => ({ [field]: validateFieldOnSubmit(field, String(texts[field] ?? '')) })),
    ) as Errors;
    setValues(trimTexts);
    setErrors(newErrors);
    const invalidField = fields.find((field) => newErrors[field]);
    if (!invalidField) {
      if (!canBeRejected) setTypedFields([]);
      return data;
    }
    onFirstError?.(invalidField);
    readFirstError();
  };
  const fill = useCallback((knownValues: Partial<Form>) => {
    setValues((previous) => ({ ...previous, ...knownValues }));
    const isFilled = (field: string) => Boolean(knownValues[field as keyof Form]);
    setErrors((previous) => Object.fromEntries(Object.entries(previous).filter(([field]) => !isFilled(field))));
  }, []);

  return {
    values,
    errors,
    typedFields,
    change,
    changeCounty,
    getInputProps,
    fill,
    validate,
    hasErrors: hasErrors(errors),
  };
}

export type AddressForm<Form extends WithAddress> = ReturnType<typeof useAddressForm<Form>>;
