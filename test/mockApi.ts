import { setMaxListeners } from 'node:events';
import { setImmediate } from 'node:timers/promises';
import { HttpError, type HttpRequest, transport } from '../App/Services/http/createClient';

export const httpError = (status: number, data: unknown) => ({ isHttpError: true, status, data });

export const primeSuccess = (payload?: unknown) => ({ errorCode: 'no_error', payload });

export const gatewaySuccess = (transactionSuccess?: unknown) => ({ transactionStatus: 0, transactionSuccess });
export const gatewayError = (transactionFault: object) => ({ transactionStatus: 1, transactionFault });

/** Waits until the app has handled all responses and actions, except for what waits for a timer. */
export const flushPromises = () => setImmediate();

/** Keeps a request pending until its timeout. */
export const NO_RESPONSE = new Promise<never>(() => {});

/**
 * Keeps a request pending until the test calls `respond`: `mockApi({ 'get bill': pending })`. `await respond(…)` also waits
 * until the app has handled the response. Fails if the app hasn't sent the request, because the test would then pass
 * whatever the app does with a late response.
 */
export function createPendingResponse() {
  let isRequested = false;
  let resolve = (_: unknown) => {};
  const response = new Promise((resolveResponse) => (resolve = resolveResponse));
  const pending = () => {
    isRequested = true;
    return response;
  };
  const respond = (content: unknown) => {
    if (!isRequested) throw new Error('The app hasn’t sent this request yet. Call `await flushPromises()` first.');
    resolve(content);
    return flushPromises();
  };
  return { pending, respond };
}

/** For `waitFor`: without a response, the app tries to verify a payment for 10 seconds. */
export const WHILE_VERIFYING = { timeout: 20_000 };

async function rejectOnAbortOrTimeout(response: unknown, { signal, timeout }: HttpRequest) {
  let abort = () => {};
  const aborted = new Promise<never>((_, reject) => {
    abort = () => reject(new HttpError('abort'));
  });
  const timer = timeout && setTimeout(abort, timeout);
  if (typeof timer === 'object') timer.unref(); // otherwise, it would keep Jest running
  if (signal) setMaxListeners(0, signal); // otherwise, Node warns about more than ten requests at the same time
  signal?.addEventListener('abort', abort);
  try {
    return await Promise.race([response, aborted]);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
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
  transport.send = async (request) => {
    const { method = 'get', url, headers, data } = request;
    const call = `${method} ${url}`;
    const body = data && headers?.['Content-Type']?.includes('json') ? JSON.parse(data) : data;
    calls.push({ call, body });
    if (!(call in responses)) missing.add(`No mock for "${call}", only for: ${Object.keys(responses).join(', ')}`);
    const pending = typeof responses[call] === 'function' ? responses[call](body) : responses[call];
    const mockResponse = (await rejectOnAbortOrTimeout(pending, request)) as ReturnType<typeof httpError>;
    if (mockResponse === undefined) throw new HttpError('error');
    const { status, data: content } = mockResponse.isHttpError ? mockResponse : { status: 200, data: mockResponse };
    return { status, text: typeof content === 'string' ? content : JSON.stringify(content) };
  };
  return calls;
}
