import { expect, type Locator, type Page, test } from '@playwright/test';
import { swipe } from './touch.ts';

/** Drags the element up by `distance` pixels. */
async function drag(page: Page, target: Locator, distance: number) {
  const box = await target.boundingBox();
  if (!box) throw new Error('Nothing to drag');
  await swipe(page, [box.x + box.width / 2, box.y + 0.7 * box.height], [0, -distance], { steps: 15 });
}

test('snaps a wheel to a row and selects it', async ({ page }) => {
  await page.goto('/gallery#FoundationForms');
  const wheel = page.getByTestId('WheelSelector').first();
  await wheel.scrollIntoViewIfNeeded();
  await expect.poll(() => wheel.evaluate((list) => list.scrollTop)).toBe(100); // the third row
  await drag(page, wheel, 90);
  await expect(page.getByTestId('wheel_amount').first()).not.toHaveText('Chosen: 7');
  await expect.poll(() => wheel.evaluate((list) => list.scrollTop % 50)).toBe(0);
});

test('hides the sub-header while scrolling, but not the tabs', async ({ page }) => {
  await page.goto('/gallery#FoundationScreens');
  const list = page.getByTestId('QLScreenMainScroll').first();
  await list.scrollIntoViewIfNeeded();
  const title = page.getByText('Quo 12').first();
  await expect(title).toBeInViewport();
  await drag(page, list, 220);
  await expect(title).not.toBeInViewport();
  await expect(page.getByRole('tab', { name: 'Istoric' }).first()).toBeInViewport();
});

test('selects a tab', async ({ page }) => {
  await page.goto('/gallery#FoundationControls');
  await page.getByRole('tab', { name: 'Tablete' }).first().click();
  await expect(page.getByText('Selected: Tablete')).toBeVisible();
});
