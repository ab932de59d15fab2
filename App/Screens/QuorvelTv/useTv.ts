import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { runSafely } from '../../Analytics/runSafely';
import { isPrepaid } from '../../Customer/kinds';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { nativeBridge } from '../../Platform/nativeBridge';
import { useAppSelector } from '../../Store/hooks';
import { QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { chooseIdentity, closeSheet, openSheet } from './sheet';

export const loadIdentities = () => void store.dispatch(QuorvelTvActions.getQtvListAttempt());

export function useLoadIdentities() {
  const identities = useAppSelector(({ quorvelTv }) => quorvelTv.qtvList);
  useLayoutEffect(() => {
    loadIdentities();
    return () => void store.dispatch(QuorvelTvActions.setQtvInitialState());
  }, []);
  useEffect(() => {
    if (identities?.length === 1) chooseIdentity(identities[0]);
    else if (identities?.length && !store.getState().quorvelTv.selectedIdentity) openSheet('selector');
  }, [identities]);
}

/** Index in the top-up dashboard. */
const SERVICES_TAB = 3;
/** Time that the host's screen takes to cover the app. */
const HOST_SCREEN_DELAY_MS = 1000;

/**
 * Returns a function that opens the TV offers. When the user returns from them, the sheet about the missing TV service
 * opens again.
 */
export function useOpenTvOffers() {
  const hasSeenOffers = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useFocusEffect(
    useCallback(() => {
      if (hasSeenOffers.current) openSheet('qtvListError');
    }, []),
  );
  return () => {
    const { user } = store.getState().auth;
    closeSheet();
    if (isPrepaid(user)) {
      rootNavigationService.navigate('TopUpDashboardScreen');
      store.dispatch(TopUpActions.setCustomScene(SERVICES_TAB));
      hasSeenOffers.current = true;
      return;
    }
    runSafely(nativeBridge.showServiceOffer);
    timer.current = setTimeout(() => {
      if (!hasSeenOffers.current && user?.legacyRole?.customerType) openSheet('qtvListError');
      hasSeenOffers.current = true;
    }, HOST_SCREEN_DELAY_MS);
  };
}
