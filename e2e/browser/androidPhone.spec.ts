import { expect, type Page, test } from '@playwright/test';
import { ROUTE_NAMES } from '../../App/Navigation/routeNames';
import { playAndroidPhone, underBar } from './androidPhone';
import { setPhone, startAs } from './sandbox';

const FIELDS = 'input:not([type="checkbox"]), textarea';

/** Until the screen has drawn what it asked for. */
async function settle(page: Page, running: Set<unknown>) {
  const end = Date.now() + 5000;
  const rest = () =>
    new Promise<void>((resolve) => {
      const stop = () => {
        changes.disconnect();
        resolve();
      };
      let calm = setTimeout(stop, 80);
      const changes = new MutationObserver(() => {
        clearTimeout(calm);
        calm = setTimeout(stop, 80);
      });
      changes.observe(document.body, { subtree: true, childList: true });
      setTimeout(stop, 1000);
    });
  do await page.evaluate(rest);
  while (running.size > 0 && Date.now() < end);
}

/** Fields that can't be seen whole while one types into them. */
async function underKeyboard(page: Page) {
  const covered: string[] = [];
  for (const field of await page.locator(FIELDS).filter({ visible: true }).all()) {
    if (!(await field.isEditable())) continue;
    await field.focus();
    const isCovered = await field.evaluate(async (element) => {
      const isUnder = () => {
        let limit = document.getElementById('system-keyboard')?.getBoundingClientRect().top ?? 0;
        for (let area = element.parentElement; area; area = area.parentElement)
          if (getComputedStyle(area).overflowY !== 'visible')
            limit = Math.min(limit, area.getBoundingClientRect().bottom);
        return element.getBoundingClientRect().bottom > limit + 1;
      };
      // The screen makes room for the keyboard once that is there.
      for (const end = Date.now() + 2000; isUnder() && Date.now() < end; ) await new Promise(requestAnimationFrame);
      return isUnder();
    });
    if (isCovered) covered.push(`field "${await field.getAttribute('aria-label')}"`);
  }
  await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  await page.locator('#system-keyboard').waitFor({ state: 'detached' });
  return covered;
}

test('neither the system’s bar nor its keyboard covers what a customer presses or types into', async ({ page }) => {
  const running = new Set<unknown>();
  page.on('request', (request) => running.add(request));
  for (const event of ['requestfinished', 'requestfailed'] as const)
    page.on(event as 'requestfinished', (request) => running.delete(request));
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const open = (name: string) =>
    page.evaluate((name) => postMessage({ event: 'open', payload: { name } }, location.origin), name);
  await playAndroidPhone(page);
  await startAs(page, 'andrei', 'ProductListingScreen');
  await setPhone(page, {
    permissions: {
      photos: 'granted',
      contacts: 'granted',
      camera: 'granted',
      location: 'granted',
      backgroundLocation: 'granted',
    },
  });
  await page.getByText('Zefir Brisa 7').click();
  await page.getByRole('button', { name: 'Adaugă în coș' }).click();
  await page.getByText('Sumar comandă').waitFor();
  const found: Record<string, unknown> = {};
  for (const name of ROUTE_NAMES) {
    await open(name);
    await settle(page, running);
    const covered = [...(await underKeyboard(page)), ...(await underBar(page))];
    if (covered.length > 0) found[name] = covered;
    await open('DashboardScreen');
  }
  expect(found).toEqual({});
});
