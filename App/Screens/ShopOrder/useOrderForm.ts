import { useEffect } from 'react';
import type { FormField } from '../../Components/Forms/fieldFault';
import { useAddressForm, type WithAddress } from '../../Components/Forms/useAddressForm';
import { useLeaving, useLeft } from '../../Components/Forms/useDraft';
import { useStoreState } from '../../Store/hooks';

const ADDRESS = ['addressLine', 'county', 'city'];

/**
 * A form of the order, filled with what is known. What the buyer's profile says later fills what is still empty, and what
 * was typed outlives a look back.
 */
export function useOrderForm<Form extends WithAddress>(
  name: 'buyer' | 'delivery',
  known: () => Form,
  fields: readonly FormField[],
) {
  const left = useLeft<Form>(name);
  const form = useAddressForm<Form>(() => ({ ...known(), ...left }), fields, { typedBefore: Object.keys(left) });
  useLeaving(name, Object.fromEntries(Object.entries(form.values).filter(([field]) => form.typed.includes(field))));

  const profile = useStoreState((state) => state.profile);
  const { values, fill } = form;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the profile has changed
  useEffect(() => {
    const isEmpty = (field: string) => !(field === 'county' ? values.county.code : values[field as keyof Form]);
    const isOpen = (field: string) => (ADDRESS.includes(field) ? ADDRESS.every(isEmpty) : isEmpty(field));
    fill(Object.fromEntries(Object.entries(known()).filter(([field]) => isOpen(field))) as Partial<Form>);
  }, [profile]);
  return form;
}
