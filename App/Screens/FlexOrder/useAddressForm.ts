import { useCallback, useState } from 'react';
import type { County } from '../../Localisation/counties';
import { type Faults, type FlexField, hasFaults, validateForm, validateInput } from './validation';

export interface WithAddress {
  county: County;
  city?: string;
  addressLine: string;
}
type Texts<Form> = { [Name in keyof Form]: Form[Name] extends string | undefined ? Name : never }[keyof Form];

const NO_COUNTY = { code: '', name: '' };
const isSector = ({ code }: County) => /^BS[1-6]$/.test(code);

/** A form with an address. A county brings its city along, or asks for one at once. */
export function useAddressForm<Form extends WithAddress>(
  initial: Form,
  fields: readonly FlexField[],
  typedBefore: readonly string[] = [],
) {
  const [values, setValues] = useState(initial);
  const [faults, setFaults] = useState<Faults>({});
  /** What the customer has typed or chosen since the form was last sent on. */
  const [typed, setTyped] = useState(typedBefore);

  const set = (changes: Partial<Form>, found: Faults) => {
    setValues((former) => ({ ...former, ...changes }));
    setFaults((former) => ({ ...former, ...found }));
    setTyped((former) => [...new Set([...former, ...Object.keys(changes)])]);
  };
  const change = (field: Texts<Form> & FlexField, value: string) =>
    set({ [field]: value } as Partial<Form>, { [field]: validateInput(field, value) });
  const changeCounty = (county: County = NO_COUNTY) => {
    const found = { county: validateInput('county', county.code) };
    if (!county.code || county.code === values.county.code) return set({ county } as Partial<Form>, found);
    const city = isSector(county) ? BUCHAREST : '';
    set({ county, city } as Partial<Form>, { ...found, city: validateInput('city', city) });
  };

  /** Whether all is well with the form; else it says what isn't. */
  const validate = () => {
    const found = validateForm({ ...values, county: values.county.code } as never, fields);
    setFaults(found);
    if (!hasFaults(found)) setTyped([]);
    return !hasFaults(found);
  };
  const fill = useCallback((known: Partial<Form>) => setValues((former) => ({ ...former, ...known })), []);

  return { values, faults, typed, change, changeCounty, fill, validate, isRefused: hasFaults(faults) };
}

const BUCHAREST = 'București';

export type AddressForm<Form extends WithAddress> = ReturnType<typeof useAddressForm<Form>>;
