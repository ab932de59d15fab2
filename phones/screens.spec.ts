import { ROUTE_NAMES } from '../App/Navigation/routeNames';
import { expect, test } from './test';

test('each screen opens', async ({ phone }) => {
  await phone.signIn('elena');
  const broken: string[] = [];
  for (const name of ROUTE_NAMES) {
    await phone.open(name);
    const [problem] = phone.problems.splice(0);
    if (problem || phone.texts().includes('Eroare neașteptată')) broken.push(`${name} ${problem}`);
    await phone.open('DashboardScreen');
  }
  expect(broken).toEqual([]);
});
