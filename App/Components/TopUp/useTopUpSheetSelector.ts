import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
import { useLastOpenValue } from '../Sheets/useLastOpenValue';

/** Like `useAppSelector`, but keeps the last value while the top-up sheet is closed. */
export const useTopUpSheetSelector = <T>(selector: (state: RootState) => T): T =>
  useLastOpenValue(
    useAppSelector(({ topUp }) => topUp.isModalVisible),
    useAppSelector(selector),
  );
