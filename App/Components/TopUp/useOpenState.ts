import { useRef } from 'react';
import { useStoreState } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';

/** Reads the store for the sheet. While the sheet slides away it goes on showing what it showed, though all is reset. */
export function useOpenState<T>(selector: (state: RootState) => T): T {
  const isOpen = useStoreState(({ topUp }) => topUp.isModalVisible);
  const value = useStoreState(selector);
  const shown = useRef(value);
  if (isOpen) shown.current = value;
  return shown.current;
}
