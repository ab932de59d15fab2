import type { Modules } from './modules.ts';
import type { Network } from './network.ts';
import type { createViews, View } from './views.ts';

interface BrowserOptions {
  isIOS: boolean;
  views: ReturnType<typeof createViews>;
  network: Network;
  /** Calls a function that the app offers to the native side. */
  callApp: (module: string, name: string, ...args: unknown[]) => unknown;
  find: (is: (view: View) => boolean, name: string) => Promise<View>;
}

interface PageRequest {
  url: string;
  method?: 'GET' | 'POST';
  body?: string;
  headers?: Record<string, string>;
  /** iOS tells the app how the page came there. */
  navigationType?: 'click' | 'formsubmit' | 'other';
  /** Android doesn't ask about what the app itself opens. */
  isFromApp?: boolean;
}

const decoded = (address: string) => address.replaceAll('&#38;', '&').replaceAll('&amp;', '&');
/** Excludes the invisible web view that cleans the pages' storage. */
export const isWebView = ({ viewName, props }: View) => viewName === 'RNCWebView' && !props.newSource.baseUrl;

/** Plays the pages in the app's web view: what its native side tells the app of them, in the order of each platform. */
export function createBrowser({ isIOS, views, network, callApp, find }: BrowserOptions) {
  let page = { url: 'about:blank', html: '' };
  const visitedUrls: string[] = [];
  const pendingNavigations = new Map<number, (isAllowed: boolean) => void>();
  let lastLockId = 0;

  const event = (more: object) => ({
    url: page.url,
    title: '',
    loading: false,
    canGoBack: visitedUrls.length > 1,
    ...more,
  });
  function sendViewEvent(name: string, more: object = {}) {
    const view = views.getAll().findLast(isWebView);
    if (view) views.sendEvent(view, name, event(more));
  }

  /** Questions and messages of the pages, which Android doesn't send as events. */
  function sendPageEvent(name: 'ShouldStartLoadWithRequest' | 'Message', more: object) {
    const view = views.getAll().findLast(isWebView);
    if (isIOS || !view) return sendViewEvent(`top${name}`, more);
    const { messagingModuleName } = view.props;
    callApp('RNCWebViewMessagingModule', `on${name}`, { nativeEvent: event(more), messagingModuleName });
  }

  async function mayOpen(url: string, navigationType: string, isTopFrame = true) {
    const lockIdentifier = ++lastLockId;
    const response = new Promise<boolean>((resolve) => pendingNavigations.set(lockIdentifier, resolve));
    sendPageEvent('ShouldStartLoadWithRequest', {
      url,
      lockIdentifier,
      navigationType,
      isTopFrame,
      mainDocumentURL: url,
    });
    return response;
  }

  /** Android says "finished" first, and shows a page of its own that never loads. */
  function fail(url: string) {
    if (isIOS) return sendViewEvent('topLoadingError', { domain: 'NSURLErrorDomain', code: -1004, description: '' });
    sendViewEvent('topLoadingFinish', { url });
    sendViewEvent('topLoadingError', { url, code: -6, description: '' });
    page = { url, html: '' };
    sendViewEvent('topLoadingStart');
  }

  async function open({
    url,
    method = 'GET',
    body,
    headers,
    navigationType = 'other',
    isFromApp = false,
  }: PageRequest) {
    let response: Awaited<ReturnType<Network['request']>>;
    for (let isRedirect = false; ; isRedirect = true) {
      const needsPermission = isIOS || (method === 'GET' && (!isFromApp || isRedirect));
      if (needsPermission && !(await mayOpen(url, navigationType))) return;
      if (isIOS) sendViewEvent('topLoadingStart', { url, navigationType });
      const type = { 'content-type': 'application/x-www-form-urlencoded' };
      response = await network.request(method, url, { ...headers, ...(method === 'POST' && type) }, body);
      if (!response.headers.location) break;
      url = new URL(response.headers.location, url).href;
      method = 'GET';
      body = undefined;
    }
    if (response.headers['x-frame-options']) return fail(url); // so the sandbox says that a page can't be reached
    page = { url, html: response.text };
    visitedUrls.push(url);
    if (response.status >= 400) sendViewEvent('topHttpError', { statusCode: response.status });
    if (!isIOS) sendViewEvent('topLoadingStart', { loading: true });
    sendViewEvent('topLoadingFinish');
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
    sendViewEvent,
    sendPageEvent,
    /** Loads what the app gives the web view: an address, or a text whose form sends itself. */
    async load() {
      const { uri, html, headers = [] } = (await find(isWebView, 'web page')).props.newSource;
      page = { url: 'about:blank', html };
      if (uri) {
        const given = headers.map(({ name, value }: Record<string, string>) => [name, value]);
        return open({ url: uri, headers: Object.fromEntries(given), isFromApp: true });
      }
      sendViewEvent('topLoadingStart', { loading: true });
      sendViewEvent('topLoadingFinish');
      return this.submitForm({});
    },
    async submitForm(fields: Record<string, string>) {
      const action = decoded(/<form method="post" action="([^"]+)"/.exec(page.html)?.[1] ?? '');
      const url = action.startsWith('http') ? action : new URL(action, page.url).href;
      await open({ url, method: 'POST', body: `${new URLSearchParams(fields)}`, navigationType: 'formsubmit' });
    },
    /** A script of the page changes the address without loading another. */
    pushState(path: string) {
      page.url = new URL(path, page.url).href;
      sendViewEvent(isIOS ? 'topLoadingFinish' : 'topLoadingStart');
    },
  };
}
