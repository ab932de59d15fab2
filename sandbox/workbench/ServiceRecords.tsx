import { type RefObject, useEffect, useState } from 'react';
import type { Service } from '../../App/Platform/sandbox.web';

const CSS = `
  .records { max-height: 560px; padding-left: 36px; overflow: auto }
  .records li { padding: 6px 0; border-top: 1px solid #eee }
  .records dl { margin: 4px 0 0; font-size: 13px }
  .records dt { float: left; clear: left; margin-right: 8px; color: #777 }
  .records dd { margin: 0 }
`;

interface ServiceCall {
  service: Service;
  call: string;
  args: unknown[];
}

/** Argument names per call. Object arguments are shown with their own keys. */
const PARAMETERS: Record<string, string[]> = {
  initialize: ['account', 'profile', 'environment'],
  setPageName: ['page'],
  appDidLaunch: ['time'],
  addRemoteCommand: ['command', 'description'],
  trackEvent: ['event'],
  trackView: ['view'],
  setup: ['environment', 'exceptions'],
  logEvent: ['type', 'name', 'value', 'page', 'component'],
  logCustomEvent: ['name', 'value', 'page', 'component'],
  logExceptionEvent: ['name', 'stack', 'text', 'script'],
  recordError: ['name', 'message', 'stack'],
  logAnalyticsEvent: ['event'],
  logAppEvent: ['event', 'value'],
  logPurchase: ['amount', 'currency'],
};

function variables({ call, args }: ServiceCall): [name: string, value: unknown][] {
  const names = PARAMETERS[call] ?? [];
  const namedArgs = args.flatMap((value, position): [string, unknown][] =>
    typeof value === 'object' && value ? Object.entries(value) : [[names[position] ?? String(position + 1), value]],
  );
  return namedArgs.filter(([, value]) => value !== null);
}

export function ServiceRecords({ frame }: { frame: RefObject<HTMLIFrameElement | null> }) {
  const [records, setRecords] = useState<ServiceCall[]>([]);
  useEffect(() => {
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && data.service) setRecords((previous) => [data, ...previous]);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [frame]);

  return (
    <>
      <style>{CSS}</style>
      {records.length === 0 && 'None yet'}
      <ol reversed className="records" aria-label="Records">
        {records.map((record, position) => (
          <li key={records.length - position}>
            {`${record.service}: ${record.call}`}
            <dl>
              {variables(record).map(([name, value]) => [
                <dt key={`${name} name`}>{name}</dt>,
                <dd key={name}>{typeof value === 'object' ? JSON.stringify(value) : String(value)}</dd>,
              ])}
            </dl>
          </li>
        ))}
      </ol>
    </>
  );
}
