import { expect, type Page, test } from '@playwright/test';
import type { People } from '../../sandbox/people.ts';
import { pressBack, recordHostCalls, setPhone, startAs } from './sandbox.ts';
import { clickUntilVisible } from './touch.ts';

const row = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const MENU_ENTRIES: [person: keyof People, visibleEntry: string, hiddenEntry: string][] = [
  ['elena', 'Credit în avans', 'Plătește factura'],
  ['gabriela', 'Plătește factura', 'Oferte pentru tine'],
  ['ana', 'Facturile mele', 'Roaming'],
  ['vlad', 'Înregistrează o cartelă', 'Quorvel Club'],
];

for (const [person, visibleEntry, hiddenEntry] of MENU_ENTRIES)
  test(`shows ${person} "${visibleEntry}" but not "${hiddenEntry}"`, async ({ page }) => {
    await startAs(page, person);
    const menu = page.getByTestId('DBMeniuView');
    await expect(menu).toBeVisible();
    const moreButton = menu.getByRole('button', { name: 'vezi mai mult' });
    if (await moreButton.isVisible()) await moreButton.click();
    await expect(menu.getByRole('button', { name: visibleEntry })).toBeVisible();
    await expect(menu.getByRole('button', { name: hiddenEntry })).toHaveCount(0);
  });

test('opens the target of each menu entry', async ({ page }) => {
  await startAs(page, 'andrei');
  const help = page.getByTestId('DBAsistențăView');
  await help.getByRole('button', { name: 'vezi mai mult' }).click();

  await row(page, 'Acoperire').click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Acoperire' })).toBeVisible();
  await pressBack(page);
  await expect(page.locator('iframe')).toHaveCount(0);

  const [popup] = await Promise.all([page.waitForEvent('popup'), row(page, 'Comunitate').click()]);
  await expect(popup.getByRole('heading')).toContainText('Comunitatea');
  await popup.close();

  await help.getByRole('button', { name: 'vezi mai puțin' }).click();
  await expect(row(page, 'Comunitate')).toHaveCount(0);

  const hostCalls = await recordHostCalls(page);
  await row(page, 'Plătește factura').click();
  await row(page, 'Deschide').click();
  await page.getByTestId('DBotherAppButton2').click();
  await expect
    .poll(() => hostCalls)
    .toEqual(['goToPayBillOwn()', 'openURL(quorveltv://)', 'openURL(market://details?id=ro.quorvel.club)']);

  await page.getByTestId('DBMeniuView').getByRole('button', { name: 'vezi mai mult' }).click();
  await clickUntilVisible(row(page, 'Sfaturi utile'), page.locator('iframe'));
  await expect(page.frameLocator('iframe').getByText('Bateria ține mai mult')).toBeVisible();
});

test('closes a campaign with the back key, and shows it again when the host asks and no sheet is open', async ({
  page,
}) => {
  const offer = { elementID: 'flex', title: 'Dublăm internetul', Xbutton: 'show', timetodisplay: '1' };
  await setPhone(page, { campaign: { ...offer, recurrence: '3', recurrenceTTL: '60' } });
  await startAs(page, 'elena');
  const campaign = page.getByRole('heading', { name: 'Dublăm internetul' });
  await expect(campaign).toBeVisible();
  await pressBack(page);
  await expect(campaign).toHaveCount(0);

  await row(page, 'Reîncarcă alt număr').click();
  await expect(page.getByRole('heading', { name: 'Introdu datele' })).toBeInViewport();
  await page.evaluate(() => postMessage({ event: 'callAdobeTarget' }, location.origin));
  await pressBack(page);
  await expect(campaign).toBeVisible();

  const hostCalls = await recordHostCalls(page);
  await pressBack(page);
  await expect(campaign).toHaveCount(0);
  await pressBack(page);
  await expect.poll(() => hostCalls).toContain('minimizeApp()');
});
