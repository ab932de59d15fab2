import { type Browser, type CDPSession, chromium, type Page, type Route } from '@playwright/test';
import { pressBack, startAs } from '../../e2e/browser/sandbox';
import { swipe } from '../../e2e/browser/touch';
import { findBrowser } from '../browser.mjs';
import { root } from '../install.mjs';
import { FIELDS, MOVEMENTS, SCREENS, type ScreenCase, STARTS } from './cases';

declare global {
  interface Window {
    /** Defined in `inPage.js`. */
    speed: {
      waitForText: (text: string) => Promise<number>;
      open: (screen: string, params: object | undefined, text: string) => Promise<number>;
      getTapPoint: (text: string) => Promise<[x: number, y: number]>;
      watchKeys: () => number[];
    };
  }
}

const RUNS = 5;
const ROUNDS = 30;

interface Phone {
  page: Page;
  client: CDPSession;
  /** Bytes received, keyed by request. */
  transferredBytes: Map<string, number>;
}

const sum = (values: Iterable<number>) => [...values].reduce((total, value) => total + value, 0);
const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function newPhone(browser: Browser, baseURL: string): Promise<Phone> {
  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, hasTouch: true });
  await context.addInitScript({ path: `${root}/tools/speed/inPage.js` });
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  const transferredBytes = new Map<string, number>();
  client.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.startsWith('http')) transferredBytes.set(requestId, 0);
  });
  client.on('Network.requestServedFromCache', ({ requestId }) => transferredBytes.delete(requestId));
  client.on(
    'Network.responseReceived',
    ({ requestId, response }) => response.fromDiskCache && transferredBytes.delete(requestId),
  );
  client.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (transferredBytes.has(requestId)) transferredBytes.set(requestId, encodedDataLength);
  });
  await client.send('Network.enable');
  return { page, client, transferredBytes };
}

