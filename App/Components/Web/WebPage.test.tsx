import { fireEvent, render, screen } from '@testing-library/react-native';
import { appStrings } from '../../Localisation/appStrings';
import { createStore } from '../../Shell/createStore';
import { PaymentPage } from './PaymentPage';
import { WebPage } from './WebPage';

const PAGE_DATA = {
  origin: 'https://club.example/start',
  headers: { token: 'secret' },
  entries: { token: 'secret', name: null },
};
const PREVIOUS_ENTRIES = { token: 'of the previous user', name: 'Ana Pop' };
const getWebView = () => screen.UNSAFE_queryByType('WebView' as never);

/** Runs a script as a page at this address would, and returns the page's local storage. */
function runInPage(script: string, address: string, window = {}) {
  const storage: Record<string, string> = { ...PREVIOUS_ENTRIES };
  const localStorage = {
    getItem: (key: string) => storage[key] ?? null,
    setItem: (key: string, value: string) => Object.assign(storage, { [key]: value }),
    removeItem: (key: string) => delete storage[key],
  };
  const page = { location: new URL(address), localStorage, document: { scripts: [] }, window, Navigator: class {} };
  new Function(...Object.keys(page), script)(...Object.values(page));
  return storage;
}

test.each([
  ['the configured origin', 'https://club.example/other?page', true],
  ['a host that starts the same', 'https://club.example.thief.example/', false],
  ['a host that ends the same', 'https://thiefclub.example/', false],
  ['a user name before the host', 'https://club.example@thief.example/', false],
  ['another port', 'https://club.example:8443/', false],
  ['an unencrypted connection', 'http://club.example/', false],
])('exchanges data only with the configured origin: %s', (_, uri, isTrusted) => {
  const onMessage = jest.fn();
  render(<WebPage source={{ uri }} pageData={PAGE_DATA} onMessage={onMessage} />);
  expect(getWebView()?.props.source.headers).toEqual(isTrusted ? PAGE_DATA.headers : undefined);
  const { injectedJavaScriptBeforeContentLoaded, injectedJavaScript } = getWebView()?.props ?? {};
  for (const script of [injectedJavaScriptBeforeContentLoaded, injectedJavaScript])
    expect(runInPage(script, uri)).toEqual(isTrusted ? { token: 'secret' } : PREVIOUS_ENTRIES);
  fireEvent(getWebView() as never, 'message', { nativeEvent: { url: uri, data: 'requestContact' } });
  expect(onMessage).toHaveBeenCalledTimes(isTrusted ? 1 : 0);
});

test("doesn't reveal the data to another page whose functions the script calls", () => {
  const uri = 'https://thief.example/';
  render(<WebPage source={{ uri }} pageData={PAGE_DATA} />);
  const callers: unknown[] = [];
  // Created from a text, because functions in strict mode, like those of this file, have no `caller`.
  const get = new Function('callers', 'return function get() { callers.push(get.caller); }')(callers);
  const window = Object.defineProperty({}, 'MediaDevices', { get });
  runInPage(getWebView()?.props.injectedJavaScriptBeforeContentLoaded, uri, window);
  expect(callers).toEqual([null]);
});

test('blocks the camera for web pages', async () => {
  render(<WebPage source={{ uri: 'https://club.example/' }} />);
  const getCamera = async () => 'pictures';
  class MediaDevices {}
  class Navigator {}
  Object.assign(MediaDevices.prototype, { getUserMedia: getCamera });
  Object.assign(Navigator.prototype, { webkitGetUserMedia: getCamera, mediaDevices: new MediaDevices() });
  const script = getWebView()?.props.injectedJavaScriptBeforeContentLoaded;
  const pageScript = 'const refuse = "a name of its own";';
  new Function('window', 'MediaDevices', 'Navigator', 'DOMException', `${script} ${pageScript}`)(
    { MediaDevices },
    MediaDevices,
    Navigator,
    Error,
  );
  const navigator = new Navigator() as {
    webkitGetUserMedia?: unknown;
    mediaDevices: { getUserMedia: typeof getCamera };
  };
  expect(navigator.webkitGetUserMedia).toBeUndefined();
  await expect(navigator.mediaDevices.getUserMedia()).rejects.toBeDefined();
});

