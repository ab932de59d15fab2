import { memo, useEffect, useState } from 'react';
import { ACTION_EVENT, type LoggedAction } from '../../App/Platform/actionLog.web';
import { Log } from './Log';

/** The app shares its thread with the workbench, so the list is short and doesn't render each action separately. */
const MAX_ACTIONS = 100;
const RENDER_INTERVAL_MS = 300;

export function StoreActions() {
  const [{ latest, total }, setActions] = useState({ latest: [] as LoggedAction[], total: 0 });
  useEffect(() => {
    let received: LoggedAction[] = [];
    const receive = (event: Event) => received.unshift((event as CustomEvent<LoggedAction>).detail);
    const show = () => {
      const added = received;
      received = [];
      if (added.length > 0)
        setActions((previous) => ({
          latest: [...added, ...previous.latest].slice(0, MAX_ACTIONS),
          total: previous.total + added.length,
        }));
    };
    const timer = setInterval(show, RENDER_INTERVAL_MS);
    window.addEventListener(ACTION_EVENT, receive);
    return () => {
      clearInterval(timer);
      window.removeEventListener(ACTION_EVENT, receive);
    };
  }, []);
  return (
    <Log label="Store actions" entries={latest} total={total}>
      {(action) => <StoreAction {...action} />}
    </Log>
  );
}

function toJson(value: unknown) {
  try {
    return JSON.stringify(value, null, 1);
  } catch (error) {
    return String(error); // a circular reference
  }
}

const StoreAction = memo(function StoreAction({ action, ...effects }: LoggedAction) {
  const { type, ...payload } = action;
  const { hasChangedState, hasStartedLoading, hasReachedSaga } = effects;
  const handlers = [hasChangedState && 'state', hasReachedSaga && 'saga'].filter(Boolean).join(', ');
  const fault =
    (!handlers && 'no slice or saga handles it') ||
    (hasStartedLoading && !hasReachedSaga && 'starts loading, but no saga handles it');
  const [isOpen, setOpen] = useState(false);
  return (
    <details onToggle={({ currentTarget }) => setOpen(currentTarget.open)}>
      <summary>
        {type} <small className={fault ? 'fault' : undefined}>{fault || handlers}</small>
      </summary>
      {isOpen && <pre>{toJson(payload)}</pre>}
    </details>
  );
});
