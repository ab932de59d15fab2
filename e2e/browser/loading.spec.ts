import { expect, type Page, test } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import type { People } from '../../sandbox/people.ts';
import { setPhone, startAs, waitForNetworkIdle } from './sandbox';

/** Records where the control or heading with this name has been since it first appeared. */
const recordPositions = (page: Page, name: string) =>
  page.addInitScript((name) => {
    const positions = new Set<number | 'hidden'>();
    Object.assign(window, { positions });
    const record = () => {
      const element = [...document.querySelectorAll('[role], h1, h2, button')].find(
        (element) => (element.ariaLabel ?? element.textContent) === name && element.checkVisibility(),
      );
      if (element) positions.add(Math.round(element.getBoundingClientRect().top));
      else if (positions.size > 0) positions.add('hidden');
      requestAnimationFrame(record);
    };
    record();
  }, name);

test.describe('keeps content in place while data arrives', () => {
  for (const [name, person, screen, slowCall] of [
    ['Magazin', 'andrei', 'DashboardScreen', 'POST /oidc/api/user/seamlessLoginSso'],
    ['Toate primite', 'andrei', 'VoLTEScreen', 'GET /volte/api/barring/outgoing'],
    ['Serviciul Ofertă în avans', 'elena', 'OfferInAdvanceDetailsScreen', 'GET /ppb/api/eia/order'],
    ['Unde mergi?', 'andrei', 'RoamingScreen', 'GET /sso/api-gateway/offers/postpaid/current/:msisdn/:sid/'],
    ['Extraopțiuni', 'irina', 'TopUpDashboardScreen', 'GET /bl/api/catalog/searchQuorvelOpen'],
  ] satisfies [string, keyof People, RouteName, string][])
    test(`${screen}: ${name}`, async ({ page }) => {
      await recordPositions(page, name);
      await setPhone(page, { faults: { [slowCall]: { delayMs: 1500, isPermanent: true } } });
      const path = slowCall.replace(/^\w+ |:.*/g, '');
      const response = page.waitForResponse((response) => response.url().includes(path) && response.ok());
      await startAs(page, person, screen);
      await response;
      await waitForNetworkIdle(page);
      const positions = await page.evaluate(() => [...(window as unknown as { positions: Set<number> }).positions]);
      expect(positions).toEqual([expect.any(Number)]);
    });
});
