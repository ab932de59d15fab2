import { useState } from 'react';
import type { HostEvent } from '../../App/Platform/hostEvents';
import { Choice } from './Choice';
import { useJsonField } from './useJsonField';

type AppEvent = HostEvent | 'tnps';

/** Events from the host and from the tag service ("tnps"), each with a sample payload. */
const EVENTS: Record<AppEvent, object | undefined> = {
  deepLinking: { deeplinkurl: 'https://localhost/new-kivo/roaming' },
  updateReactRefreshToken: { accessToken: 'access', refreshToken: 'refresh' },
  navigateToLandingScreen: undefined,
  updateUserFactura: undefined,
  callAdobeTarget: {},
  tnps: { survey_notification_title: 'Sondaj', message: 'Ne ajuți?', survey_url: 'https://localhost/survey' },
};

export function HostEvents({ send }: { send: (event: AppEvent, payload: unknown) => void }) {
  const [event, setEvent] = useState<AppEvent>('deepLinking');
  return (
    <>
      <Choice label="Event" options={Object.keys(EVENTS) as AppEvent[]} value={event} onChange={setEvent} />
      <Payload key={event} event={event} send={(payload) => send(event, payload)} />
    </>
  );
}

function Payload({ event, send }: { event: AppEvent; send: (payload: unknown) => void }) {
  const { input, read } = useJsonField('Payload', EVENTS[event]);
  return (
    <>
      {input}
      <button type="button" onClick={() => read(send)}>
        Send
      </button>
    </>
  );
}
