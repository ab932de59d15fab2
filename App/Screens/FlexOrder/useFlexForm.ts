import { useEffect } from 'react';
import type { FormField } from '../../Components/Forms/fieldFault';
import type { WithAddress } from '../../Components/Forms/useAddressForm';
import { useOrderForm } from '../../Components/Forms/useOrderForm';
import { useStoreState } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { FLEX_FORM } from './validation';

/** A form of the order, also filled with what the app learns while it is open; what was typed stays. */
export function useFlexForm<Form extends WithAddress>(
  name: 'flexPerson' | 'flexDelivery',
  read: (state: RootState) => Form,
  fields: readonly FormField[],
) {
  const form = useOrderForm(name, () => read(store.getState()), fields, FLEX_FORM);
  const shippingAddress = useStoreState(({ quoFlex }) => quoFlex.shippingAddress);
  const personData = useStoreState(({ quoFlex }) => quoFlex.personData);
  const { isOwn, fill } = form;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the store learns something
  useEffect(() => {
    const known = Object.entries(read(store.getState())).filter(([field]) => !isOwn(field));
    fill(Object.fromEntries(known) as Partial<Form>);
  }, [shippingAddress, personData]);
  return form;
}
