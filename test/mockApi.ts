import axios, { AxiosError, CanceledError, type InternalAxiosRequestConfig } from 'axios';
import { clients } from '../App/Services/providers';

export const httpError = (status: number, data: unknown) => ({ isHttpError: true, status, data });

export const primeSuccess = (payload?: unknown) => ({ errorCode: 'no_error', payload });

export const gatewaySuccess = (transactionSuccess?: unknown) => ({ transactionStatus: 0, transactionSuccess });
export const gatewayError = (transactionFault: object) => ({ transactionStatus: 1, transactionFault });

/** Keeps a request pending. */
export const NO_RESPONSE = new Promise<never>(() => {});

/** For `waitFor`: without a response, the app tries to verify a payment for 10 seconds. */
export const WHILE_VERIFYING = { timeout: 20_000 };

/** The clients parse the response text themselves. */
const serialize = (body: unknown) => (typeof body === 'string' ? body : JSON.stringify(body));

async function rejectOnAbort(response: unknown, { signal }: InternalAxiosRequestConfig) {
  let abort = () => {};
  const aborted = new Promise<never>((_, reject) => {
    abort = () => reject(new CanceledError());
  });
  signal?.addEventListener?.('abort', abort);
  try {
    return await Promise.race([response, aborted]);
  } finally {
    signal?.removeEventListener?.('abort', abort);
  }
}

declare global {
  /** `jestEnvironment.js` adds these messages to the error of a failed test. */
  var requestsWithoutMock: Set<string> | undefined;
}

/**
 * Mocks the HTTP responses, keyed by method and URL. Returns a list that collects the calls. A response can be a function
 * of the request's body. `undefined` means a lost connection, and so does a missing response.
 */
export function mockApi(responses: Record<string, unknown>) {
  const calls: { call: string; body?: unknown }[] = [];
  globalThis.requestsWithoutMock ??= new Set();
  const missing = globalThis.requestsWithoutMock;
  const adapter = async (config: InternalAxiosRequestConfig) => {
    const call = `${config.method} ${config.url}`;
    const isJson = String(config.headers['Content-Type']).includes('json');
    const body = config.data && isJson ? JSON.parse(config.data) : config.data;
    calls.push({ call, body });
    if (!(call in responses)) missing.add(`No mock for "${call}", only for: ${Object.keys(responses).join(', ')}`);
    const pending = typeof responses[call] === 'function' ? responses[call](body) : responses[call];
    const mockResponse = (await rejectOnAbort(pending, config)) as ReturnType<typeof httpError>;
    if (mockResponse === undefined) throw new AxiosError('Network Error', 'ERR_NETWORK', config);
    const response = { status: 200, data: serialize(mockResponse), statusText: '', headers: {}, config };
    if (!mockResponse.isHttpError) return response;
    const { status, data } = mockResponse;
    throw new AxiosError('refused', 'ERR_BAD_REQUEST', config, null, { ...response, status, data: serialize(data) });
  };
  for (const client of [axios, ...Object.values(clients)]) client.defaults.adapter = adapter;
  return calls;
}
