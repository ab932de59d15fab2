import { useEffect, useRef } from 'react';
import { hostBridge } from '../../Platform/hostBridge';
import { onHostEvent } from '../../Platform/hostEvents';
import { IS_ANDROID_DEVICE } from '../../Theme/device';

interface Answers {
  refresh: () => void;
  /** The host has new campaign offers to show. */
  showCampaign: () => void;
}

/** What the host tells the dashboard from its own screens. */
export function useHostEvents(answers: Answers) {
  const latest = useRef(answers);
  latest.current = answers;
  useEffect(() => {
    const ends = [
      onHostEvent('updateReactRefreshToken', (tokens) => {
        if (!('error' in tokens)) latest.current.refresh();
        else if (IS_ANDROID_DEVICE) hostBridge.goBack();
      }),
      onHostEvent('updateUserFactura', () => latest.current.refresh()),
      onHostEvent('callAdobeTarget', () => latest.current.showCampaign()),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
}
