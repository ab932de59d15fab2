import { use, useEffect, useEffectEvent, useState } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { topUpService } from '../../Services/topUp';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { closeTopUp, showTopUpContent } from '../../Store/topUpSheet';
import { useAppForeground } from '../Frame/useAppForeground';

const TopUpSheet = lazyComponent(
  () => import('./TopUpSheet').then((file) => file.TopUpSheet),
  () => null,
);

/** By then, the screen has loaded, so preloading the sheet doesn't slow it down. */
const PRELOAD_DELAY_MS = 2000;

/**
 * Top-up sheet of a screen. `openTopUp` opens it. While another screen covers its own, the sheet is hidden but keeps its
 * input. If the other screen has a top-up sheet, too, this one closes.
 */
export function TopUpModal() {
  const isOpen = useAppSelector(({ topUp }) => topUp.isModalVisible);
  const isCovered = use(IsCoveredContext);
  const [sheet, setSheet] = useState({ isOpen, isOpenHere: false, wasOpened: false });
  if (sheet.isOpen !== isOpen) {
    const isOpenHere = isOpen && !isCovered;
    setSheet({ isOpen, isOpenHere, wasOpened: sheet.wasOpened || isOpenHere });
  }
  // The rate changes every day. An open sheet converts its amount again itself.
  useAppForeground(() => !isOpen && store.dispatch(TopUpActions.setTopUpProps('convertedEuros', null)));
  const isOpenElsewhere = isOpen && !sheet.isOpenHere;
  // Left open on the screen below, or opened by a tap just after another screen had covered this one. Either would keep this
  // sheet from opening.
  useEffect(() => {
    if (isOpenElsewhere && !isCovered) closeTopUp();
  }, [isOpenElsewhere, isCovered]);
  const closeOwnSheet = useEffectEvent(() => {
    if (sheet.isOpenHere) closeTopUp();
  });
  useEffect(() => {
    showTopUpContent(topUpService.renderTopUpModalContent());
    const timer = setTimeout(TopUpSheet.preload, PRELOAD_DELAY_MS);
    return () => {
      clearTimeout(timer);
      closeOwnSheet();
    };
  }, []);
  return sheet.wasOpened && <TopUpSheet isVisible={sheet.isOpenHere} />;
}
