import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { useLastOpenValue } from '../Sheets/useLastOpenValue';

/** Reads the store for the top-up sheet. */
export const useTopUpSheetSelector = <T>(selector: (state: RootState) => T): T =>
  useLastOpenValue(
    useAppSelector(({ topUp }) => topUp.isModalVisible),
    useAppSelector(selector),
  );
