import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { QuoFlexActions } from '../../Store/quoFlex';
import { store } from '../../Store/store';

/** Selects the screen's plan again when the user returns from a screen about another one, which a link may have opened. */
export function useOwnPlan() {
  const [offer] = useState(() => store.getState().quoFlex.selectedFlexOffer);
  useFocusEffect(
    useCallback(() => {
      if (store.getState().quoFlex.selectedFlexOffer !== offer)
        store.dispatch(QuoFlexActions.setFlexProps('selectedFlexOffer', offer));
    }, [offer]),
  );
}
