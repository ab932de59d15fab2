const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/**
 * Returns the new value, but reuses the previous objects where nothing has changed, so that nothing re-renders or
 * reloads for them.
 */
export function shareStructure<T>(previous: unknown, next: T): T {
  if (!isRecord(previous) || !isRecord(next) || Array.isArray(previous) !== Array.isArray(next)) return next;
  const names = Object.keys(next);
  const sharedEntries = names.map((name) => [name, shareStructure(previous[name], next[name])] as const);
  const isSame =
    names.length === Object.keys(previous).length && sharedEntries.every(([name, value]) => value === previous[name]);
  if (isSame) return previous as T;
  return (Array.isArray(next) ? sharedEntries.map(([, value]) => value) : Object.fromEntries(sharedEntries)) as T;
}

/** Whether two values have the same content. */
export const isEqual = (one: unknown, other: unknown) => shareStructure(one, other) === one;
