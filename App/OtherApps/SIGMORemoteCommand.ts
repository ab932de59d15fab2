import { SigmoTracker } from '../Analytics/SigmoTracker';

interface RemoteCommand {
  /** One or more of "start", "stop" and "logEvent", separated by commas. */
  command?: string;
  timer_name?: string;
  timer_id?: number | string;
  timestamp?: string;
  event_payload?: object;
}

const timers = new Map<string, number>();
/** Last ID assigned to a timer that came without one. The analysts' own IDs are lower. */
let lastTimerId = 1000;

function readNumber(value?: number | string) {
  const number = Number.parseInt(String(value), 10);
  return Number.isNaN(number) ? undefined : number;
}

/** Runs a command with which analysts measure times or log events remotely. */
export function SIGMORemoteCommand({ command = '', timer_name, timer_id, timestamp, event_payload }: RemoteCommand) {
  const ownId = readNumber(timer_id);
  const time = readNumber(timestamp) ?? Date.now();
  const isLaunch = timer_name?.toUpperCase() === 'APPLAUNCH';

  for (const name of command.split(',').map((part) => part.trim())) {
    if (name === 'start' && timer_name && !isLaunch) {
      const id = ownId ?? ++lastTimerId;
      timers.set(timer_name, id);
      SigmoTracker.startTimer(timer_name, id, time);
    }
    if (name === 'stop' && isLaunch) SigmoTracker.appDidLaunch(undefined, time);
    if (name === 'stop' && timer_name && !isLaunch) {
      const id = timers.get(timer_name) ?? ownId;
      if (id !== undefined && time !== 0) SigmoTracker.stopTimer(id, time);
    }
    if (name === 'logEvent' && event_payload) SigmoTracker.logCustomEvent('NA', 'NA', 'NA', event_payload);
  }
}