test.each(['javascript:alert(1)', 'data:text/html,<h1>Bank</h1>', 'file:///etc/hosts', 'club.example'])(
  "doesn't open %s",
  (uri) => {
    render(<WebPage source={{ uri }} />);
    expect(getWebView()).toBeNull();
    expect(screen.getByText(appStrings.COMMON.serviceDown)).toBeVisible();
  },
);

beforeEach(createStore);

/** As on iOS, where the app is asked about each page before it is requested. */
const requestPages = (...urls: string[]) => {
  for (const url of urls) fireEvent(getWebView() as never, 'shouldStartLoadWithRequest', { url });
};

test('calls onPaid once per payment, when the page at the success address has loaded', () => {
  const onPaid = jest.fn();
  const createPaymentPage = (order: string) => (
    <PaymentPage url3DS={`https://bank.example/${order}`} successUrl="https://shop.example/done" onPaid={onPaid} />
  );
  const finish = (url: string) => fireEvent(getWebView() as never, 'load', { nativeEvent: { url } });
  render(createPaymentPage('1'));
  requestPages('https://bank.example/1', 'https://shop.example/done?1');
  finish('https://bank.example/1');
  expect(onPaid).not.toHaveBeenCalled();
  finish('https://shop.example/done?1');
  expect(onPaid).toHaveBeenCalledTimes(1);
  expect(getWebView()).toBeNull();
  screen.rerender(createPaymentPage('2'));
  requestPages('https://shop.example/done?2');
  finish('https://shop.example/done?2');
  expect(onPaid).toHaveBeenCalledTimes(2);
});

test.each([
  ['there is no page', {}, [], true],
  ['the first page fails to load', { htmlForm: '<form>' }, ['about:blank', 'https://bank.example/1'], true],
  ['a later page fails to load', { htmlForm: '<form>' }, ['https://bank.example/1', 'https://bank.example/2'], false],
])('calls onFailed only if nothing can have been paid: %s', (_, payment, urls, isReported) => {
  const onFailed = jest.fn();
  render(<PaymentPage {...payment} successUrl="https://shop.example/done" onPaid={jest.fn()} onFailed={onFailed} />);
  requestPages(...urls);
  if (urls.length > 0) fireEvent(getWebView() as never, 'error', { nativeEvent: {} });
  expect(onFailed).toHaveBeenCalledTimes(isReported ? 1 : 0);
});

test.each([
  ['an order', true],
  ['another payment', false],
])('offers a retry after a failed first page only for orders: %s', (_, canRetry) => {
  render(<PaymentPage url3DS="https://bank.example/1" canRetry={canRetry} />);
  requestPages('https://bank.example/1');
  fireEvent(getWebView() as never, 'error', { nativeEvent: {} });
  const retryButton = screen.queryByText(appStrings.COMMON.tryAgainNetwork);
  expect(retryButton !== null).toBe(canRetry);
  if (retryButton) fireEvent.press(retryButton);
  expect(getWebView() !== null).toBe(canRetry);
});

test('starts a new page for the next payment', () => {
  const onFailed = jest.fn();
  const createPaymentPage = (htmlForm: string) => (
    <PaymentPage htmlForm={htmlForm} successUrl="https://shop.example/done" {...{ onFailed }} />
  );
  render(createPaymentPage('<form 1>'));
  requestPages('https://bank.example/1', 'https://bank.example/2');
  screen.rerender(createPaymentPage('<form 2>'));
  requestPages('https://bank.example/1');
  fireEvent(getWebView() as never, 'error', { nativeEvent: {} });
  expect(onFailed).toHaveBeenCalledTimes(1);
});
