import type { Page } from '@playwright/test';

/** A finger that moves from one point by a number of points, at a speed, and lifts. */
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
