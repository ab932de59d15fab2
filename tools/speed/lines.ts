import type { Page } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames';
import { startAgain, startAs } from '../../journeys/sandbox';
import type { People } from '../../sandbox/people.ts';

/** Where a start leads: who has used the phone before, and a text that is there once the screen can be used. */
export const STARTS: [screen: RouteName, before: (page: Page) => Promise<unknown>, text: string][] = [
  ['LandingScreen', startAgain, 'Bun venit în My Quorvel'],
  ['DashboardScreen', (page) => startAs(page, 'andrei'), '42.70 GB'],
];

/** Another screen: who opens it, such a text, and the parameters that it needs. */
export type ScreenLine = [screen: RouteName, person: keyof People, text: string, params?: object];
export const SCREENS: ScreenLine[] = [
  ['BillingScreen', 'ana', '142.50 lei'],
  ['TopUpDashboardScreen', 'elena', 'Servicii active'],
  ['EshopDashboardScreen', 'andrei', 'Telefoane la prețuri speciale'],
  ['ORBBillDetailsScreen', 'ana', 'Detalii factură', { billInfo: { billNumber: '7001', value: 142.5 } }],
  ['ProductListingScreen', 'andrei', 'Zefir Brisa 7'],
  ['QuorvelTvScreen', 'ana', 'Telefonul Anei'],
  ['QuoFlexListScreen', 'vlad', 'Flex 9'],
];

/** Where one types: the page of the gallery, the field's label, the keys. */
export const FIELDS: [page: string, label: string, keys: string][] = [['Lists', 'Caută număr…', '0722 10']];

/** What moves: the page of the gallery, a text to put the finger on, and how far it pulls, if at all. */
export const MOVEMENTS: [page: string, text: string, pull: [x: number, y: number]][] = [
  ['Lists', '0722 105 380', [0, -300]],
  ['Sheets', 'Tall', [0, 0]],
  ['Tray', 'Servicii', [0, 0]],
];
