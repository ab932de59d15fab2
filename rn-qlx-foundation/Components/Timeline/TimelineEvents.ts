// For the operator's other apps.
type Listener = (y: number | undefined) => void;

const listeners = new Set<Listener>();

/** Tells everybody in the app where the active step stands, so that a screen can scroll to it. */
export const TimelineEvents = {
  eventName: 'onActiveStepYChange',
  /** Returns what ends the listening. */
  subscribe(listener: Listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  emit(y: number | undefined) {
    for (const listener of listeners) listener(y);
  },
};
