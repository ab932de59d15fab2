import { useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useAppSelector } from '../../Store/hooks';
import { isLoading, refreshIfIdle } from './loadDashboard';

/** The spinner stays until the data has loaded. The scroll view passes `props`. */
export function PullToRefresh(props: Partial<RefreshControlProps>) {
  const [isRefreshing, setRefreshing] = useState(false);
  const isBusy = useAppSelector(isLoading);
  if (isRefreshing && !isBusy) setRefreshing(false);
  const refresh = () => {
    refreshIfIdle();
    setRefreshing(true);
  };
  return <RefreshControl {...props} refreshing={isRefreshing} onRefresh={refresh} />;
}
