import { useEffect } from 'react';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import type { FormField } from './getFieldError';
import { type AddressFormOptions, useAddressForm, type WithAddress } from './useAddressForm';
import { useSaveDraftOnUnmount, useSavedDraft } from './useDraft';

const ADDRESS_FIELDS = ['addressLine', 'county', 'city'];
/** An address is kept or replaced as a whole, because parts of two addresses would make a wrong one. */
const getLinkedFields = (field: string) => (ADDRESS_FIELDS.includes(field) ? ADDRESS_FIELDS : [field]);

const pickFields = <Form extends object>(form: Form, isIncluded: (field: string) => boolean) =>
  Object.fromEntries(Object.entries(form).filter(([field]) => isIncluded(field))) as Partial<Form>;

/**
 * Order form, prefilled with known values. Values that become known later only fill empty fields. What the user enters
 * is kept when the form is closed and reopened.
 */
export function useOrderForm<Form extends WithAddress>(
  name: Parameters<typeof useSaveDraftOnUnmount>[0],
  selectKnownValues: (state: RootState) => Form,
  fields: readonly FormField[],
  options?: AddressFormOptions,
) {
  const draft = useSavedDraft<Form>(name);
  const form = useAddressForm<Form>(() => ({ ...selectKnownValues(store.getState()), ...draft }), fields, {
    ...options,
    initialTypedFields: Object.keys(draft),
  });
  const { values, typedFields, fill } = form;
  const isTyped = (field: string) => getLinkedFields(field).some((linkedField) => typedFields.includes(linkedField));
  useSaveDraftOnUnmount(name, pickFields(values, isTyped));

  const knownValues = useAppSelector(selectKnownValues, shallowEqual);
  // biome-ignore lint/correctness/useExhaustiveDependencies: run only when the known values change
  useEffect(() => {
    const hasValue = (field: string) => Boolean(field === 'county' ? values.county.code : values[field as keyof Form]);
    fill(pickFields(knownValues, (field) => !isTyped(field) && !getLinkedFields(field).some(hasValue)));
  }, [knownValues]);
  return form;
}
