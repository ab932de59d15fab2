import { readFileSync } from 'node:fs';
import type { AppProcess } from './appProcess.ts';
import type { Functions } from './modules.ts';
import type { Network } from './network.ts';

interface HttpModuleOptions {
  isIOS: boolean;
  network: Network;
  files: Map<string, string>;
  appProcess: AppProcess;
  emit: (event: string, ...args: unknown[]) => void;
  report: (problem: string) => void;
}

interface AppRequest {
  id: number;
  method: string;
  url: string;
  headers: [string, string][];
  data?: { string?: string };
  timeout: number;
}

const CLIENT_SETTINGS = 'modules/send-once/android/src/main/java/ro/selvora/sendonce/SendOncePackage.kt';

/** Mocks the module behind the app's `XMLHttpRequest`. */
export function createHttpModule({ isIOS, network, files, appProcess, emit, report }: HttpModuleOptions): Functions {
  const clientSettings = readFileSync(CLIENT_SETTINGS, 'utf8');
  /** By default, React Native's client stores responses in files. On iOS, the host turns that off. */
  const hasCache = !isIOS && !clientSettings.includes('.cache(null)');
  /** Android's client closes connections that have been idle for some seconds, except before a GET request. */
  const usesIdleConnection = (method: string) =>
    !isIOS && (method === 'GET' || !clientSettings.includes('if (request.method == "GET") MAX_IDLE_MS else'));
  const runningRequests = new Map<number, AbortController>();
  /** Android sends headers as UTF-8, iOS sends one byte per character. */
  const encodeHeader = (value: string) => Buffer.from(value, isIOS ? 'latin1' : 'utf8').toString('latin1');

  async function send({ id, method, url, headers, data, timeout }: AppRequest) {
    if (!timeout) report(`${method} ${url} has no timeout. Without a connection, it might never end.`);
    const controller = new AbortController();
    runningRequests.set(id, controller);
    let hasTimedOut = false;
    const timer = setTimeout(() => {
      hasTimedOut = true;
      controller.abort();
    }, timeout);
    /** Android limits the time of the whole request, iOS only each pause. */
    const onProgress = () => isIOS && timer.refresh();
    const encodedHeaders = Object.fromEntries(headers.map(([name, value]) => [name, encodeHeader(value)]));
    try {
      const { signal } = controller;
      if (network.hasDeadConnections && usesIdleConnection(method))
        await new Promise((_, reject) => signal.addEventListener('abort', reject));
      network.hasDeadConnections = false;
      const response = await network.request(method, url, encodedHeaders, data?.string, { signal, onProgress });
      if (method === 'GET' && hasCache) files.set(`http-cache/${url}`, response.text);
      if (appProcess.isSuspended()) throw new Error('The network connection was lost.');
      emit('didReceiveNetworkResponse', [id, response.status, response.headers, url]);
      emit('didReceiveNetworkData', [id, response.text]);
      emit('didCompleteNetworkResponse', [id, null, null]);
    } catch (failure) {
      // Android doesn't mark this error as a timeout.
      if (hasTimedOut) emit('didCompleteNetworkResponse', [id, 'timeout', isIOS]);
      // iOS sends no event for requests that the app has aborted.
      else if (!isIOS || !controller.signal.aborted) emit('didCompleteNetworkResponse', [id, String(failure), false]);
    } finally {
      clearTimeout(timer);
      runningRequests.delete(id);
    }
  }

  let requestCount = 0;
  return {
    sendRequest: isIOS
      ? ({ headers, ...request }, onStart) => {
          const id = ++requestCount;
          onStart(id);
          send({ ...request, id, headers: Object.entries(headers) });
        }
      : (method, url, id, headers, data, _responseType, _isIncremental, timeout) =>
          send({ id, method, url, headers, data, timeout }),
    abortRequest: (id: number) => runningRequests.get(id)?.abort(),
  };
}
