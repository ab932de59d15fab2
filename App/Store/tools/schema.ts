import { dateFormatter, toRomanianTime } from '../../Localisation/dates';

/**
 * Validates a value and returns it. We don't use zod, because creating all schemas at each start would need 17,000
 * function calls instead of 500.
 */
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
/** For values that the app only passes on. */
export const anything: Schema<unknown> = (value) => value;
export const text = primitive<string>('string');
const strictBoolean = primitive<boolean>('boolean');
/** Also accepts "true" and "false", because some files and back ends send all values as text. */
export const boolean: Schema<boolean> = (value, path) =>
  value === 'true' || value === 'false' ? value === 'true' : strictBoolean(value, path);
/** The gateway returns amounts as numbers or strings. */
export const amount: Schema<number | string> = (value, path) => {
  if (typeof value !== 'number' && typeof value !== 'string') throw new TypeError(`${path} is not an amount`);
  return value;
};
/** In milliseconds. Smaller numbers aren't a time, but for example 20261231. */
const EARLIEST_TIME = Date.UTC(1980, 0);
/** Date as text. `format` converts milliseconds since 1970. */
export const dateAs =
  (format: (time: number) => string): Schema<string> =>
  (value, path) =>
    typeof value === 'number' && value > EARLIEST_TIME ? format(value) : text(value, path);
export const date = dateAs(toRomanianTime);
/** Date that is shown as the back end writes it. */
export const shownDate = dateAs((time) => dateFormatter(toRomanianTime(time), 'DD.MM.YYYY'));
/** Text that may also be returned as a number, such as a personal code. */
export const digits: Schema<string> = (value, path) => String(amount(value, path));
/** Returns undefined for everything that isn't a number, including an empty string. */
export function parseAmount(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}
/** Converts strings to numbers. */
export const number: Schema<number> = (value, path) => {
  const parsed = parseAmount(value);
  if (parsed === undefined) throw new TypeError(`${path} is not a number`);
  return parsed;
};
/** An amount that contains a valid number. It isn't converted. */
export const numericAmount: Schema<number | string> = (value, path) => {
  if (parseAmount(value) === undefined) throw new TypeError(`${path} is not a numeric amount`);
  return value as number | string;
};
/** Errors in optional fields and list items of the current response. They are reported with the request. */
export const toleratedErrors: unknown[] = [];
function parseOrReport<T>(schema: Schema<T>, value: unknown, path: string): T | undefined {
  try {
    return schema(value, path);
  } catch (error) {
    toleratedErrors.push(error);
    return undefined;
  }
}
/** Optional field. An invalid value is reported and treated as missing; the rest of the response stays valid. */
export const optional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, path) =>
    value == null ? undefined : parseOrReport(schema, value, path);
/** Optional field that may be sent back, and therefore keeps null. Request the response with `keepNulls`. */
export const nullable =
  <T>(schema: Schema<T>): Schema<T | null | undefined> =>
  (value, path) =>
    value === null ? null : optional(schema)(value, path);
/** Optional text. Empty if missing. */
export const textOrEmpty: Schema<string> = (value, path) => optional(text)(value, path) ?? '';
/**
 * Optional field where a missing value means "none". An invalid value must not mean the same, so it rejects the whole
 * response.
 */
export const strictOptional =
  <T>(schema: Schema<T>): Schema<T | undefined> =>
  (value, path) =>
    value == null ? undefined : schema(value, path);
/** Invalid items are reported and removed. */
export const list =
  <T>(schema: Schema<T>): Schema<Exclude<T, undefined>[]> =>
  (value, path) => {
    if (!Array.isArray(value)) throw new TypeError(`${path} is not a list`);
    const entries = value.map((entry, i) => parseOrReport(schema, entry, `${path}[${i}]`));
    return entries.filter((entry) => entry !== undefined) as Exclude<T, undefined>[];
  };
/** For lists that are null or missing if they have no items. */
export const listOrEmpty =
  <T>(schema: Schema<T>): Schema<Exclude<T, undefined>[]> =>
  (value, path) =>
    list(schema)(value ?? [], path);
/** One invalid item rejects the whole response. */
export const strictList =
  <T>(schema: Schema<T>): Schema<T[]> =>
  (value, path) => {
    if (!Array.isArray(value)) throw new TypeError(`${path} is not a list`);
    return value.map((entry, i) => schema(entry, `${path}[${i}]`));
  };
/** Like `list`, for an object with unknown keys. */
export const entries =
  <T>(schema: Schema<T>): Schema<Partial<Record<string, T>>> =>
  (value, path) => {
    const parsedEntries = Object.entries(record({})(value, path)).map(([name, entry]) => [
      name,
      parseOrReport(schema, entry, `${path}.${name}`),
    ]);
    return Object.fromEntries(parsedEntries.filter(([, entry]) => entry !== undefined));
  };
/** Validates these fields, and keeps all others unchanged. */
export const record =
  <F extends Record<string, Schema<unknown>>>(fields: F): Schema<Fields<F>> =>
  (value, path) => {
    if (typeof value !== 'object' || value === null) throw new TypeError(`${path} is not a record`);
    const result = { ...value } as Record<string, unknown>;
    for (const name in fields) {
      const fieldValue = fields[name](result[name], `${path}.${name}`);
      if (fieldValue === undefined) delete result[name];
      else result[name] = fieldValue;
    }
    return result as Fields<F>;
  };
