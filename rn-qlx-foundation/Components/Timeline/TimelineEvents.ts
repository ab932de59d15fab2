// Used only by the operator's other apps.
type Listener = (y: number | undefined) => void;

const listeners = new Set<Listener>();

/** Reports the y position of the active step, so that a screen can scroll to it. */
export const TimelineEvents = {
  eventName: 'onActiveStepYChange',
  subscribe(listener: Listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  emit(y: number | undefined) {
    for (const listener of listeners) listener(y);
  },
};
