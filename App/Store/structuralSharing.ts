const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** The new value, but with the former's own records wherever they say the same: nothing is drawn or loaded for those. */
export function share<T>(former: unknown, next: T): T {
  if (!isRecord(former) || !isRecord(next) || Array.isArray(former) !== Array.isArray(next)) return next;
  const names = Object.keys(next);
  const shared = names.map((name) => [name, share(former[name], next[name])] as const);
  const isSame = names.length === Object.keys(former).length && shared.every(([name, value]) => value === former[name]);
  if (isSame) return former as T;
  return (Array.isArray(next) ? shared.map(([, value]) => value) : Object.fromEntries(shared)) as T;
}
