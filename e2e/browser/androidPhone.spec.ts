import { expect, type Locator, type Page, test } from '@playwright/test';
import { ROUTE_NAMES } from '../../App/Navigation/routeNames';
import { emulateAndroidPhone, findButtonsUnderSystemBar } from './androidPhone';
import { setPhone, startAs } from './sandbox';
import { clickUntilHidden } from './touch';

const FIELDS = 'input:not([type="checkbox"]), textarea';

async function waitUntilIdle(page: Page, pendingRequests: Set<unknown>) {
  const end = Date.now() + 5000;
  const waitForStableDom = () =>
    new Promise<void>((resolve) => {
      const stop = () => {
        changes.disconnect();
        resolve();
      };
      let stableTimer = setTimeout(stop, 80);
      const changes = new MutationObserver(() => {
        clearTimeout(stableTimer);
        stableTimer = setTimeout(stop, 80);
      });
      changes.observe(document.body, { subtree: true, childList: true });
      setTimeout(stop, 1000);
    });
  do await page.evaluate(waitForStableDom);
  while (pendingRequests.size > 0 && Date.now() < end);
}

async function findFieldsUnderKeyboard(page: Page) {
  const coveredElements: string[] = [];
  for (const field of await page.locator(FIELDS).filter({ visible: true }).all()) {
    if (!(await field.isEditable())) continue;
    await field.focus();
    const isCovered = await field.evaluate(async (element) => {
      const isBehindKeyboard = () => {
        let visibleBottom = document.getElementById('system-keyboard')?.getBoundingClientRect().top ?? 0;
        for (let area = element.parentElement; area; area = area.parentElement)
          if (getComputedStyle(area).overflowY !== 'visible')
            visibleBottom = Math.min(visibleBottom, area.getBoundingClientRect().bottom);
        return element.getBoundingClientRect().bottom > visibleBottom + 1;
      };
      // Wait while the layout adapts to the keyboard.
      for (const end = Date.now() + 2000; isBehindKeyboard() && Date.now() < end; )
        await new Promise(requestAnimationFrame);
      return isBehindKeyboard();
    });
    if (isCovered) coveredElements.push(`field "${await field.getAttribute('aria-label')}"`);
  }
  await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  await page.locator('#system-keyboard').waitFor({ state: 'detached' });
  return coveredElements;
}

test('keeps buttons and fields clear of the navigation bar and the keyboard on every screen', async ({ page }) => {
  const pendingRequests = new Set<unknown>();
  page.on('request', (request) => pendingRequests.add(request));
  for (const event of ['requestfinished', 'requestfailed'] as const)
    page.on(event as 'requestfinished', (request) => pendingRequests.delete(request));
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const open = (name: string) =>
    page.evaluate((name) => postMessage({ event: 'open', payload: { name } }, location.origin), name);
  await emulateAndroidPhone(page);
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
  await page.getByRole('button', { name: 'Reinnoiesc abonamentul' }).click();
  await page.getByText('Sumar comandă').waitFor();
  const coveredByScreen: Record<string, unknown> = {};
  for (const name of ROUTE_NAMES) {
    await open(name);
    await waitUntilIdle(page, pendingRequests);
    const coveredElements = [...(await findFieldsUnderKeyboard(page)), ...(await findButtonsUnderSystemBar(page))];
    if (coveredElements.length > 0) coveredByScreen[name] = coveredElements;
    await open('DashboardScreen');
  }
  expect(coveredByScreen).toEqual({});
});

test('keeps tiles, tabs and sheets clear of a notch and a navigation bar at the sides', async ({ page }) => {
  const expectClear = (element: Locator) =>
    expect
      .poll(async () => {
        const { x, width } = (await element.boundingBox()) ?? { x: Number.NaN, width: 0 };
        return x + width;
      }, String(element))
      .toBeLessThanOrEqual(844 - 48);
  await page.setViewportSize({ width: 844, height: 390 });
  await startAs(page, 'elena');
  await page.addStyleTag({ content: '[style*="safe-area-inset"] { padding: 0 48px !important }' });
  const details = page.getByText('Vezi detalii').first();
  await expectClear(details);
  await page.getByText('7.35').click();
  const closeButton = page.getByRole('dialog').getByRole('button', { name: 'Închide' });
  await expectClear(closeButton);
  await clickUntilHidden(closeButton);
  await details.click();
  await expectClear(page.getByText('3277 MB').last());
});
