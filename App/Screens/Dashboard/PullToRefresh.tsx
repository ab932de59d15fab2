import { useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useAppSelector } from '../../Store/hooks';
import { isLoading, refreshIfIdle } from './loadDashboard';

/** The spinner stays until the data has loaded. The scroll view passes `rest`. */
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
