import { useEffect } from 'react';
import { handleLoggedInUserDeepLinkNavigation } from '../../Navigation/deepLinks';
import { DeepLinkActions, DeepLinkSelectors } from '../../Store/deeplink';
import { useDispatch, useStoreState } from '../../Store/hooks';

/** Follows the link that waited for the sign-in, once, as soon as the dashboard has its content. */
export function useWaitingLink(isReady: boolean) {
  const dispatch = useDispatch();
  const link = useStoreState(DeepLinkSelectors.selectDeepLink);
  const isLoggedIn = useStoreState(({ auth }) => auth.isLoggedIn);
  useEffect(() => {
    if (!isReady || !isLoggedIn || !link) return;
    dispatch(DeepLinkActions.resetDeepLink());
    handleLoggedInUserDeepLinkNavigation(true, link);
  }, [dispatch, isReady, isLoggedIn, link]);
}
