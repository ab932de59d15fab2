import { ROUTE_NAMES } from '../../App/Navigation/routeNames';
import { formatDate } from '../../rn-qlx-foundation/Components/dates';
import { expect, test } from './test';

/** Without a payment they show nothing and close automatically. */
const SELF_CLOSING_SCREENS = ['QuoFlexPayWithNewCardScreen', 'RechargeCreditScreen'];

/** Its field is above the list, so the keyboard can't cover it. */
const FIELD_ON_TOP = 'SearchProductsScreen';

test('opens every screen and keeps its fields clear of the keyboard', async ({ phone }) => {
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

test('keeps a page that opens from a sheet clear of the keyboard', async ({ phone }) => {
  await phone.signIn('andrei');
  await phone.click('Servicii');
  await phone.click('Schimbă identitatea');
  await phone.click(/^Asociaz/);
  await expect.poll(() => phone.route).toBe('AssociateServicesScreen');
  await phone.browser.load();
  expect(await phone.findFieldsUnderKeyboard()).toEqual([]);
});
