import type { Page } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames';
import { startAgain, startAs } from '../../journeys/sandbox';
import { swipe } from '../../journeys/touch';
import type { People } from '../../sandbox/people.ts';

/** Where a start leads: who has used the phone before, and a text that is there once the screen can be used. */
export const STARTS: [screen: RouteName, before: (page: Page) => Promise<unknown>, text: string][] = [
  ['LandingScreen', startAgain, 'Bun venit în My Quorvel'],
  ['DashboardScreen', (page) => startAs(page, 'andrei'), '42.70 GB'],
];

/** Each other screen: who opens it, and such a text. */
export const SCREENS: [screen: RouteName, person: keyof People, text: string][] = [
  ['BillingScreen', 'ana', '142.50 lei'],
  ['ORBBillDetailsScreen', 'ana', 'Cod Client'],
];

/** Where one types: the page of the gallery, the field's label, the keys. */
export const FIELDS: [page: string, label: string, keys: string][] = [['Lists', 'Caută număr…', '0722 10']];

/** What moves: the page of the gallery, what happens there, and how. */
export const MOVEMENTS: [page: string, name: string, move: (page: Page) => Promise<unknown>][] = [
  ['Lists', 'a long list is scrolled', (page) => swipe(page, [195, 450], [0, -350])],
  [
    'Sheets',
    'a sheet opens',
    async (page) => {
      await page.getByRole('button', { name: 'Tall', exact: true }).click();
      await page.getByText('Tall is shown').waitFor({ state: 'attached' });
    },
  ],
];
