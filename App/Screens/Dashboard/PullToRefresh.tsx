import { useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useStoreState } from '../../Store/hooks';
import { isLoading, pressRefresh } from './load';

/** Its sign stays until the figures have come. The scroll view that it is given to hands it the rest. */
export function PullToRefresh(rest: Partial<RefreshControlProps>) {
  const [isPulled, setPulled] = useState(false);
  const isBusy = useStoreState(isLoading);
  if (isPulled && !isBusy) setPulled(false);
  const pull = () => {
    pressRefresh();
    setPulled(true);
  };
  return <RefreshControl {...rest} refreshing={isPulled} onRefresh={pull} />;
}
