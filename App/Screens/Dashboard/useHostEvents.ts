import { useEffect } from 'react';
import { hostBridge } from '../../Platform/hostBridge';
import { onHostEvent } from '../../Platform/hostEvents';
import { IS_ANDROID_DEVICE } from '../../Theme/device';
import { refreshDashboard } from './loadDashboard';

export function useHostEvents() {
  useEffect(() => {
    const unsubscribers = [
      onHostEvent('updateReactRefreshToken', (tokens) => {
        if (!('error' in tokens)) refreshDashboard();
        else if (IS_ANDROID_DEVICE) hostBridge.goBack();
      }),
      onHostEvent('updateUserFactura', refreshDashboard),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  }, []);
}
