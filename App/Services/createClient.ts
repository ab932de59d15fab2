import axios, { type CreateAxiosDefaults, type InternalAxiosRequestConfig } from 'axios';
import { sendsCookies } from '../Platform/credentials';

/** Encodes headers as UTF-8, because they may contain names such as "Ștefan". */
function encodeHeaders(config: InternalAxiosRequestConfig) {
  for (const [name, value] of Object.entries(config.headers.toJSON())) {
    const escaped = encodeURIComponent(String(value));
    config.headers.set(
      name,
      escaped.replace(/%(..)/g, (_, hex) => String.fromCharCode(Number(`0x${hex}`))),
    );
  }
  return config;
}

/** Creates a JSON reviver like `dropNulls` that keeps null in one field, where it has a meaning of its own. */
export const dropNullsExcept = (keptField?: string) =>
  function (this: unknown, name: string, value: unknown) {
    return value === null && name !== keptField && !Array.isArray(this) ? undefined : value;
  };

/** JSON reviver that removes fields that are null, so that a missing value is always undefined. Keeps nulls in lists. */
export const dropNulls = dropNullsExcept();

/** Creates an HTTP client for one of the operator's servers. By default, requests can't be sent to any other server. */
export function createClient({ headers, ...defaults }: CreateAxiosDefaults) {
  const client = axios.create({
    headers: { 'Content-Type': 'application/json', ...headers },
    withCredentials: sendsCookies,
    allowAbsoluteUrls: false,
    parseReviver: dropNulls,
    ...defaults,
  });
  client.interceptors.request.use(encodeHeaders);
  return client;
}
