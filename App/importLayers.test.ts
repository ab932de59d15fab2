/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join, normalize, relative } from 'node:path';

/** The house from the roof to the ground: a folder imports only from itself and from those after it. */
const FLOORS = [
  'Shell',
  'Screens',
  'Components',
  'Sagas',
  'Services',
  'Analytics',
  'Navigation',
  'Store',
  'Customer',
  'Theme',
  'Localisation',
  'Config',
  'Platform',
  'Images',
];
const PACKAGES = /^rn-qlx-/;

interface Import {
  from: string;
  to: string;
}

const sourcesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|check)\.tsx?$/.test(file))
    .map((file) => join(folder, file));

/** Imports by relative path, those of types and lazy ones included. */
const importsOf = (folder: string, from: string): Import[] =>
  [...readFileSync(join(folder, from), 'utf8').matchAll(/(?:\bfrom|\bimport|\brequire)\s*\(?\s*'(\.[^']*)'/g)].map(
    ([, path]) => ({ from, to: normalize(join(from, '..', path)) }),
  );

function faultOf({ from, to }: Import): string | undefined {
  const [floor, room] = from.split('/');
  const [other, otherRoom] = to.split('/');
  if (to.startsWith('..')) return 'leaves App';
  if (FLOORS.includes(floor) && FLOORS.indexOf(other) < FLOORS.indexOf(floor)) return 'points up';
  if (other === 'Sagas' && (floor === 'Screens' || floor === 'Components')) return 'sends no action';
  if (floor === 'Screens' && other === 'Screens' && room !== otherRoom) return "is another feature's screen";
  if (to === 'Components/AppComponents') return 'brings every shared part into the start';
  return undefined;
}

const faultsOf = (imports: Import[]) =>
  imports.flatMap((one) => {
    const fault = faultOf(one);
    return fault ? `${one.from} → ${one.to}: ${fault}` : [];
  });

const APP = __dirname;

test('imports of the app point down', () => {
  const imports = sourcesIn(APP).flatMap((file) => importsOf(APP, relative(APP, file)));
  expect(imports.length).toBeGreaterThan(500);
  expect(faultsOf(imports)).toEqual([]);
});

test('the packages know nothing of the app', () => {
  const root = join(APP, '..');
  const packages = readdirSync(root).filter((name) => PACKAGES.test(name));
  const imports = packages.flatMap((name) =>
    sourcesIn(join(root, name)).flatMap((file) => importsOf(root, relative(root, file))),
  );
  expect(imports.filter(({ to }) => !PACKAGES.test(to))).toEqual([]);
});

test.each([
  ['Store/billing.ts', 'Services/billing', 'points up'],
  ['Screens/Billing/BillingScreen.tsx', 'Sagas/billing', 'sends no action'],
  ['Screens/Billing/BillingScreen.tsx', 'Screens/Dashboard/payment', "is another feature's screen"],
  ['Screens/Billing/BillingScreen.tsx', 'Components/AppComponents', 'brings every shared part into the start'],
  ['Screens/Billing/BillingScreen.tsx', 'Screens/Billing/CurrentBill', undefined],
  ['Sagas/billing.ts', 'Store/billing', undefined],
])('%s → %s', (from, to, fault) => expect(faultOf({ from, to })).toBe(fault));
