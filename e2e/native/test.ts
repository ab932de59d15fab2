import { test as base, expect } from '@playwright/test';
import { type Phone, type Platform, startPhone } from './phone.ts';

type Settings = Partial<Parameters<typeof startPhone>[0]>;
/** Stops the previous phone, and starts another. */
export type StartApp = (settings?: Settings) => Phone;

/** Like Playwright's `test`, but with a phone instead of a page. Errors that the app reports fail the test. */
export const test = base.extend<{ startApp: StartApp; phone: Phone }, { platform: Platform }>({
  platform: ['android', { option: true, scope: 'worker' }],
  startApp: async ({ platform }, use) => {
    const phones: Phone[] = [];
    await use((settings) => {
      phones.at(-1)?.stop();
      phones.push(startPhone({ platform, port: Number(process.env.E2E_PORT), ...settings }));
      return phones[phones.length - 1];
    });
    for (const { stop } of phones) stop();
    expect(phones.flatMap(({ problems }) => problems)).toEqual([]);
  },
  phone: async ({ startApp }, use) => use(startApp()),
});
export { expect };
