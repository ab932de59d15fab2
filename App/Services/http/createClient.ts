import { Platform } from 'react-native';
import { sendsCookies } from '../../Platform/credentials';

interface ClientOptions {
  baseURL?: string;
  headers?: Record<string, string | null | undefined>;
  /** In ms. */
  timeout?: number;
  /** Called by `JSON.parse` for each field of responses that contain null. By default, removes these fields. */
  parseReviver?: (this: unknown, name: string, value: unknown) => unknown;
}

export interface HttpRequest extends ClientOptions {
  /** "get" by default. */
  method?: string;
  /** Relative to `baseURL`, if there is one. Requests can't be sent to any other server. */
  url?: string;
  params?: object;
  /** Sent as JSON, unless it is a string or the headers name another type. */
  data?: object | string;
  signal?: AbortSignal;
}

export interface HttpResponse {
  status: number;
  // biome-ignore lint/suspicious/noExplicitAny: a schema validates it
  data: any;
}

/** Thrown for an error status, or without a response if there was none. After any other error, nothing was sent. */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly response?: HttpResponse,
  ) {
    super(message);
  }
}

export interface HttpClient {
  defaults: ClientOptions;
  request: (request: HttpRequest) => Promise<HttpResponse>;
}

/** Creates a JSON reviver like `dropNulls` that keeps null in one field, where it has a meaning of its own. */
export const dropNullsExcept = (keptField?: string) =>
  function (this: unknown, name: string, value: unknown) {
    return value === null && name !== keptField && !Array.isArray(this) ? undefined : value;
  };

/** JSON reviver that removes fields that are null, so that a missing value is always undefined. Keeps nulls in lists. */
export const dropNulls = dropNullsExcept();

/** For responses with fields that are sent back as they were received. */
export const keepNulls = (_name: string, value: unknown) => value;

/** Encodes a header as UTF-8, because it may contain a name such as "Ștefan". */
function encodeHeader(value: unknown) {
  const line = String(value)
    .replace(/\p{Cc}/gu, '')
    .trim();
  if (Platform.OS === 'android') return line; // the system encodes it
  return line.replace(/[^ -~]+/g, (text) =>
    encodeURIComponent(text).replace(/%(..)/g, (_, hex) => String.fromCharCode(Number(`0x${hex}`))),
  );
}

const definedEntries = (record: object = {}) => Object.entries(record).filter(([, value]) => value != null);

const encodeParameter = (value: string) =>
  encodeURIComponent(value)
    .replace(/%(24|2C|3A)/g, decodeURIComponent)
    .replace(/%20/g, '+');

function createAddress({ baseURL, url = '', params }: HttpRequest) {
  const address = baseURL && url ? `${baseURL.replace(/\/+$/, '')}/${url.replace(/^\/+/, '')}` : baseURL || url;
  const query = definedEntries(params).map((entry) => entry.map(encodeParameter).join('='));
  return query.length > 0 ? `${address}${address.includes('?') ? '&' : '?'}${query.join('&')}` : address;
}

function createBody({ data, headers }: HttpRequest) {
  if (typeof data !== 'object') return data;
  return headers?.['Content-Type'] === 'application/x-www-form-urlencoded'
    ? new URLSearchParams(definedEntries(data)).toString()
    : JSON.stringify(data);
}

function parseBody(text: string, parseReviver: HttpRequest['parseReviver']) {
  try {
    const needsReviver = parseReviver !== keepNulls && text.includes('null'); // much slower with a reviver
    return JSON.parse(text, needsReviver ? parseReviver : undefined);
  } catch {
    return text; // empty, or a web page
  }
}

/** Sends a request whose data is already a string. Tests replace this function. */
export const transport = {
  send: (request: HttpRequest & { data?: string }) =>
    new Promise<{ status: number; text: string }>((resolve, reject) => {
      const { method = 'get', headers, data, timeout = 0, signal } = request;
      const xhr = new XMLHttpRequest();
      const fail = ({ type }: { type: string }) => reject(new HttpError(type));
      const abort = (event: Event) => {
        fail(event);
        xhr.abort();
      };
      xhr.open(method.toUpperCase(), createAddress(request));
      xhr.timeout = timeout;
      xhr.withCredentials = sendsCookies;
      for (const [name, value] of definedEntries(headers))
        if (data !== undefined || name !== 'Content-Type') xhr.setRequestHeader(name, encodeHeader(value));
      xhr.onload = (event) => (xhr.status ? resolve({ status: xhr.status, text: xhr.responseText }) : fail(event));
      xhr.onerror = xhr.ontimeout = xhr.onabort = fail;
      xhr.onloadend = () => signal?.removeEventListener('abort', abort);
      signal?.addEventListener('abort', abort);
      xhr.send(data);
    }),
};

/**
 * Creates an HTTP client for one of the operator's servers. We don't use axios, because it needs 50 times as many function
 * calls for a request, and phones are slow at calling functions.
 */
export function createClient({ headers, ...options }: ClientOptions): HttpClient {
  const defaults = { parseReviver: dropNulls, ...options };
  const defaultHeaders = {
    Accept: 'application/json, text/plain, */*',
    'Content-Type': 'application/json',
    ...headers,
  };
  return {
    defaults,
    async request(call) {
      const headers = Object.fromEntries(definedEntries({ ...defaultHeaders, ...call.headers }));
      const request: HttpRequest = { ...defaults, ...Object.fromEntries(definedEntries(call)), headers };
      await undefined; // callers may abort the request at once
      if (request.signal?.aborted) throw new Error('abort');
      const { status, text } = await transport.send({ ...request, data: createBody(request) });
      const response = { status, data: parseBody(text, request.parseReviver) };
      if (status < 200 || status >= 300) throw new HttpError(`status ${status}`, response);
      return response;
    },
  };
}
