import type { FormField } from '../../Components/Forms/fieldFault';
import { useAddressForm, type WithAddress } from '../../Components/Forms/useAddressForm';
import { useLeaving, useLeft } from '../../Components/Forms/useDraft';

/** A form of the order, filled with what is known; what was typed over it outlives a look back. */
export function useOrderForm<Form extends WithAddress>(
  name: 'buyer' | 'delivery',
  known: () => Form,
  fields: readonly FormField[],
) {
  const left = useLeft<Form>(name);
  const form = useAddressForm<Form>(() => ({ ...known(), ...left }), fields, { typedBefore: Object.keys(left) });
  useLeaving(name, Object.fromEntries(Object.entries(form.values).filter(([field]) => form.typed.includes(field))));
  return form;
}