/** Simulates a mid-range phone on a good 4G connection. */
async function throttle({ client }: Phone) {
  const speed = (9 * 1024 * 1024) / 8;
  const line = { offline: false, latency: 60, downloadThroughput: speed, uploadThroughput: speed };
  await client.send('Network.emulateNetworkConditions', line);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

async function waitForNetwork({ page, transferredBytes }: Phone) {
  for (let before = -1; before !== transferredBytes.size; await page.waitForTimeout(500))
    before = transferredBytes.size;
}

async function measureLoad(phone: Phone, action: () => Promise<number>) {
  const { transferredBytes } = phone;
  transferredBytes.clear();
  const ms = await action();
  await waitForNetwork(phone);
  return { ms, bytes: sum(transferredBytes.values()), requests: transferredBytes.size };
}

/** Measures a start with an empty cache, and another with everything cached. */
async function measureStart(phone: Phone, [, prepare, text]: (typeof STARTS)[number]) {
  const { page, client } = phone;
  const open = () =>
    measureLoad(phone, async () => {
      await page.goto('/', { waitUntil: 'commit' });
      return page.evaluate((text) => window.speed.waitForText(text), text);
    });
  await prepare(page);
  await page.evaluate((text) => window.speed.waitForText(text), text);
  await waitForNetwork(phone);
  await throttle(phone);
  await client.send('Network.clearBrowserCache');
  return { first: await open(), again: await open() };
}

const openScreen = (page: Page, [screen, , text, params]: ScreenCase) =>
  page.evaluate(([name, params, text]) => window.speed.open(name, params, text), [screen, params, text] as const);

async function measureScreen(phone: Phone, line: ScreenCase) {
  const { page } = phone;
  const open = () => measureLoad(phone, () => openScreen(page, line));
  await startAs(page, line[1]);
  await waitForNetwork(phone);
  await throttle(phone);
  const first = await open();
  await pressBack(page);
  await page.waitForTimeout(500);
  return { first, again: await open() };
}

async function measureMemoryGrowth(phone: Phone, line: ScreenCase) {
  const { page, client } = phone;
  const getUsedMemory = async () => {
    await client.send('HeapProfiler.collectGarbage');
    return (await client.send('Runtime.getHeapUsage')).usedSize;
  };
  await startAs(page, line[1]);
  await waitForNetwork(phone);
  let before = 0;
  for (let round = -2; round < ROUNDS; round++) {
    if (round === 0) before = await getUsedMemory();
    await openScreen(page, line);
    await pressBack(page);
    await page.waitForTimeout(50);
  }
  return { before, grown: (await getUsedMemory()) - before };
}

/** Doesn't use Playwright's locators, because they leave scripts in the page that delay every touch. */
async function openStartingPoint(phone: Phone, [address, ...texts]: (typeof FIELDS)[number][1]) {
  const { page } = phone;
  await page.route('**/catalog/search?*', showManyPhones);
  await page.goto(address);
  for (const text of texts) {
    await waitForNetwork(phone);
    await page.touchscreen.tap(...(await getTapPoint(page, text)));
  }
  await waitForNetwork(phone);
}

const getTapPoint = (page: Page, text: string) => page.evaluate((text) => window.speed.getTapPoint(text), text);

async function showManyPhones(route: Route) {
  const response = await route.fetch();
  const { payload, ...json } = await response.json();
  const products = Array.from({ length: 300 }, (_, index) => {
    const product = payload.products[index % payload.products.length];
    return index < payload.products.length ? product : { ...product, id: index, name: `${product.name} ${index}` };
  });
  await route.fulfill({ response, json: { ...json, payload: { ...payload, products } } });
}

async function measureTyping(phone: Phone, [, start, label, keys]: (typeof FIELDS)[number]) {
  const { page } = phone;
  await openStartingPoint(phone, start);
  await page.evaluate((label) => document.querySelector<HTMLElement>(`[aria-label="${label}"]`)?.focus(), label);
  await throttle(phone);
  const times = await page.evaluateHandle(() => window.speed.watchKeys());
  await page.keyboard.type(keys, { delay: 100 });
  await page.waitForTimeout(200);
  return times.jsonValue();
}

/** Part of the browser's trace events. */
interface Frame {
  frame_sequence: number;
  state: 'STATE_DROPPED' | 'STATE_NO_UPDATE_DESIRED' | 'STATE_PRESENTED_ALL' | 'STATE_PRESENTED_PARTIAL';
  scroll_state: string;
  has_compositor_animation: boolean;
}
interface TraceEvent {
  name: string;
  ts: number;
  args: { frame_reporter?: Frame; data?: { type?: string } };
}

async function measureMovement(phone: Phone, [, start, text, drag]: (typeof MOVEMENTS)[number]) {
  const { page } = phone;
  await openStartingPoint(phone, start);
  const touchPoint = await getTapPoint(page, text);
  await throttle(phone);
  let result = await traceFrames(page, () => swipe(page, touchPoint, drag));
  // Repeat the swipe if nothing moved, because a busy page can swallow the momentum.
  for (let attempts = 4; result.shown === 0 && attempts > 0; attempts--)
    result = await traceFrames(page, () => swipe(page, touchPoint, drag));
  return result;
}

/** Measures the delay between the end of the touch and the first movement, and counts dropped frames. */
async function traceFrames(page: Page, action: () => Promise<void>) {
  const browser = page.context().browser();
  await browser?.startTracing(page, {
    categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline.frame'],
  });
  await action();
  await page.waitForTimeout(1000);
  const trace = JSON.parse(String(await browser?.stopTracing()));
  const events: TraceEvent[] = trace.traceEvents.sort((a: TraceEvent, b: TraceEvent) => a.ts - b.ts);

  const end = events.findLastIndex(({ args }) => args.data?.type === 'touchend');
  const frames = events
    .slice(end)
    .flatMap(({ args, ts }) => (args.frame_reporter ? { ...args.frame_reporter, ts } : []));
  const movedFrames = frames.filter((frame) => frame.has_compositor_animation || frame.scroll_state !== 'SCROLL_NONE');
  const countedFrames = movedFrames.length ? movedFrames : frames; // moved by a script: count all frames
  const getFrameIds = (state: RegExp) =>
    new Set(countedFrames.flatMap((frame) => (state.test(frame.state) ? frame.frame_sequence : [])));
  const shown = getFrameIds(/PRESENTED/); // a frame can be presented in two parts, one of them late
  const dropped = [...getFrameIds(/DROPPED/)].filter((frame) => !shown.has(frame));
  return {
    after: ((countedFrames[0]?.ts ?? Number.NaN) - events[end].ts) / 1000,
    shown: shown.size,
    dropped: dropped.length,
  };
}

type Load = Awaited<ReturnType<typeof measureLoad>>;
const seconds = (values: number[]) => Number((median(values) / 1000).toFixed(2));
const summarizeLoads = (runs: { first: Load; again: Load }[]) => ({
  'first (s)': seconds(runs.map(({ first }) => first.ms)),
  KB: Math.round(median(runs.map(({ first }) => first.bytes)) / 1024),
  requests: median(runs.map(({ first }) => first.requests)),
  'again (s)': seconds(runs.map(({ again }) => again.ms)),
  'KB again': Math.round(median(runs.map(({ again }) => again.bytes)) / 1024),
  'requests again': median(runs.map(({ again }) => again.requests)),
});

/** Prints the median of five runs. Doesn't compare it with any limits. */
async function measure(address: string, filter = '') {
  const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--disable-gpu'] });
  const print = async <Line extends readonly unknown[], Result>(
    title: string,
    lines: Line[],
    getName: (line: Line) => string,
    measureOnce: (phone: Phone, line: Line) => Promise<Result>,
    cells: (runs: Result[]) => object,
    times = RUNS,
  ) => {
    const table: Record<string, object> = {};
    for (const line of lines.filter((line) => getName(line).toLowerCase().includes(filter.toLowerCase()))) {
      const runs: Result[] = [];
      for (let run = 0; run < times; run++) {
        const phone = await newPhone(browser, address);
        runs.push(await measureOnce(phone, line));
        await phone.page.context().close();
      }
      table[getName(line)] = cells(runs);
    }
    if (Object.keys(table).length === 0) return;
    console.log(`\n${title}`);
    console.table(table);
  };

  await print('Start', STARTS, ([screen]) => screen, measureStart, summarizeLoads);
  await print('Open a screen', SCREENS, ([screen]) => screen, measureScreen, summarizeLoads);
  await print(
    `Open and leave a screen ${ROUNDS} times`,
    SCREENS,
    ([screen]) => screen,
    measureMemoryGrowth,
    ([{ before, grown }]) => ({ 'memory (KB)': Math.round(before / 1024), 'growth (KB)': Math.round(grown / 1024) }),
    1,
  );
  await print(
    'Type a key',
    FIELDS,
    ([name]) => name,
    measureTyping,
    (runs) => ({
      'median delay (ms)': Math.round(median(runs.flat())),
      'maximum delay (ms)': Math.round(Math.max(...runs.flat())),
    }),
  );
  await print(
    'Movement',
    MOVEMENTS,
    ([name]) => name,
    measureMovement,
    (runs) => ({
      'starts after (ms)': Math.round(median(runs.map(({ after }) => after))),
      'frames shown': median(runs.map(({ shown }) => shown)),
      'dropped frames': median(runs.map(({ dropped }) => dropped)),
      'maximum dropped': Math.max(...runs.map(({ dropped }) => dropped)),
    }),
  );
  await browser.close();
}

measure(process.argv[2], process.argv[3]);
