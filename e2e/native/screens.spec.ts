import { ROUTE_NAMES } from '../../App/Navigation/routeNames';
import { formatDate } from '../../rn-qlx-foundation/Components/dates';
import { isWebView } from './browser';
import type { Phone } from './phone';
import { expect, test } from './test';
import { iterateViews } from './viewTree';

/** Without a payment they show nothing and close automatically. */
const SELF_CLOSING_SCREENS = ['QuoFlexPayWithNewCardScreen', 'RechargeCreditScreen'];

/** Its field is above the list, so the keyboard can't cover it. */
const FIELD_ON_TOP = 'SearchProductsScreen';

/** Since iOS 26, a swipe anywhere leaves a screen, even on a map or while the user fills in a form of a web page. */
function canSwipePageAway({ isIOS, getViews }: Phone) {
  const screen = getViews().findLast(({ viewName }) => viewName === 'RNSScreen');
  if (!isIOS || !screen || ![...iterateViews([screen])].some(isWebView)) return false;
  return screen.props.gestureEnabled !== false && screen.props.fullScreenSwipeEnabled !== 'false';
}

test('opens every screen, keeps its fields clear of the keyboard, and its web page open after a swipe', async ({
  phone,
}) => {
  test.slow();
  await phone.signIn('elena');
  const failures: string[] = [];
  for (const name of ROUTE_NAMES) {
    await phone.open(name);
    const [problem] = phone.problems.splice(0);
    const hasOpened = phone.route === name || SELF_CLOSING_SCREENS.includes(name);
    if (problem || !hasOpened || phone.getText().includes('Eroare neașteptată')) failures.push(`${name} ${problem}`);
    const hidden = await phone.findFieldsUnderKeyboard();
    if (hidden.length > 0 && name !== FIELD_ON_TOP) failures.push(`${name}: under the keyboard ${hidden}`);
    if (canSwipePageAway(phone)) failures.push(`${name}: a swipe closes the page`);
    await phone.open('DashboardScreen');
  }
  expect(failures).toEqual([]);
});

test('keeps the purchase date in the repair form when the user returns to it', async ({ startApp }) => {
  const phone = startApp({ nativeOverrides: { RNCDatePicker: { open: async () => ({ action: 'dismissedAction' }) } } });
  await phone.signIn('elena');
  for (const visit of ['first', 'second']) {
    await phone.open('RequireServiceScreen');
    await phone.click(/^Data de achiziție/);
    if (phone.isIOS) await phone.click('Ok');
    expect(phone.getText(), `on the ${visit} visit`).toContain(formatDate(new Date(), 'YYYY/MM/DD'));
    await phone.open('DashboardScreen');
  }
});

test('keeps the date that the user selects while the models of a phone load', async ({ phone }) => {
  await phone.signIn('elena');
  await phone.open('RequireServiceScreen');
  await phone.network.setPhone({ faults: { 'GET /api/service-claim/devices': { delayMs: 1000 } } });
  await phone.click(/^Producator/);
  const choice = phone.click('Zefir'); // waits for the models
  phone.sendEvent(await phone.findButton(/^Data de achiziție/), 'topClick');
  await choice;
  await phone.waitForText('Alege model');
});

test('keeps a page that opens from a sheet clear of the keyboard', async ({ phone }) => {
  await phone.signIn('andrei');
  await phone.click('Servicii');
  await phone.click('Schimbă identitatea');
  await phone.click(/^Asociaz/);
  await expect.poll(() => phone.route).toBe('AssociateServicesScreen');
  await phone.browser.load();
  expect(await phone.findFieldsUnderKeyboard()).toEqual([]);
});

test('opens the top-up sheet after its tile was tapped together with another one', async ({ phone }) => {
  await phone.signIn('elena');
  const creditTile = await phone.findButton(/7\.35/);
  await phone.click('Magazin');
  phone.sendEvent(creditTile, 'topClick');
  await phone.click('Înapoi');
  await phone.click(/7\.35/);
  await phone.findButton('Plătește');
});
