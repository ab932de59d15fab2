import { useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useAppSelector } from '../../Store/hooks';
import { isLoading, refreshIfIdle } from './loadDashboard';

/** Its wheel turns until the figures have come. The scroll view passes it the other properties. */
export function PullToRefresh(rest: Partial<RefreshControlProps>) {
  const [isPulled, setPulled] = useState(false);
  const isBusy = useAppSelector(isLoading);
  if (isPulled && !isBusy) setPulled(false);
  const pull = () => {
    refreshIfIdle();
    setPulled(true);
  };
  return <RefreshControl {...rest} refreshing={isPulled} onRefresh={pull} />;
}
