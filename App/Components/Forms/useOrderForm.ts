import type { FormField } from './fieldFault';
import { type AddressOptions, useAddressForm, type WithAddress } from './useAddressForm';
import { useLeaving, useLeft } from './useDraft';

const ADDRESS = ['addressLine', 'county', 'city'];

/** A form of an order, filled with what is known; what was typed over it outlives a look back at the steps before. */
export function useOrderForm<Form extends WithAddress>(
  name: Parameters<typeof useLeaving>[0],
  known: () => Form,
  fields: readonly FormField[],
  rules?: AddressOptions,
) {
  const left = useLeft<Form>(name);
  const form = useAddressForm<Form>(() => ({ ...known(), ...left }), fields, {
    ...rules,
    typedBefore: Object.keys(left),
  });
  const { values, typed } = form;
  /** An address of which a part was typed is the customer's own, all of it. */
  const isOwn = (field: string) =>
    typed.includes(field) || (ADDRESS.includes(field) && ADDRESS.some((part) => typed.includes(part)));
  useLeaving(name, Object.fromEntries(Object.entries(values).filter(([field]) => isOwn(field))));
  return { ...form, isOwn };
}
