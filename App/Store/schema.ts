export type Schema<T> = (value: unknown, path: string) => T;
export type Infer<C> = C extends Schema<infer T> ? T : never;
type Optional<F> = { [K in keyof F]: undefined extends Infer<F[K]> ? K : never }[keyof F];
type Fields<F> = { [K in Exclude<keyof F, Optional<F>>]: Infer<F[K]> } & { [K in Optional<F>]?: Infer<F[K]> };

const primitive =
  <T>(type: string): Schema<T> =>
  (value, path) => {
    if (typeof value !== type) throw new TypeError(`${path} is not a ${type}`);
    return value as T;
  };
/** For what is only handed on. */
export const anything: Schema<unknown> = (value) => value;
export const text = primitive<string>('string');
export const boolean = primitive<boolean>('boolean');
/** The gateway writes amounts as numbers or as their text. */
export const amount: Schema<number | string> = (value, path) => {
  if (typeof value !== 'number' && typeof value !== 'string') throw new TypeError(`${path} is not an amount`);
  return value;
};
/** The number that an amount says. Nothing but a number or its text says one, least of all 0. */
export function parseAmount(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}
/** A number, or the text of one. */
export const number: Schema<number> = (value, path) => {
  const parsed = parseAmount(value);
  if (parsed === undefined) throw new TypeError(`${path} is not a number`);
  return parsed;
};
/** An amount that is shown: without it there is nothing to show. */
export const numericAmount: Schema<number | string> = (value, path) => {
  if (parseAmount(value) === undefined) throw new TypeError(`${path} says no amount`);
  return value as number | string;
};
/** Faults of the answer that is being read which cost their own place alone: whoever asked for it reports them. */
export const toleratedErrors: unknown[] = [];
function parseOrReport<T>(schema: Schema<T>, value: unknown, path: string): T | undefined {
  try {
    return schema(value, path);
  } catch (error) {
    toleratedErrors.push(error);
    return undefined;
  }
}
/** May be left out. What can't be read counts so, too: it costs itself alone, not the whole answer. */
export const optional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, path) =>
    value == null ? undefined : parseOrReport(schema, value, path);
/** A text that may be left out: then it is empty. */
export const textOrEmpty: Schema<string> = (value, path) => optional(text)(value, path) ?? '';
/** Left out, it says that there is none. So what can't be read is a fault of the whole answer, not "none". */
export const strictOptional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, path) =>
    value == null ? undefined : schema(value, path);
/** Each entry stands for itself: one that can't be read is left out. */
export const list =
  <T>(schema: Schema<T>): Schema<Exclude<T, undefined>[]> =>
  (value, path) => {
    if (!Array.isArray(value)) throw new TypeError(`${path} is not a list`);
    const entries = value.map((entry, i) => parseOrReport(schema, entry, `${path}[${i}]`));
    return entries.filter((entry) => entry !== undefined) as Exclude<T, undefined>[];
  };
/** A list that can't be read at all if one of its entries can't. */
export const strictList =
  <T>(schema: Schema<T>): Schema<T[]> =>
  (value, path) => {
    if (!Array.isArray(value)) throw new TypeError(`${path} is not a list`);
    return value.map((entry, i) => schema(entry, `${path}[${i}]`));
  };
/** As `list`, for a record whose names aren't known beforehand: an entry that can't be read is left out. */
export const entries =
  <T>(schema: Schema<T>): Schema<Partial<Record<string, T>>> =>
  (value, path) => {
    const read = Object.entries(record({})(value, path)).map(([name, entry]) => [
      name,
      parseOrReport(schema, entry, `${path}.${name}`),
    ]);
    return Object.fromEntries(read.filter(([, entry]) => entry !== undefined));
  };
/** Checks the named fields and hands the record on with all the others. */
export const record =
  <F extends Record<string, Schema<unknown>>>(fields: F): Schema<Fields<F>> =>
  (value, path) => {
    if (typeof value !== 'object' || value === null) throw new TypeError(`${path} is not a record`);
    const result = { ...value } as Record<string, unknown>;
    for (const name in fields) {
      const checked = fields[name](result[name], `${path}.${name}`);
      if (checked === undefined) delete result[name];
      else result[name] = checked;
    }
    return result as Fields<F>;
  };
