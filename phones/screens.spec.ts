import { ROUTE_NAMES } from '../App/Navigation/routeNames';
import { expect, test } from './test';

/** They have nothing to show without a payment, and go back by themselves. */
const LEAVING = ['QuoFlexPayWithNewCardScreen', 'RechargeCreditScreen'];

test('each screen opens', async ({ phone }) => {
  test.slow();
  await phone.signIn('elena');
  const broken: string[] = [];
  for (const name of ROUTE_NAMES) {
    await phone.open(name);
    const [problem] = phone.problems.splice(0);
    const isThere = phone.route === name || LEAVING.includes(name);
    if (problem || !isThere || phone.texts().includes('Eroare neașteptată')) broken.push(`${name} ${problem}`);
    await phone.open('DashboardScreen');
  }
  expect(broken).toEqual([]);
});
