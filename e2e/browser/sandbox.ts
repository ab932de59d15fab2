import type { Page } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import type { People } from '../../sandbox/people.ts';
import type { SandboxPhone } from '../../sandbox/phones.ts';

/** The phone of this page: who holds it, its network and permissions, and which call meets trouble next. */
export const setPhone = (page: Page, changes: Partial<SandboxPhone>) =>
  page.request.patch('/sandbox/phone', { data: changes, failOnStatusCode: true });
export const readPhone = async (page: Page): Promise<SandboxPhone> => (await page.request.get('/sandbox/phone')).json();

/** Starts the app with this customer signed in, on the dashboard or another screen. */
export const startAs = (page: Page, person: keyof People, screen: RouteName = 'DashboardScreen') =>
  page.goto(`/?signInAs=${person}&open=${screen}`);

/** The phone has seen its first starts, with their questions and news. */
export const skipFirstRuns = (page: Page) =>
  page.addInitScript(() => {
    localStorage.setItem('@appOpeningsOnBoarding', '3');
    localStorage.setItem('@appOpenings', '2');
  });

/** Starts the app on a phone that has seen its first starts. */
export async function startAfterFirstRuns(page: Page) {
  await skipFirstRuns(page);
  await page.goto('/');
}

export const pressBack = (page: Page) => page.evaluate(() => window.postMessage('back', location.origin));

/** What the app asks of the host application from now on, such as "showOffer(7)". */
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
