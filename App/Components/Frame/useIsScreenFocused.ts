import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/** False while another screen lies over the one that this part belongs to; a part outside all screens is never covered. */
export function useIsScreenFocused() {
  const navigation = use(NavigationContext);
  const listen = useCallback(
    (tell: () => void) => {
      const ends = [navigation?.addListener('focus', tell), navigation?.addListener('blur', tell)];
      return () => {
        for (const end of ends) end?.();
      };
    },
    [navigation],
  );
  return useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
}
