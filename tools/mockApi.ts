import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { clients } from '../App/Services/providers';

export const httpError = (status: number, data: unknown) => ({ isHttpError: true, status, data });

export const primeSuccess = (payload?: unknown) => ({ errorCode: 'no_error', payload });

export const gatewaySuccess = (transactionSuccess?: unknown) => ({ transactionStatus: 0, transactionSuccess });
export const gatewayError = (transactionFault: object) => ({ transactionStatus: 1, transactionFault });

/** Keeps a request pending. */
export const NO_RESPONSE = new Promise<never>(() => {});

/** The clients parse the response text themselves. */
const serialize = (body: unknown) => (typeof body === 'string' ? body : JSON.stringify(body));

/** Mocks the HTTP responses, keyed by method and URL. Returns a list that collects the calls. */
export function mockApi(responses: Record<string, unknown>) {
  const calls: { call: string; body?: unknown }[] = [];
  const adapter = async (config: InternalAxiosRequestConfig) => {
    const call = `${config.method} ${config.url}`;
    const isJson = String(config.headers['Content-Type']).includes('json');
    calls.push({ call, body: config.data && isJson ? JSON.parse(config.data) : config.data });
    if (responses[call] === undefined) throw new AxiosError('Network Error', 'ERR_NETWORK', config);
    const mockResponse = (await responses[call]) as ReturnType<typeof httpError>;
    const response = { status: 200, data: serialize(mockResponse), statusText: '', headers: {}, config };
    if (!mockResponse.isHttpError) return response;
    const { status, data } = mockResponse;
    throw new AxiosError('refused', 'ERR_BAD_REQUEST', config, null, { ...response, status, data: serialize(data) });
  };
  for (const client of [axios, ...Object.values(clients)]) client.defaults.adapter = adapter;
  return calls;
}
