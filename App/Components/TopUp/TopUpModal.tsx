import { useEffect, useState } from 'react';
import { topUpService } from '../../Services/topUp';
import { useStoreState } from '../../Store/hooks';
import { store } from '../../Store/store';
import { lazyComponent } from '../Frame/lazyComponent';
import { openBody } from './sheetBody';

const TopUpSheet = lazyComponent(
  () => import('./TopUpSheet').then((file) => file.TopUpSheet),
  () => null,
);

/** Until the screen around it has nothing else to do. */
const PATIENCE = 2000;

/**
 * The top-up sheet of a screen. Whoever opens it sets its body and flags in the `topUp` slice, then shows it; of several
 * screens that hold one, the topmost draws it.
 */
export function TopUpModal() {
  const isVisible = useStoreState(({ topUp }) => topUp.isModalVisible);
  const [wasOpened, setOpened] = useState(isVisible);
  if (isVisible && !wasOpened) setOpened(true);
  useEffect(() => {
    // An open sheet moves up to this screen as it is, perhaps in the middle of a payment.
    if (!store.getState().topUp.isModalVisible) openBody(topUpService.renderTopUpModalContent());
    const timer = setTimeout(TopUpSheet.preload, PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return wasOpened && <TopUpSheet />;
}
