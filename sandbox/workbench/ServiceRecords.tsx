import type { RefObject } from 'react';
import type { Service } from '../../App/Platform/sandbox.web';
import { Log, useAppMessages } from './Log';

const CSS = `
  dl { margin: 4px 0 0; font-size: 13px }
  dt { float: left; clear: left; margin-right: 8px; color: #777 }
  dd { margin: 0 }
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

const isServiceCall = ({ service }: Partial<ServiceCall>) => service !== undefined;

export function ServiceRecords({ frame }: { frame: RefObject<HTMLIFrameElement | null> }) {
  const records = useAppMessages<ServiceCall>(frame, isServiceCall);
  return (
    <>
      <style>{CSS}</style>
      <Log label="Records" entries={records}>
        {(record) => (
          <>
            {`${record.service}: ${record.call}`}
            <dl>
              {variables(record).map(([name, value]) => [
                <dt key={`${name} name`}>{name}</dt>,
                <dd key={name}>{typeof value === 'object' ? JSON.stringify(value) : String(value)}</dd>,
              ])}
            </dl>
          </>
        )}
      </Log>
    </>
  );
}
