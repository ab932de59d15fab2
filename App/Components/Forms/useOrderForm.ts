import { useEffect } from 'react';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import type { FormField } from './fieldFault';
import { type AddressOptions, useAddressForm, type WithAddress } from './useAddressForm';
import { useSaveDraftOnUnmount, useSavedDraft } from './useDraft';

const ADDRESS = ['addressLine', 'county', 'city'];
/** An address is one thing: parts of two would make a third. */
const wholeOf = (field: string) => (ADDRESS.includes(field) ? ADDRESS : [field]);

const someOf = <Form extends object>(form: Form, isWanted: (field: string) => boolean) =>
  Object.fromEntries(Object.entries(form).filter(([field]) => isWanted(field))) as Partial<Form>;

/**
 * A form of an order, filled with what is known. What the app learns later fills what is still empty, and what was typed
 * outlives a look back.
 */
export function useOrderForm<Form extends WithAddress>(
  name: Parameters<typeof useSaveDraftOnUnmount>[0],
  known: (state: RootState) => Form,
  fields: readonly FormField[],
  rules?: AddressOptions,
) {
  const draft = useSavedDraft<Form>(name);
  const form = useAddressForm<Form>(() => ({ ...known(store.getState()), ...draft }), fields, {
    ...rules,
    typedBefore: Object.keys(draft),
  });
  const { values, typed, fill } = form;
  const isTyped = (field: string) => wholeOf(field).some((part) => typed.includes(part));
  useSaveDraftOnUnmount(name, someOf(values, isTyped));

  const learnt = useAppSelector(known, shallowEqual);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the app has learnt something
  useEffect(() => {
    const hasValue = (field: string) => Boolean(field === 'county' ? values.county.code : values[field as keyof Form]);
    fill(someOf(learnt, (field) => !isTyped(field) && !wholeOf(field).some(hasValue)));
  }, [learnt]);
  return form;
}
