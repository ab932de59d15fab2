import { expect, test } from '@playwright/test';

test('tracks screens and taps without personal data', async ({ page }) => {
  await page.goto('/workbench');
  const app = page.frameLocator('iframe');
  const records = page.getByRole('list', { name: 'Records' }).getByRole('listitem');
  const lastPages = async () => {
    const texts = await records.filter({ hasText: /(?<!Un)Loaded/ }).allInnerTexts();
    return texts.slice(0, 3).map((text) => /page\s+(\w+)/.exec(text)?.[1]);
  };

  await page.getByLabel('Elena Marin').click();
  await app.getByRole('button', { name: 'Quorvel Club' }).click();
  await expect.poll(async () => (await lastPages())[0]).toBe('DashboardWebviewScreenLoyalty');
  await page.getByRole('button', { name: 'Back key' }).click();
  await expect.poll(lastPages).toEqual(['DashboardScreen', 'DashboardWebviewScreenLoyalty', 'DashboardScreen']);

  const tapEvent = records.filter({ hasText: 'Banner 1: Quorvel Club' });
  for (const variable of ['event_name OnClick', 'page_country RO', 'visitor_type prepaid', 'visitor_login_type Silver'])
    await expect(tapEvent).toContainText(variable, { useInnerText: true });
  await expect(records.filter({ hasText: /elena|marin|40700100103/i })).toHaveCount(0);
});
