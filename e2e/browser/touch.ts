import { expect, type Locator, type Page } from '@playwright/test';

/** Clicks until `result` is visible, because a button that has just appeared or still moves may miss a tap. */
export const clickUntilVisible = (button: Locator, result: Locator) =>
  expect(async () => {
    if (!(await result.isVisible())) await button.click({ timeout: 2000 });
    await expect(result).toBeVisible({ timeout: 2000 });
  }).toPass();

export const clickUntilHidden = (button: Locator) =>
  expect(async () => {
    if (await button.isVisible()) await button.click({ timeout: 2000 });
    await expect(button).toBeHidden({ timeout: 2000 });
  }).toPass();

/** Waits until the element stops moving, and returns its vertical position. */
export async function waitUntilStill(element: Locator) {
  let last: number | undefined;
  await expect(async () => {
    const previous = last;
    last = (await element.boundingBox())?.y;
    expect(last ?? Number.NaN).toBe(previous);
  }).toPass({ intervals: [300] });
  return last ?? 0;
}

/** Scrolls down in steps, or up if `direction` is -1. */
export const scrollUntilVisible = (page: Page, target: Locator, direction = 1) =>
  expect(async () => {
    await page.mouse.move(195, 600);
    await page.mouse.wheel(0, direction * 2000);
    await expect(target).toBeInViewport({ timeout: 50 });
  }).toPass({ intervals: [50] });

/** Swipes from a point by `dx` and `dy`. `pause` is the time in ms before the finger lifts. */
export async function swipe(page: Page, [x, y]: number[], [dx, dy]: number[], { steps = 10, pause = 0 } = {}) {
  const client = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints });
  await send('touchStart', [{ x, y }]);
  for (let step = 1; step <= steps; step++)
    await send('touchMove', [{ x: x + (dx * step) / steps, y: y + (dy * step) / steps }]);
  if (pause) await page.waitForTimeout(pause);
  await send('touchEnd', []);
  await client.detach();
}
