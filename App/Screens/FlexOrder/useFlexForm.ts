import { useEffect, useRef, useState } from 'react';
import type { Action } from 'redux';
import type { FormField } from '../../Components/Forms/fieldFault';
import { useAddressForm, type WithAddress } from '../../Components/Forms/useAddressForm';
import { useStoreState } from '../../Store/hooks';
import type { FormDraft } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { FLEX_FORM } from './validation';

const ADDRESS = ['addressLine', 'county', 'city'];

interface Kept<Form> {
  fields: readonly FormField[];
  /** What the app knows of it. */
  read: (state: RootState) => Form;
  draft: (state: RootState) => FormDraft<Form> | null;
  keep: (draft: FormDraft<Form> | null) => Action;
}

/**
 * A form of the order, filled with what is known, also with what is learnt later. Nothing that was typed is lost by it,
 * nor by a look back at the steps before.
 */
export function useFlexForm<Form extends WithAddress>({ fields, read, draft, keep }: Kept<Form>) {
  const [initial] = useState(() => ({ known: read(store.getState()), left: draft(store.getState()) }));
  const { known, left } = initial;
  const form = useAddressForm<Form>({ ...known, ...left?.values }, fields, { ...FLEX_FORM, typedBefore: left?.typed });
  const latest = useRef(form);
  latest.current = form;
  useEffect(
    () => () => {
      const { values, typed } = latest.current;
      store.dispatch(keep(typed.length > 0 ? { values, typed } : null));
    },
    [keep],
  );
  const shippingAddress = useStoreState(({ quoFlex }) => quoFlex.shippingAddress);
  const personData = useStoreState(({ quoFlex }) => quoFlex.personData);
  const { typed, fill } = form;
  /** An address of which a part was typed is the customer's own, all of it. */
  const isOwn = (field: string) =>
    typed.includes(field) || (ADDRESS.includes(field) && ADDRESS.some((part) => typed.includes(part)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the store learns something
  useEffect(() => {
    const known = Object.entries(read(store.getState())).filter(([field]) => !isOwn(field));
    fill(Object.fromEntries(known) as Partial<Form>);
  }, [shippingAddress, personData]);
  return form;
}
