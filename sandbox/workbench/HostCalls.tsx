import type { RefObject } from 'react';
import { Log, useAppMessages } from './Log';

interface HostCall {
  call: string;
  args: unknown[];
  service?: string;
}

const isHostCall = ({ call, service }: Partial<HostCall>) => call !== undefined && !service;

export const HostCalls = ({ frame }: { frame: RefObject<HTMLIFrameElement | null> }) => (
  <Log label="Calls" entries={useAppMessages<HostCall>(frame, isHostCall)}>
    {({ call, args }) => `${call}(${args.map((value) => JSON.stringify(value)).join(', ')})`}
  </Log>
);
