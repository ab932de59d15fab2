import { setTimeout as sleep } from 'node:timers/promises';
import type { Modules } from './modules.ts';
import type { Network } from './network.ts';
import type { createViews } from './views.ts';
import type { View } from './viewTree.ts';

interface BrowserOptions {
  isIOS: boolean;
  views: ReturnType<typeof createViews>;
  network: Network;
  callApp: (module: string, name: string, ...args: unknown[]) => unknown;
  find: (is: (view: View) => boolean, name: string) => Promise<View>;
}

interface PageRequest {
  url: string;
  method?: 'GET' | 'POST';
  body?: string;
  headers?: Record<string, string>;
  /** Only iOS reports this to the app. */
  navigationType?: 'click' | 'formsubmit' | 'other';
  /** Android doesn't ask the app about pages that the app opens itself. */
  isFromApp?: boolean;
  /** Whether all images have arrived. Scripts and users can submit a form before that. */
  isComplete?: boolean;
}

/** Android's web view opens a link itself if the app hasn't decided after this time. iOS waits. */
const ANDROID_DECISION_MS = 250;
/** Until then, nothing is requested if the app removes the web view. */
const CONNECTION_MS = 50;

const decodeHtml = (address: string) => address.replaceAll('&#38;', '&').replaceAll('&amp;', '&');
/** Ignores the invisible web view that cleans the storage of pages. */
export const isWebView = ({ viewName, props }: View) => viewName === 'RNCWebView' && !props.newSource.baseUrl;

/** Simulates the pages in the app's web view, with the events of each platform in their order. */
export function createBrowser({ isIOS, views, network, callApp, find }: BrowserOptions) {
  let page = { url: 'about:blank', html: '' };
  const visitedPages: (typeof page)[] = [];
  const pendingNavigations = new Map<number, (isAllowed: boolean) => void>();
  let lastLockId = 0;

  const event = (changes: object) => ({
    url: page.url,
    title: '',
    loading: false,
    canGoBack: visitedPages.length > 1,
    ...changes,
  });
  function sendViewEvent(name: string, changes: object = {}) {
    const view = views.getAll().findLast(isWebView);
    if (view) views.sendEvent(view, name, event(changes));
  }

  /** Android sends navigation requests and messages through a module, not as view events. */
  function sendPageEvent(name: 'ShouldStartLoadWithRequest' | 'Message', changes: object) {
    const view = views.getAll().findLast(isWebView);
    if (isIOS || !view) return sendViewEvent(`top${name}`, changes);
    const { messagingModuleName } = view.props;
    callApp('RNCWebViewMessagingModule', `on${name}`, { nativeEvent: event(changes), messagingModuleName });
  }

  async function mayOpen(url: string, navigationType: string, isTopFrame = true) {
    const lockIdentifier = ++lastLockId;
    const response = new Promise<boolean>((resolve) => pendingNavigations.set(lockIdentifier, resolve));
    const iosDetails = { navigationType, isTopFrame, hasTargetFrame: true };
    sendPageEvent('ShouldStartLoadWithRequest', { url, lockIdentifier, ...(isIOS && iosDetails) });
    return isIOS ? response : Promise.race([response, sleep(ANDROID_DECISION_MS, true)]);
  }

  /** Android reports "finished" before the error, then starts to load an error page that never finishes. */
  function fail(url: string) {
    if (isIOS) return sendViewEvent('topLoadingError', { domain: 'NSURLErrorDomain', code: -1004, description: '' });
    sendViewEvent('topLoadingFinish', { url });
    sendViewEvent('topLoadingError', { url, code: -6, description: '' });
    page = { url, html: '' };
    visitedPages.push(page);
    sendViewEvent('topLoadingStart');
    sendViewEvent('topLoadingProgress', { progress: 1 });
  }

  async function open({
    url,
    method = 'GET',
    body,
    headers,
    navigationType = 'other',
    isFromApp = false,
    isComplete = true,
  }: PageRequest) {
    const { tag } = await find(isWebView, 'web page');
    const isClosed = () => views.getAll().every((view) => view.tag !== tag);
    let response: Awaited<ReturnType<Network['request']>>;
    for (let isRedirect = false; ; isRedirect = true) {
      const needsPermission = isIOS || (method === 'GET' && (!isFromApp || isRedirect));
      if (needsPermission && !(await mayOpen(url, navigationType))) return;
      if (!/^https?:/.test(url)) return fail(url);
      await sleep(CONNECTION_MS);
      if (isClosed()) return;
      if (isIOS) sendViewEvent('topLoadingStart', { url, navigationType });
      const type = { 'content-type': 'application/x-www-form-urlencoded' };
      response = await network.request(method, url, { ...headers, ...(method === 'POST' && type) }, body);
      if (isClosed()) return;
      if (!response.headers.location) break;
      url = new URL(response.headers.location, url).href;
      method = 'GET';
      body = undefined;
    }
    if (response.headers['x-frame-options']) return fail(url); // the sandbox marks unreachable pages with this header
    page = { url, html: response.text };
    visitedPages.push(page);
    if (response.status >= 400) sendViewEvent('topHttpError', { statusCode: response.status });
    if (!isIOS && response.status !== 404) sendViewEvent('topLoadingStart', { loading: true });
    if (isComplete) sendViewEvent('topLoadingFinish');
  }

  const modules: Modules = {
    RNCWebViewModule: {
      shouldStartLoadWithLockIdentifier: (isAllowed: boolean, lock: number) =>
        pendingNavigations.get(lock)?.(isAllowed),
    },
  };
  return {
    modules,
    mayOpen,
    findWebView: () => find(isWebView, 'web page'),
    openLink: (url: string) => open({ url, navigationType: 'click' }),
    sendViewEvent,
    sendPageEvent,
    /** Loads the web view's source: a URL, or HTML with a form that submits itself before the HTML has loaded. */
    async load({ isComplete = true } = {}) {
      const { uri, html, headers = [] } = (await find(isWebView, 'web page')).props.newSource;
      page = { url: 'about:blank', html };
      if (uri) {
        const headerEntries = headers.map(({ name, value }: Record<string, string>) => [name, value]);
        return open({ url: uri, headers: Object.fromEntries(headerEntries), isFromApp: true, isComplete });
      }
      if (isIOS && !(await mayOpen(page.url, 'other'))) return;
      sendViewEvent('topLoadingStart', { loading: true });
      return this.submitForm({});
    },
    /** Submits the form on the page, or another one to this address. */
    async submitForm(
      fields: Record<string, string>,
      action = decodeHtml(/<form method="post" action="([^"]+)"/.exec(page.html)?.[1] ?? ''),
    ) {
      const url = action.startsWith('http') ? action : new URL(action, page.url).href;
      await open({ url, method: 'POST', body: `${new URLSearchParams(fields)}`, navigationType: 'formsubmit' });
    },
    /** Shows the previous page again, as the app's command does. */
    goBack() {
      visitedPages.pop();
      page = visitedPages[visitedPages.length - 1];
      sendViewEvent('topLoadingProgress', { progress: 0.1 });
      sendViewEvent('topLoadingStart', { loading: true });
      sendViewEvent('topLoadingFinish');
    },
    /** Changes the address as a script would, without loading a page. */
    pushState(path: string) {
      page.url = new URL(path, page.url).href;
      sendViewEvent(isIOS ? 'topLoadingFinish' : 'topLoadingStart');
    },
  };
}
