import { useStoreState } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { useWhileOpen } from '../Sheets/useWhileOpen';

/** Reads the store for the top-up sheet. */
export const useOpenState = <T>(selector: (state: RootState) => T): T =>
  useWhileOpen(
    useStoreState(({ topUp }) => topUp.isModalVisible),
    useStoreState(selector),
  );
