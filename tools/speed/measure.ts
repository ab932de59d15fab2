import { type Browser, type CDPSession, chromium, type Page } from '@playwright/test';
import { pressBack, startAs } from '../../journeys/sandbox';
import { swipe } from '../../journeys/touch';
import { findBrowser } from '../browser.mjs';
import { root } from '../install.mjs';
import { FIELDS, MOVEMENTS, SCREENS, type ScreenLine, STARTS } from './lines';

declare global {
  interface Window {
    /** What `inPage.js` puts there. */
    speed: {
      seen: (text: string) => Promise<number>;
      open: (screen: string, params: object | undefined, text: string) => Promise<number>;
      watchKeys: () => number[];
      watchFrames: () => number[];
    };
  }
}

const RUNS = 5;
const ROUNDS = 30;
const FRAME = 1000 / 60;

interface Phone {
  page: Page;
  client: CDPSession;
  /** The bytes of each request that went over the line. */
  loaded: Map<string, number>;
}

const sum = (values: Iterable<number>) => [...values].reduce((total, value) => total + value, 0);
const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function newPhone(browser: Browser, baseURL: string): Promise<Phone> {
  const context = await browser.newContext({ baseURL, viewport: { width: 390, height: 844 }, hasTouch: true });
  await context.addInitScript({ path: `${root}/tools/speed/inPage.js` });
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  const loaded = new Map<string, number>();
  client.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.startsWith('http')) loaded.set(requestId, 0);
  });
  client.on('Network.requestServedFromCache', ({ requestId }) => loaded.delete(requestId));
  client.on(
    'Network.responseReceived',
    ({ requestId, response }) => response.fromDiskCache && loaded.delete(requestId),
  );
  client.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (loaded.has(requestId)) loaded.set(requestId, encodedDataLength);
  });
  await client.send('Network.enable');
  return { page, client, loaded };
}

