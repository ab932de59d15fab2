import type { Modules } from './modules.ts';
import type { Network } from './network.ts';
import type { createViews, View } from './views.ts';

interface Surroundings {
  isIOS: boolean;
  views: ReturnType<typeof createViews>;
  network: Network;
  /** Calls a function that the app offers to the native side. */
  call: (module: string, name: string, ...args: unknown[]) => unknown;
  find: (is: (view: View) => boolean, name: string) => Promise<View>;
}

interface Step {
  url: string;
  method?: 'GET' | 'POST';
  body?: string;
  headers?: Record<string, string>;
  /** iOS tells the app how the page came there. */
  navigationType?: 'click' | 'formsubmit' | 'other';
  /** Android doesn't ask about what the app itself opens. */
  isByApp?: boolean;
}

const decoded = (address: string) => address.replaceAll('&#38;', '&').replaceAll('&amp;', '&');
/** Not the one that nobody sees, which cleans the storage of pages. */
const isWebView = ({ viewName, props }: View) => viewName === 'RNCWebView' && !props.newSource.baseUrl;

/** Plays the pages in the app's web view: what its native side tells the app of them, in the order of each platform. */
export function createBrowser({ isIOS, views, network, call, find }: Surroundings) {
  let page = { url: 'about:blank', html: '' };
  const opened: string[] = [];
  const waiting = new Map<number, (may: boolean) => void>();
  let locks = 0;

  const event = (more: object) => ({ url: page.url, title: '', loading: false, canGoBack: opened.length > 1, ...more });
  function tell(name: string, more: object = {}) {
    const view = views.all().findLast(isWebView);
    if (view) views.send(view, name, event(more));
  }

  /** Questions and messages of the pages, which Android doesn't send as events. */
  function say(name: 'ShouldStartLoadWithRequest' | 'Message', more: object) {
    const view = views.all().findLast(isWebView);
    if (isIOS || !view) return tell(`top${name}`, more);
    const { messagingModuleName } = view.props;
    call('RNCWebViewMessagingModule', `on${name}`, { nativeEvent: event(more), messagingModuleName });
  }

  async function mayOpen(url: string, navigationType: string, isTopFrame = true) {
    const lockIdentifier = ++locks;
    const answer = new Promise<boolean>((resolve) => waiting.set(lockIdentifier, resolve));
    say('ShouldStartLoadWithRequest', { url, lockIdentifier, navigationType, isTopFrame, mainDocumentURL: url });
    return answer;
  }

  /** Android says "finished" first, and shows a page of its own that never loads. */
  function fail(url: string) {
    if (isIOS) return tell('topLoadingError', { domain: 'NSURLErrorDomain', code: -1004, description: '' });
    tell('topLoadingFinish', { url });
    tell('topLoadingError', { url, code: -6, description: '' });
    page = { url, html: '' };
    tell('topLoadingStart');
  }

  async function open({ url, method = 'GET', body, headers, navigationType = 'other', isByApp = false }: Step) {
    let answer: Awaited<ReturnType<Network['ask']>>;
    for (let isRedirect = false; ; isRedirect = true) {
      const isAsked = isIOS || (method === 'GET' && (!isByApp || isRedirect));
      if (isAsked && !(await mayOpen(url, navigationType))) return;
      if (isIOS) tell('topLoadingStart', { url, navigationType });
      const type = { 'content-type': 'application/x-www-form-urlencoded' };
      answer = await network.ask(method, url, { ...headers, ...(method === 'POST' && type) }, body);
      if (!answer.headers.location) break;
      url = new URL(answer.headers.location, url).href;
      method = 'GET';
      body = undefined;
    }
    if (answer.headers['x-frame-options']) return fail(url); // so the sandbox says that a page can't be reached
    page = { url, html: answer.text };
    opened.push(url);
    if (answer.status >= 400) tell('topHttpError', { statusCode: answer.status });
    if (!isIOS) tell('topLoadingStart', { loading: true });
    tell('topLoadingFinish');
  }

  const modules: Modules = {
    RNCWebViewModule: {
      shouldStartLoadWithLockIdentifier: (may: boolean, lock: number) => waiting.get(lock)?.(may),
    },
  };
  return {
    modules,
    mayOpen,
    view: () => find(isWebView, 'web page'),
    tell,
    say,
    /** Loads what the app gives the web view: an address, or a text whose form sends itself. */
    async load() {
      const { uri, html, headers = [] } = (await find(isWebView, 'web page')).props.newSource;
      page = { url: 'about:blank', html };
      if (uri) {
        const given = headers.map(({ name, value }: Record<string, string>) => [name, value]);
        return open({ url: uri, headers: Object.fromEntries(given), isByApp: true });
      }
      tell('topLoadingStart', { loading: true });
      tell('topLoadingFinish');
      return this.submit({});
    },
    async submit(fields: Record<string, string>) {
      const action = decoded(/<form method="post" action="([^"]+)"/.exec(page.html)?.[1] ?? '');
      const url = action.startsWith('http') ? action : new URL(action, page.url).href;
      await open({ url, method: 'POST', body: `${new URLSearchParams(fields)}`, navigationType: 'formsubmit' });
    },
    /** A script of the page changes the address without loading another. */
    push(path: string) {
      page.url = new URL(path, page.url).href;
      tell(isIOS ? 'topLoadingFinish' : 'topLoadingStart');
    },
  };
}
