const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** The new value, but with the former's own records wherever they say the same: nothing is drawn or loaded for those. */
export function shareStructure<T>(previous: unknown, next: T): T {
  if (!isRecord(previous) || !isRecord(next) || Array.isArray(previous) !== Array.isArray(next)) return next;
  const names = Object.keys(next);
  const shared = names.map((name) => [name, shareStructure(previous[name], next[name])] as const);
  const isSame =
    names.length === Object.keys(previous).length && shared.every(([name, value]) => value === previous[name]);
  if (isSame) return previous as T;
  return (Array.isArray(next) ? shared.map(([, value]) => value) : Object.fromEntries(shared)) as T;
}
