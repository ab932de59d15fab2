import { useCallback, useState } from 'react';
import { type County, isSector } from '../../Localisation/counties';
import type { FieldError } from '../../Localisation/fieldErrors';
import { type Faults, type FormField, fieldFault, hasFaults } from './fieldFault';

export interface WithAddress {
  county: County;
  city?: string;
}
type Texts<Form> = { [Name in keyof Form]: Form[Name] extends string | undefined ? Name : never }[keyof Form];

export interface AddressOptions {
  faultOf?: (field: FormField, value: string) => FieldError | null;
  /** What is wrong with a field when the form is sent, if other rules hold then. */
  lastFaultOf?: (field: FormField, value: string) => FieldError | null;
  /** How whoever reads the form wants Bucharest to be written as a city. */
  capital?: string;
  /** What the customer had typed or chosen before. */
  typedBefore?: readonly string[];
}

const NO_COUNTY = { code: '', name: '' };

/** A form with an address, and the fields that it can't do without. A county brings its city along, or asks for one. */
export function useAddressForm<Form extends WithAddress>(
  initial: Form | (() => Form),
  fields: readonly FormField[],
  { faultOf = fieldFault, lastFaultOf = faultOf, capital = 'Bucuresti', typedBefore = [] }: AddressOptions = {},
) {
  const [values, setValues] = useState(initial);
  const [faults, setFaults] = useState<Faults>({});
  /** What the customer has typed or chosen since the form was last sent on. */
  const [typed, setTyped] = useState(typedBefore);

  const check = (field: FormField, value: string) => ({
    [field]: fields.includes(field) ? faultOf(field, value) : null,
  });
  const set = (changes: Partial<Form>, found: Faults) => {
    setValues((former) => ({ ...former, ...changes }));
    setFaults((former) => ({ ...former, ...found }));
    setTyped((former) => [...new Set([...former, ...Object.keys(changes)])]);
  };
  const change = (field: Texts<Form> & FormField, value: string) =>
    set({ [field]: value } as Partial<Form>, check(field, value));
  const changeCounty = (county: County = NO_COUNTY) => {
    const found = check('county', county.code);
    if (!county.code || county.code === values.county.code) return set({ county } as Partial<Form>, found);
    const city = isSector(county) ? capital : '';
    set({ county, city } as Partial<Form>, { ...found, ...check('city', city) });
  };
  /** For a text field. */
  const input = (field: Texts<Form> & FormField) => ({
    value: values[field] as string | undefined,
    fault: faults[field],
    onChangeText: (text: string) => change(field, text),
  });

  /** Whether all is well with the form; else it says what isn't, and `onFault` where that begins. */
  const validate = (onFault?: (first: FormField) => void) => {
    const texts = { ...values, county: values.county.code } as object as Record<string, unknown>;
    const found = Object.assign(
      {},
      ...fields.map((field) => ({ [field]: lastFaultOf(field, String(texts[field] ?? '')) })),
    ) as Faults;
    setFaults(found);
    const first = fields.find((field) => found[field]);
    if (first) onFault?.(first);
    else setTyped([]);
    return !first;
  };
  const fill = useCallback((known: Partial<Form>) => {
    setValues((former) => ({ ...former, ...known }));
    const isFilled = (field: string) => Boolean(known[field as keyof Form]);
    setFaults((former) => Object.fromEntries(Object.entries(former).filter(([field]) => !isFilled(field))));
  }, []);

  return { values, faults, typed, change, changeCounty, input, fill, validate, isRefused: hasFaults(faults) };
}

export type AddressForm<Form extends WithAddress> = ReturnType<typeof useAddressForm<Form>>;
