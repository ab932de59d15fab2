import { statSync } from 'node:fs';
import { chromium } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames';
import { skipFirstRuns, startAs } from '../../e2e/browser/sandbox';
import type { People } from '../../sandbox/people';
import { findBrowser } from '../browser.mjs';

/** The README's picture. */
const FILE = 'docs/screens.jpg';

/** The user, the screen, a text that appears once it has loaded, and optionally a button to tap then. */
const SCREENS: [person: keyof People, screen: RouteName, text: string, button?: string][] = [
  ['andrei', 'DashboardScreen', '42.70 GB'],
  ['ana', 'BillingScreen', '142.50 lei'],
  ['elena', 'DashboardScreen', '7.35', '7.35'],
  ['andrei', 'ProductListingScreen', 'Zefir Brisa 7'],
];

async function main() {
  const [address] = process.argv.slice(2);
  const browser = await chromium.launch({ executablePath: findBrowser() });

  const images: string[] = [];
  for (const [person, screen, text, button] of SCREENS) {
    const context = await browser.newContext({
      baseURL: address,
      viewport: { width: 390, height: 844 },
      locale: 'ro-RO',
      timezoneId: 'Europe/Bucharest',
    });
    const page = await context.newPage();
    await skipFirstRuns(page);
    await startAs(page, person, screen);
    await page.getByText(text).filter({ visible: true }).first().waitFor();
    if (button) await page.getByText(button).click();
    await page.waitForTimeout(2000); // images and animations
    images.push((await page.screenshot()).toString('base64'));
    await context.close();
  }

  const page = await browser.newPage({ viewport: { width: 1640, height: 892 } });
  await page.setContent(
    `<style>
      body { margin: 0; padding: 24px; display: flex; justify-content: space-between; background: white }
      img { width: 374px; border-radius: 24px; box-shadow: 0 0 12px #0003 }
    </style>${images.map((image) => `<img src="data:image/png;base64,${image}">`).join('')}`,
  );
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
  await page.screenshot({ path: FILE, type: 'jpeg', quality: 80 });
  await browser.close();
  console.log(`${FILE}: ${Math.round(statSync(FILE).size / 1000)} KB`);
}

main();
