import { expect, type Page, test } from '@playwright/test';
import { setPhone, startAs } from './sandbox';
import { clickUntilVisible, scrollUntilVisible } from './touch';

const button = (page: Page, name: string) => page.getByRole('button', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('tops up the missing credit, then buys an offer with it', async ({ page }) => {
  const bank = page.frameLocator('iframe');
  await startAs(page, 'serban', 'TopUpDashboardScreen');
  await tab(page, 'Oferte').click();
  const payWithCredit = button(page, 'Activează cu credit existent');
  await clickUntilVisible(button(page, 'Nationala 8 GB'), payWithCredit);
  await payWithCredit.click();
  await button(page, 'Reîncarcă acum').click();
  await page.getByLabel('Nume', { exact: true }).fill('Țintea');
  await page.getByLabel('Prenume').fill('Șerban');
  await page.getByLabel('Email').fill('serban@example.ro');
  await button(page, 'Continuă').click();
  await button(page, 'Plătește').click();
  await bank.getByText('Plătește 1.50 €').click();
  await bank.getByText('Confirmă').click();
  await button(page, 'Înapoi la contul tău').click();
  await payWithCredit.click();
  await clickUntilVisible(button(page, 'Da, activez oferta'), page.getByText('Activare finalizată'));
  await button(page, 'Înapoi la contul tău').click();
  await tab(page, 'Cost control').click(); // also shows the header again, if the click on the offer has scrolled the list
  await expect(page.getByText('0€ credit')).toBeVisible();
  await expect(page.getByText('Nationala 8 GB').first()).toBeVisible();
  await tab(page, 'Istoric').click();
  await expect(page.getByText('1.5€')).toBeVisible();
});

test('stops the renewal of an extra option, then deletes it and buys it again', async ({ page }) => {
  await startAs(page, 'elena', 'TopUpDashboardScreen');
  await button(page, 'Extra 1 GB').click();
  const confirm = button(page, 'Da, dezactivez recurența ofertei');
  await clickUntilVisible(button(page, 'Opreşte recurența'), confirm);
  await clickUntilVisible(confirm, page.getByText('Ai dezactivat recurența opțiunii Extra 1 GB'));
  await button(page, 'Închide').click();
  await expect(page.getByText('reînnoire automată')).toBeHidden();
  const confirmDelete = button(page, 'Da, dezactivez oferta');
  await clickUntilVisible(button(page, 'Șterge oferta'), confirmDelete);
  await clickUntilVisible(confirmDelete, page.getByText('Ai dezactivat opțiunea Extra 1 GB'));
  await button(page, 'Închide').click();
  await expect(button(page, 'Extra 1 GB')).toBeHidden();

  await setPhone(page, {
    faults: { 'PUT /sso/api-gateway/offers/prepaid/available/:offerId/': { isExecuted: true, isConnectionLost: true } },
  });
  await tab(page, 'Oferte').click();
  await clickUntilVisible(button(page, 'Extra 1 GB'), button(page, 'Activează cu credit existent'));
  await button(page, 'Activează cu credit existent').click();
  await clickUntilVisible(button(page, 'Da, activez oferta'), page.getByText('Activare finalizată'));
  await button(page, 'Înapoi la contul tău').click();
  await tab(page, 'Cost control').click();
  await expect(button(page, 'Extra 1 GB')).toBeVisible();
});

test('pays for an expired Flex plan, then stops it', async ({ page }) => {
  await startAs(page, 'irina', 'TopUpDashboardScreen');
  await button(page, 'Reactivează oferta').click();
  await button(page, 'Plătește').click();
  await page.frameLocator('iframe').getByText('Confirmă').click();
  await button(page, 'Înapoi la contul tău').click();
  await expect(button(page, 'Reactivează oferta')).toBeHidden();
  await button(page, 'Vezi mai multe').click();
  await expect(page.getByText('Următoarea plată automată:')).toBeVisible();
  await clickUntilVisible(button(page, 'Dezactivează'), button(page, 'Da, vreau să dezactivez'));
  await button(page, 'Da, vreau să dezactivez').click();
  await button(page, 'Înapoi la contul tău').click();
  await expect(page.getByText('Reactivarea automată a fost dezactivată pentru acestă ofertă.')).toBeVisible();
});

test('opens the account without moving its content, also if the summary is late', async ({ page }) => {
  await startAs(page, 'elena');
  await page.getByText('Descoperă').waitFor();
  await setPhone(page, { faults: { 'GET /sso/api-gateway/subscriber/cost-control': { delayMs: 1000 } } });
  const positions = await page.evaluate(async () => {
    const tabs = new Set<number>();
    const offers = new Set<number>();
    window.postMessage({ event: 'open', payload: { name: 'TopUpDashboardScreen' } }, location.origin);
    for (const end = performance.now() + 3500; performance.now() < end; ) {
      await new Promise(requestAnimationFrame);
      const tab = document.querySelector('[role=tab]');
      const heading = [...document.querySelectorAll('h1, [role=heading]')].find(
        ({ textContent }) => textContent === 'Servicii active',
      );
      if (tab) tabs.add(Math.round(tab.getBoundingClientRect().top));
      if (heading) offers.add(Math.round(heading.getBoundingClientRect().top));
    }
    return { tabs: [...tabs], offers: [...offers] };
  });
  expect(positions).toEqual({ tabs: [expect.any(Number)], offers: [expect.any(Number)] });
});

test('shows the active offers soon, even if the summary above them doesn’t load', async ({ page }) => {
  await startAs(page, 'elena');
  await page.getByText('Descoperă').waitFor();
  await setPhone(page, { faults: { 'GET /sso/api-gateway/subscriber/cost-control': { delayMs: 30_000 } } });
  await page.evaluate(() =>
    window.postMessage({ event: 'open', payload: { name: 'TopUpDashboardScreen' } }, location.origin),
  );
  await expect(page.getByRole('heading', { name: 'Servicii active' })).toBeVisible({ timeout: 6000 });
  await expect(page.getByRole('heading', { name: 'Sumarul beneficiilor' })).toBeHidden();
});

/** Returns the texts with a date or an amount that continues on the next line. */
const findBrokenNumbers = (page: Page) =>
  page.getByText(/[\d./]{4}/).evaluateAll((elements) =>
    elements.flatMap(({ firstChild }) => {
      const { nodeValue } = firstChild as Text;
      const number = nodeValue?.match(/[\d./]{4,}/);
      if (!firstChild || number?.index === undefined) return [];
      const range = document.createRange();
      range.setStart(firstChild, number.index);
      range.setEnd(firstChild, number.index + number[0].length);
      return range.getClientRects().length > 1 ? [nodeValue] : [];
    }),
  );

test('keeps dates and amounts on one line with the largest text', async ({ page }) => {
  await page.goto('/?signInAs=elena&open=TopUpDashboardScreen&textSize=3.1');
  await clickUntilVisible(button(page, 'Extra 1 GB'), page.getByText('Activă de la'));
  expect(await findBrokenNumbers(page)).toEqual([]);
  await tab(page, 'Istoric').click();
  await page.getByText('Reîncărcare cu cod').first().waitFor();
  expect(await findBrokenNumbers(page)).toEqual([]);
});

test('shows a company’s options and top-ups as the user moves through them', async ({ page }) => {
  await setPhone(page, { dataFactor: 50 });
  await startAs(page, 'doina', 'TopUpDashboardScreen');
  await tab(page, 'Oferte').click();
  const options = page.getByRole('button', { name: /~\d+\s*\d/ });
  await expect(button(page, 'Nelimitat 20 GB~1').first()).toBeVisible();
  expect(await options.count()).toBeLessThan(60);
  await button(page, 'Nelimitat 20 GB~1').first().focus();
  for (const number of [16, 31]) {
    for (let row = 0; row < 30; row++) await page.keyboard.press('Tab');
    await expect(button(page, `Nelimitat 20 GB~${number} 8€`)).toBeFocused();
    await expect(button(page, `Nelimitat 20 GB~${number + 9} 8€`)).toBeVisible(); // the next rows
  }
  await scrollUntilVisible(page, page.getByRole('radio', { name: 'Internet' }), -1);
  await page.getByRole('radio', { name: 'Internet' }).click();
  await expect(button(page, 'Nelimitat 20 GB').first()).toBeHidden();
  expect(await options.count()).toBeLessThan(60);
  await scrollUntilVisible(page, page.getByText('Extra 5 GB~49'));

  await tab(page, 'Istoric').click();
  await scrollUntilVisible(page, page.getByText('Reîncărcare cu cardul~49').last());
});
