import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { getCurrentPlan, QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';

/** Selects the screen's plan again when the user returns from a screen about another one, which a link may have opened. */
export function useOwnPlan() {
  const [offer] = useState(() => store.getState().quoFlex.selectedFlexOffer);
  useFocusEffect(
    useCallback(() => {
      const { flexOffers, selectedFlexOffer } = store.getState().quoFlex;
      const plan = getCurrentPlan(flexOffers, offer);
      if (selectedFlexOffer !== plan) store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', plan));
    }, [offer]),
  );
}
