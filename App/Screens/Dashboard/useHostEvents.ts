import { useEffect } from 'react';
import { hostBridge } from '../../Platform/hostBridge';
import { onHostEvent } from '../../Platform/hostEvents';
import { IS_ANDROID_DEVICE } from '../../Theme/device';
import { refresh } from './loadDashboard';

/** What the host tells the dashboard from its own screens. */
export function useHostEvents() {
  useEffect(() => {
    const ends = [
      onHostEvent('updateReactRefreshToken', (tokens) => {
        if (!('error' in tokens)) refresh();
        else if (IS_ANDROID_DEVICE) hostBridge.goBack();
      }),
      onHostEvent('updateUserFactura', refresh),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
}
