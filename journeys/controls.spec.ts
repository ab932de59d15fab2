import { expect, type Page, test } from '@playwright/test';
import { swipe } from './touch';

test.use({ hasTouch: true });

const MIDDLE = 195;

async function openSheet(page: Page, name: string) {
  await page.goto('/gallery#Sheets');
  await page.getByRole('button', { name, exact: true }).click();
  await expect(page.getByText(`${name} is shown`)).toBeAttached();
}

test('a sheet follows the finger and goes when it is flung, from its body too unless that is scrolled', async ({
  page,
}) => {
  await openSheet(page, 'Tall');
  const top = async () => (await page.getByTestId('sheet_handle').boundingBox())?.y ?? 0;
  const rest = await top();

  await swipe(page, [MIDDLE, 600], [0, -300]);
  await expect(page.getByText('Rândul 1', { exact: true })).not.toBeInViewport();
  await swipe(page, [MIDDLE, 300], [0, 100]);
  expect(await top()).toBe(rest);

  await swipe(page, [MIDDLE, rest + 40], [0, 150], { pause: 200 });
  await expect.poll(top).toBe(rest);
  await swipe(page, [MIDDLE, rest + 40], [0, 150]);
  await expect(page.getByText('Tall is gone')).toBeVisible();
});

test('a sheet that cannot be dragged stays, and leaves by its cross', async ({ page }) => {
  await openSheet(page, 'Cannot be dragged');
  await swipe(page, [MIDDLE, 450], [0, 350]);
  await expect(page.getByText('Închide cu crucea')).toBeInViewport();
  await page.getByRole('button', { name: 'Închide' }).click();
  await expect(page.getByText('Cannot be dragged is gone')).toBeVisible();
});
