import axios, { type CreateAxiosDefaults, type InternalAxiosRequestConfig } from 'axios';
import { sendsCookies } from '../Platform/credentials';

/** Headers carry bytes: a name such as "Ștefan" travels as UTF-8. */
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

/**
 * The back ends write null for what they leave out: it is left out here, for all who read their answers. Lists keep their
 * length. In the field named `keptField` null says something of its own, and stays.
 */
export const dropNulls = (keptField?: string) =>
  function (this: unknown, name: string, value: unknown) {
    return value === null && name !== keptField && !Array.isArray(this) ? undefined : value;
  };

/** An HTTP client for one server of the operator; its calls cannot leave that server. */
export function createClient({ headers, ...defaults }: CreateAxiosDefaults) {
  const client = axios.create({
    headers: { 'Content-Type': 'application/json', ...headers },
    withCredentials: sendsCookies,
    allowAbsoluteUrls: false,
    parseReviver: dropNulls(),
    ...defaults,
  });
  client.interceptors.request.use(encodeHeaders);
  return client;
}
