export type Schema<T> = (value: unknown, at: string) => T;
export type Infer<C> = C extends Schema<infer T> ? T : never;
type Optional<F> = { [K in keyof F]: undefined extends Infer<F[K]> ? K : never }[keyof F];
type Fields<F> = { [K in Exclude<keyof F, Optional<F>>]: Infer<F[K]> } & { [K in Optional<F>]?: Infer<F[K]> };

const typed =
  <T>(type: string): Schema<T> =>
  (value, at) => {
    if (typeof value !== type) throw new TypeError(`${at} is not a ${type}`);
    return value as T;
  };
/** For what is only handed on. */
export const anything: Schema<unknown> = (value) => value;
export const text = typed<string>('string');
export const boolean = typed<boolean>('boolean');
/** The gateway writes amounts as numbers or as their text. */
export const amount: Schema<number | string> = (value, at) => {
  if (typeof value !== 'number' && typeof value !== 'string') throw new TypeError(`${at} is not an amount`);
  return value;
};
/** The number that an amount says. Nothing but a number or its text says one, least of all 0. */
export function parseAmount(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}
/** A number, or the text of one. */
export const number: Schema<number> = (value, at) => {
  const read = parseAmount(value);
  if (read === undefined) throw new TypeError(`${at} is not a number`);
  return read;
};
/** An amount that is shown: without it there is nothing to show. */
export const figure: Schema<number | string> = (value, at) => {
  if (parseAmount(value) === undefined) throw new TypeError(`${at} says no amount`);
  return value as number | string;
};
/** Faults of the answer that is being read which cost their own place alone: whoever asked for it reports them. */
export const leftOut: unknown[] = [];
function sound<T>(schema: Schema<T>, value: unknown, at: string): T | undefined {
  try {
    return schema(value, at);
  } catch (fault) {
    leftOut.push(fault);
    return undefined;
  }
}
/** May be left out. What can't be read counts so, too: it costs itself alone, not the whole answer. */
export const optional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, at) =>
    value == null ? undefined : sound(schema, value, at);
/** A text that may be left out: then it is empty. */
export const caption: Schema<string> = (value, at) => optional(text)(value, at) ?? '';
/** Left out, it says that there is none. So what can't be read is a fault of the whole answer, not "none". */
export const strictOptional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, at) =>
    value == null ? undefined : schema(value, at);
/** Each entry stands for itself: one that can't be read is left out. */
export const list =
  <T>(schema: Schema<T>): Schema<Exclude<T, undefined>[]> =>
  (value, at) => {
    if (!Array.isArray(value)) throw new TypeError(`${at} is not a list`);
    const entries = value.map((entry, i) => sound(schema, entry, `${at}[${i}]`));
    return entries.filter((entry) => entry !== undefined) as Exclude<T, undefined>[];
  };
/** A list that can't be read at all if one of its entries can't. */
export const strictList =
  <T>(schema: Schema<T>): Schema<T[]> =>
  (value, at) => {
    if (!Array.isArray(value)) throw new TypeError(`${at} is not a list`);
    return value.map((entry, i) => schema(entry, `${at}[${i}]`));
  };
/** As `list`, for a record whose names aren't known beforehand: an entry that can't be read is left out. */
export const entries =
  <T>(schema: Schema<T>): Schema<Partial<Record<string, T>>> =>
  (value, at) => {
    const read = Object.entries(record({})(value, at)).map(([name, entry]) => [
      name,
      sound(schema, entry, `${at}.${name}`),
    ]);
    return Object.fromEntries(read.filter(([, entry]) => entry !== undefined));
  };
/** Checks the named fields and hands the record on with all the others. */
export const record =
  <F extends Record<string, Schema<unknown>>>(fields: F): Schema<Fields<F>> =>
  (value, at) => {
    if (typeof value !== 'object' || value === null) throw new TypeError(`${at} is not a record`);
    const whole = { ...value } as Record<string, unknown>;
    for (const name in fields) {
      const checked = fields[name](whole[name], `${at}.${name}`);
      if (checked === undefined) delete whole[name];
      else whole[name] = checked;
    }
    return whole as Fields<F>;
  };
