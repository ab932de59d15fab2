import type { Page, Route } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import { PASSWORD, type People } from '../../sandbox/people.ts';
import type { SandboxPhone } from '../../sandbox/phones.ts';

/** Changes the page's simulated phone: its user, network, permissions or the faults of the next requests. */
export const setPhone = (page: Page, changes: Partial<SandboxPhone>) =>
  page.request.patch('/sandbox/phone', { data: changes, failOnStatusCode: true });
export const readPhone = async (page: Page): Promise<SandboxPhone> => (await page.request.get('/sandbox/phone')).json();

/** Holds requests back until the test calls the returned function. By default, the sandbox then responds. */
export async function holdRequests(page: Page, url: RegExp, respond = (route: Route) => route.continue()) {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    await isReleased;
    await respond(route);
  });
  return release;
}

/**
 * Waits until the network is idle. Also sends a request, because Playwright would otherwise wait forever if an iframe has
 * appeared after a pause without requests.
 */
export const waitForNetworkIdle = (page: Page) =>
  Promise.all([page.waitForLoadState('networkidle'), page.evaluate(() => fetch('/sandbox/phone'))]);

/** Links another line to the app's user and selects it, as if they did so on the operator's website. */
export const linkLineOnWeb = (page: Page) => page.request.post('/sandbox/new-line', { failOnStatusCode: true });

const setVisibility = (page: Page, visibility: DocumentVisibilityState) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibility);

/**
 * Simulates that the user leaves the app for another one, and returns. With `hours`, the test must have called
 * `page.clock.install()` before the app started.
 */
export async function leaveAndReturn(page: Page, hours?: number) {
  await setVisibility(page, 'hidden');
  if (hours) await page.clock.fastForward(hours * 3_600_000);
  await setVisibility(page, 'visible');
}

export const startAs = (page: Page, person: keyof People, screen: RouteName = 'DashboardScreen') =>
  page.goto(`/?signInAs=${person}&open=${screen}`);

/** Skips the permission requests and the Flex offer of the first starts. */
export const skipFirstRuns = (page: Page) =>
  page.addInitScript(() => {
    localStorage.setItem('@appOpeningsOnBoarding', '3');
    localStorage.setItem('@appOpenings', '2');
  });

export async function startAfterFirstRuns(page: Page) {
  await skipFirstRuns(page);
  await page.goto('/');
}

/** Submits the operator's sign-in page. */
export async function submitPassword(page: Page, username: string, password = PASSWORD) {
  const form = page.frameLocator('iframe');
  await form.getByLabel('Utilizator').fill(username);
  await form.getByLabel('Parolă').fill(password);
  await form.getByRole('button', { name: 'Intră în cont' }).click();
}

export const pressBack = (page: Page) => page.evaluate(() => window.postMessage('back', location.origin));

/** Returns a list that collects the app's calls to the host from now on, such as "showOffer(7)". */
export async function recordHostCalls(page: Page): Promise<string[]> {
  const calls: string[] = [];
  await page.exposeFunction('noteHostCall', (call: string) => calls.push(call));
  await page.evaluate(() =>
    window.addEventListener('message', ({ data }) => {
      const { noteHostCall } = window as unknown as { noteHostCall: (call: string) => void };
      if (data.call && !data.service) noteHostCall(`${data.call}(${data.args.join()})`);
    }),
  );
  return calls;
}

export const toDeepLink = (page: string) => `https://localhost/new-kivo/${page}`;
/** Simulates a deep link that reaches the host app. */
export const openDeepLink = (page: Page, deeplinkurl: string) =>
  page.evaluate(
    (url) => window.postMessage({ event: 'deepLinking', payload: { deeplinkurl: url } }, location.origin),
    deeplinkurl,
  );
