import { useEffect, useRef, useState } from 'react';
import { DraftActions } from '../../Store/drafts';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';

type FormName = Parameters<typeof DraftActions.keepDraft>[0];

/** Returns what the user had entered when the form was last closed. */
export const useSavedDraft = <Form extends object>(form: FormName) =>
  useState(() => (store.getState() as RootState).drafts[form] as Partial<Form>)[0];

export function useSaveDraftOnUnmount(form: FormName, values: object) {
  const valuesRef = useRef(values);
  valuesRef.current = values;
  useEffect(() => () => void store.dispatch(DraftActions.keepDraft(form, valuesRef.current)), [form]);
}
