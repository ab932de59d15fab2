import type { Page } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import { startAfterFirstRuns, startAs } from '../../e2e/browser/sandbox.ts';
import type { People } from '../../sandbox/people.ts';

/**
 * Each start: the screen it leads to, how to prepare the phone, and a text that is visible once the screen is usable.
 */
export const STARTS: [screen: RouteName, prepare: (page: Page) => Promise<unknown>, text: string][] = [
  ['LandingScreen', startAfterFirstRuns, 'Bun venit în My Quorvel'],
  ['DashboardScreen', (page) => startAs(page, 'andrei'), '42.70 GB'],
];

/** Each screen: the person who opens it, a text that is visible once it is usable, and its parameters. */
export type ScreenCase = [screen: RouteName, person: keyof People, text: string, params?: object];
export const SCREENS: ScreenCase[] = [
  ['BillingScreen', 'ana', '142.50 lei'],
  ['TopUpDashboardScreen', 'elena', 'Servicii active'],
  ['EshopDashboardScreen', 'andrei', 'Telefoane la prețuri speciale'],
  ['ORBBillDetailsScreen', 'ana', 'Detalii factură', { billInfo: { billNumber: '7001', value: 142.5 } }],
  ['ProductListingScreen', 'andrei', 'Zefir Brisa 7'],
  ['QuorvelTvScreen', 'ana', 'Telefonul Anei'],
  ['QuoFlexListScreen', 'vlad', 'Flex 9'],
];

/** A URL, and the texts to tap there first. */
type StartingPoint = [address: string, ...texts: string[]];
const TOP_UP: StartingPoint = ['/?signInAs=elena', '7.35'];
const SHOP: StartingPoint = ['/?signInAs=andrei&open=ProductListingScreen'];

/** Each field: its name, its starting point, its label and the keys to type. */
export const FIELDS: [name: string, start: StartingPoint, label: string, keys: string][] = [
  ['A long list', ['/gallery#Lists'], 'Caută număr…', '0722 10'],
  ['Top-up: e-mail', ['/?signInAs=radu', '1.20'], 'Email', 'radu@example.ro'],
  ['Shop: search', ['/?signInAs=andrei&open=SearchProductsScreen'], 'Caută', 'zefir brisa'],
];

/** Each movement: its name, its starting point, the text to touch and how far to drag it. */
export const MOVEMENTS: [name: string, start: StartingPoint, text: string, drag: [x: number, y: number]][] = [
  ['A long list', ['/gallery#Lists'], '0722 105 380', [0, -300]],
  ['A sheet opens', ['/gallery#Sheets'], 'Tall', [0, 0]],
  ['The tray opens', ['/?signInAs=andrei'], 'Servicii', [0, 0]],
  ['The tray switches', ['/?signInAs=andrei', 'Servicii'], 'Contul meu', [0, 0]],
  ['The tray closes', ['/?signInAs=andrei', 'Contul meu'], 'Contul meu', [0, 0]],
  ['Top-up: the wheel', TOP_UP, '10', [0, -260]],
  ['Shop: 300 phones', SHOP, 'Zefir Brisa 7', [0, -400]],
];