/** A phone of the middle class on a good 4G line. */
async function slowDown({ client }: Phone) {
  const speed = (9 * 1024 * 1024) / 8;
  const line = { offline: false, latency: 60, downloadThroughput: speed, uploadThroughput: speed };
  await client.send('Network.emulateNetworkConditions', line);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

async function settle({ page, loaded }: Phone) {
  for (let before = -1; before !== loaded.size; await page.waitForTimeout(500)) before = loaded.size;
}

/** How long it takes until `act` is over, and what it loads. */
async function load(phone: Phone, act: () => Promise<number>) {
  const { loaded } = phone;
  loaded.clear();
  const ms = await act();
  await settle(phone);
  return { ms, bytes: sum(loaded.values()), requests: loaded.size };
}

/** The screen that a start leads to, with nothing of the app on the phone and with all of it. */
async function start(phone: Phone, [, before, text]: (typeof STARTS)[number]) {
  const { page, client } = phone;
  const open = () =>
    load(phone, async () => {
      await page.goto('/', { waitUntil: 'commit' });
      return page.evaluate((text) => window.speed.seen(text), text);
    });
  await before(page);
  await page.evaluate((text) => window.speed.seen(text), text);
  await settle(phone);
  await slowDown(phone);
  await client.send('Network.clearBrowserCache');
  return { first: await open(), again: await open() };
}

const openScreen = (page: Page, [screen, , text, params]: ScreenLine) =>
  page.evaluate(([name, params, text]) => window.speed.open(name, params, text), [screen, params, text] as const);

async function openTwice(phone: Phone, line: ScreenLine) {
  const { page } = phone;
  const open = () => load(phone, () => openScreen(page, line));
  await startAs(page, line[1]);
  await settle(phone);
  await slowDown(phone);
  const first = await open();
  await pressBack(page);
  await page.waitForTimeout(500);
  return { first, again: await open() };
}

/** By how much the memory has grown after the screen was opened and left so many times. */
async function rounds(phone: Phone, line: ScreenLine) {
  const { page, client } = phone;
  const used = async () => {
    await client.send('HeapProfiler.collectGarbage');
    return (await client.send('Runtime.getHeapUsage')).usedSize;
  };
  await startAs(page, line[1]);
  await settle(phone);
  let before = 0;
  for (let round = -2; round < ROUNDS; round++) {
    if (round === 0) before = await used();
    await openScreen(page, line);
    await pressBack(page);
    await page.waitForTimeout(50);
  }
  return { before, grown: (await used()) - before };
}

async function type(phone: Phone, [gallery, label, keys]: (typeof FIELDS)[number]) {
  const { page } = phone;
  await page.goto(`/gallery#${gallery}`);
  await page.getByLabel(label).focus();
  await slowDown(phone);
  const times = await page.evaluateHandle(() => window.speed.watchKeys());
  await page.keyboard.type(keys, { delay: 100 });
  await page.waitForTimeout(200);
  return times.jsonValue();
}

async function move(phone: Phone, [gallery, text, pull]: (typeof MOVEMENTS)[number]) {
  const { page } = phone;
  await page.goto(`/gallery#${gallery}`);
  await settle(phone);
  const place = page.getByText(text, { exact: true }).last();
  await place.scrollIntoViewIfNeeded();
  const box = await place.boundingBox();
  if (!box) throw new Error(`"${text}" can't be touched`);
  await slowDown(phone);
  const frames = await page.evaluateHandle(() => window.speed.watchFrames());
  await swipe(page, [box.x + box.width / 2, box.y + box.height / 2], pull);
  await page.waitForTimeout(1000);
  const gaps = (await frames.jsonValue()).map((time, i, all) => time - (all[i - 1] ?? time - FRAME));
  return { lost: sum(gaps.map((gap) => Math.round(gap / FRAME) - 1)), longest: Math.max(...gaps) };
}

type Load = Awaited<ReturnType<typeof load>>;
const seconds = (values: number[]) => Number((median(values) / 1000).toFixed(2));
const loads = (runs: { first: Load; again: Load }[]) => ({
  'first, s': seconds(runs.map(({ first }) => first.ms)),
  KB: Math.round(median(runs.map(({ first }) => first.bytes)) / 1024),
  requests: median(runs.map(({ first }) => first.requests)),
  'again, s': seconds(runs.map(({ again }) => again.ms)),
  'KB again': Math.round(median(runs.map(({ again }) => again.bytes)) / 1024),
  'requests again': median(runs.map(({ again }) => again.requests)),
});

/** Prints how fast the app at this address is: the median of five runs. It judges nothing. */
async function measure(address: string, wanted = '') {
  const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--disable-gpu'] });
  const print = async <Line extends readonly unknown[], Result>(
    title: string,
    lines: Line[],
    nameOf: (line: Line) => string,
    once: (phone: Phone, line: Line) => Promise<Result>,
    cells: (runs: Result[]) => object,
    times = RUNS,
  ) => {
    const table: Record<string, object> = {};
    for (const line of lines.filter((line) => nameOf(line).toLowerCase().includes(wanted.toLowerCase()))) {
      const runs: Result[] = [];
      for (let run = 0; run < times; run++) {
        const phone = await newPhone(browser, address);
        runs.push(await once(phone, line));
        await phone.page.context().close();
      }
      table[nameOf(line)] = cells(runs);
    }
    if (Object.keys(table).length === 0) return;
    console.log(`\n${title}`);
    console.table(table);
  };

  await print('Start', STARTS, ([screen]) => screen, start, loads);
  await print('A screen is opened', SCREENS, ([screen]) => screen, openTwice, loads);
  await print(
    `A screen is opened and left ${ROUNDS} times`,
    SCREENS,
    ([screen]) => screen,
    rounds,
    ([{ before, grown }]) => ({ 'memory, KB': Math.round(before / 1024), 'grown, KB': Math.round(grown / 1024) }),
    1,
  );
  await print(
    'A key is pressed',
    FIELDS,
    ([gallery, label]) => `${gallery}: ${label}`,
    type,
    (runs) => ({
      'shown after, ms': Math.round(median(runs.flat())),
      'at the latest, ms': Math.round(Math.max(...runs.map((times) => Math.max(...times)))),
    }),
  );
  await print(
    'Movement',
    MOVEMENTS,
    ([gallery, text]) => `${gallery}: ${text}`,
    move,
    (runs) => ({
      'frames lost': median(runs.map(({ lost }) => lost)),
      'longest, ms': Math.round(median(runs.map(({ longest }) => longest))),
    }),
  );
  await browser.close();
}

measure(process.argv[2], process.argv[3]);
