import axios, { AxiosError, CanceledError, type InternalAxiosRequestConfig } from 'axios';
import { clients } from '../App/Services/providers';

export const httpError = (status: number, data: unknown) => ({ isHttpError: true, status, data });

/** A successful response in the digital-sales envelope. */
export const primeSuccess = (payload?: unknown) => ({ errorCode: 'no_error', payload });

/** A successful response in the gateway's envelope, and a failure. */
export const gatewaySuccess = (transactionSuccess?: unknown) => ({ transactionStatus: 0, transactionSuccess });
export const gatewayError = (transactionFault: object) => ({ transactionStatus: 1, transactionFault });

/** Leaves a request without a response. */
export const NO_RESPONSE = new Promise<never>(() => {});

/** The clients parse the body themselves. */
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

/**
 * Mocks the responses of all HTTP clients, keyed by method and URL, and returns the list of requests. A function is called
 * with the request's body. A request without a response fails like one without a connection.
 */
export function mockApi(responses: Record<string, unknown>) {
  const calls: { call: string; body?: unknown }[] = [];
  const adapter = async (config: InternalAxiosRequestConfig) => {
    const call = `${config.method} ${config.url}`;
    const isJson = String(config.headers['Content-Type']).includes('json');
    const body = config.data && isJson ? JSON.parse(config.data) : config.data;
    calls.push({ call, body });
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
