/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join, posix, sep } from 'node:path';

/** From top to bottom. A folder imports only from itself and from those after it. */
const LAYERS = [
  'OtherApps',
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

/** Returns paths relative to `root`, with "/" on every system. */
const sourcesIn = (root: string, folder = ''): string[] =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|check)\.tsx?$/.test(file))
    .map((file) => posix.join(folder, file.replaceAll(sep, '/')));

/** Returns all relative imports, including those of types and lazy ones. */
const importsOf = (folder: string, from: string): Import[] =>
  [...readFileSync(join(folder, from), 'utf8').matchAll(/(?:\bfrom|\bimport|\brequire)\s*\(?\s*'(\.[^']*)'/g)].map(
    ([, path]) => ({ from, to: posix.join(from, '..', path) }),
  );

function faultOf({ from, to }: Import): string | undefined {
  const [layer, feature] = from.split('/');
  const [otherLayer, otherFeature] = to.split('/');
  if (to.startsWith('..')) return 'is outside App';
  if (LAYERS.includes(layer) && LAYERS.indexOf(otherLayer) < LAYERS.indexOf(layer)) return 'is in a higher layer';
  if (otherLayer === 'Sagas' && (layer === 'Screens' || layer === 'Components'))
    return 'is a saga, dispatch an action instead';
  if (layer === 'Screens' && otherLayer === 'Screens' && feature !== otherFeature) return 'belongs to another feature';
  return undefined;
}

const faultsOf = (imports: Import[]) =>
  imports.flatMap((one) => {
    const fault = faultOf(one);
    return fault ? `${one.from} → ${one.to}: ${fault}` : [];
  });

const APP = __dirname;

test('finds no import from a higher layer in the app', () => {
  const imports = sourcesIn(APP).flatMap((file) => importsOf(APP, file));
  expect(imports.length).toBeGreaterThan(500);
  expect(faultsOf(imports)).toEqual([]);
});

/** Removes what an import leaves out: "App/Platform/storage.web.ts" → "App/Platform/storage". */
const toImportPath = (file: string) => file.replace(/(\.(web|ios|android))?\.tsx?$/, '').replace(/\/index$/, '');

test('finds no file that nothing imports, such as a saga that is missing in watchers.ts', () => {
  const root = join(APP, '..');
  const files = ['App', 'sandbox'].flatMap((folder) => sourcesIn(root, folder));
  const imports = [...files, 'index.ts', 'index.web.ts'].flatMap((file) => importsOf(root, file));
  const imported = new Set(imports.map(({ to }) => toImportPath(to)));
  const ofFeatures = files.filter((file) =>
    /^(App\/(Screens|Components|Sagas|Services|Store)|sandbox\/(api|pages|gallery))\//.test(file),
  );
  expect(ofFeatures.filter((file) => !imported.has(toImportPath(file)))).toEqual([]);
});

test('finds no import of the app in the packages', () => {
  const root = join(APP, '..');
  const packages = readdirSync(root).filter((name) => PACKAGES.test(name));
  const imports = packages.flatMap((name) => sourcesIn(root, name)).flatMap((file) => importsOf(root, file));
  expect(imports.filter(({ to }) => !PACKAGES.test(to))).toEqual([]);
});

test.each([
  ['Store/billing.ts', 'Services/billing', 'is in a higher layer'],
  ['Screens/Billing/BillingScreen.tsx', 'Sagas/billing', 'is a saga, dispatch an action instead'],
  ['Screens/Billing/BillingScreen.tsx', 'Screens/Dashboard/payment', 'belongs to another feature'],
  ['Shell/App.tsx', 'OtherApps/AppComponents', 'is in a higher layer'],
  ['Screens/Billing/BillingScreen.tsx', 'Screens/Billing/CurrentBill', undefined],
  ['Sagas/billing.ts', 'Store/billing', undefined],
])('checks the import %s → %s', (from, to, fault) => expect(faultOf({ from, to })).toBe(fault));
