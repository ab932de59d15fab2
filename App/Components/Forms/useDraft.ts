import { useEffect, useRef, useState } from 'react';
import { DraftActions } from '../../Store/drafts';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';

type FormName = Parameters<typeof DraftActions.keepDraft>[0];

/** What was typed into the form when it was last left. */
export const useSavedDraft = <Form extends object>(form: FormName) =>
  useState(() => (store.getState() as RootState).drafts[form] as Partial<Form>)[0];

/** Leaves what was typed for the next visit, however the form goes. */
export function useSaveDraftOnUnmount(form: FormName, values: object) {
  const latest = useRef(values);
  latest.current = values;
  useEffect(() => () => void store.dispatch(DraftActions.keepDraft(form, latest.current)), [form]);
}
