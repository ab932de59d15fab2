/** Dates that Hermes can parse: ISO dates, also with a space, and the output of `toString` and `toUTCString`. */
const PARSEABLE_DATE =
  /^([+-]?\d+(-\d+(-\d+)?)?([T ]\d+:\d+(:\d+(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?|(Sun|Mon|Tue|Wed|Thu|Fri|Sat)\b.+)$/;

/** Android adds the user's regional preferences, such as the first day of the week. */
const LOCALE = { android: 'ro-RO-u-fw-mon-mu-celsius', ios: 'ro-RO' };

/** Removes what the installed version of Hermes lacks. */
const REMOVE_MISSING = `
  for (const [owner, ...names] of [
    [Array, 'fromAsync'],
    [Array.prototype, 'toSorted'],
    [Map, 'groupBy'],
    [Object, 'groupBy'],
    [Promise, 'withResolvers'],
    [Set.prototype, 'difference', 'intersection', 'isDisjointFrom', 'isSubsetOf', 'isSupersetOf', 'union'],
    [String.prototype, 'isWellFormed', 'toWellFormed'],
    [globalThis.Iterator?.prototype ?? {}, 'drop', 'every', 'filter', 'find', 'map', 'reduce', 'some', 'take', 'toArray'],
    [globalThis, 'FinalizationRegistry', 'Iterator'],
  ])
    for (const name of names) delete owner[name];`;

/**
 * Returns the code of a function that limits Node's engine to what the phone's engine supports. Call it before the app's
 * code runs, with a function that reports a problem.
 */
export const limitToHermes = (isIOS: boolean) => `(report) => {${REMOVE_MISSING}
  const NodeDate = Date;
  const toParseable = (value) => {
    if (typeof value !== 'string' || ${PARSEABLE_DATE}.test(value)) return value;
    if (!Number.isNaN(new NodeDate(value).getTime())) report('Phones can’t parse the date "' + value + '"');
    return Number.NaN;
  };
  Date = new Proxy(NodeDate, {
    construct: (_, args, newTarget) =>
      Reflect.construct(NodeDate, args.length === 1 ? [toParseable(args[0])] : args, newTarget),
  });
  NodeDate.parse = (text) => new Date(String(text)).getTime();
  NodeDate.prototype.constructor = Date;
  const { resolvedOptions } = Intl.DateTimeFormat.prototype;
  Intl.DateTimeFormat.prototype.resolvedOptions = function () {
    return { ...resolvedOptions.call(this), locale: '${isIOS ? LOCALE.ios : LOCALE.android}' };
  };
}`;
