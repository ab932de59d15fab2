import type { Page } from '@playwright/test';
import type { RouteName } from '../../App/Navigation/routeNames.ts';
import { startAfterFirstRuns, startAs } from '../../e2e/browser/sandbox.ts';
import type { People } from '../../sandbox/people.ts';

/** Where a start leads: who has used the phone before, and a text that is there once the screen can be used. */
export const STARTS: [screen: RouteName, before: (page: Page) => Promise<unknown>, text: string][] = [
  ['LandingScreen', startAfterFirstRuns, 'Bun venit în My Quorvel'],
  ['DashboardScreen', (page) => startAs(page, 'andrei'), '42.70 GB'],
];

/** Another screen: who opens it, such a text, and the parameters that it needs. */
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

/** Where something is tried: an address, and the texts that are pressed there first. */
type StartingPoint = [address: string, ...pressed: string[]];
const TOP_UP: StartingPoint = ['/?signInAs=elena', '7.35'];
const SHOP: StartingPoint = ['/?signInAs=andrei&open=ProductListingScreen'];

/** Where one types: the field's name, the keys. */
export const FIELDS: [name: string, place: StartingPoint, label: string, keys: string][] = [
  ['A long list', ['/gallery#Lists'], 'Caută număr…', '0722 10'],
  ['Top-up: e-mail', ['/?signInAs=radu', '1.20'], 'Email', 'radu@example.ro'],
  ['Shop: search', ['/?signInAs=andrei&open=SearchProductsScreen'], 'Caută', 'zefir brisa'],
];

/** What moves: where the finger goes down, and how far it pulls, if at all. */
export const MOVEMENTS: [name: string, place: StartingPoint, text: string, pull: [x: number, y: number]][] = [
  ['A long list', ['/gallery#Lists'], '0722 105 380', [0, -300]],
  ['A sheet opens', ['/gallery#Sheets'], 'Tall', [0, 0]],
  ['The tray opens', ['/?signInAs=andrei'], 'Servicii', [0, 0]],
  ['The tray switches', ['/?signInAs=andrei', 'Servicii'], 'Contul meu', [0, 0]],
  ['The tray closes', ['/?signInAs=andrei', 'Contul meu'], 'Contul meu', [0, 0]],
  ['Top-up: the wheel', TOP_UP, '10', [0, -260]],
  ['Shop: 300 phones', SHOP, 'Zefir Brisa 7', [0, -400]],
];
