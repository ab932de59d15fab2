import { ROUTE_NAMES, type RouteName } from '../../App/Navigation/routeNames.ts';
import type { People } from '../../sandbox/people.ts';
import { findFaults } from './layout/findFaults.ts';
import { createLayout } from './layout/layOut.ts';
import type { Phone } from './phone.ts';
import { type Screen, SMALL_SCREEN, USUAL_SCREEN } from './screen.ts';
import { expect, test } from './test.ts';
import { isText, textOf } from './viewTree.ts';

/** A screen, and parts of the labels of the buttons to tap there. */
type Visit = [screen: RouteName, ...taps: string[]];

/** Screens that aren't opened directly, with the reason. */
const EXCEPTIONS: Partial<Record<RouteName, string>> = {
  CameraScreen: 'turns the phone, and hides the status bar',
  RechargeCreditScreen: 'closes without a payment, and covers the next header with an error',
};

const VISITS: [title: string, person: keyof People, visits: Visit[]][] = [
  ['every screen', 'elena', ROUTE_NAMES.filter((name) => !EXCEPTIONS[name]).map((name) => [name])],
  [
    'top-ups, options and forms',
    'elena',
    [
      ['TopUpDashboardScreen', 'Oferte', 'Nationala 8 GB', 'Activează'],
      ['TopUpDashboardScreen', 'Istoric'],
      ['OfferInAdvanceScreen', 'Află mai multe'],
      ['PrepaidStartScreen', 'Continuă'],
      ['DashboardScreen', 'vezi mai mult', 'vezi mai mult', 'vezi mai mult', 'Schimbă SIM-ul'],
      ['DashboardScreen', '7.35', 'Modifică datele'],
    ],
  ],
  [
    'bills, TV and the tray',
    'ana',
    [
      ['DashboardScreen', '5500101-1', '7100201, TV Digital'],
      ['BillingScreen', 'Detalii'],
      ['BillingScreen', 'Plătește', 'Plătește'],
      ['QuorvelTvScreen'],
      ['DashboardScreen', 'Servicii', 'Contul meu'],
    ],
  ],
  [
    'orders and roaming',
    'andrei',
    [
      ['DashboardScreen', '4400104', '40700100104'],
      ['PaymentAgreementScreen'],
      ['ProductListingScreen', 'Filtrează', 'Producator'],
      ['QuoFlexListScreen', 'Flex 9', 'Continuă', 'Continuă', 'Continuă'],
      ['RoamingScreen', 'Unde mergi', 'Turcia'],
      ['DashboardScreen', 'Magazin', 'Abonamente', 'Total 24'],
      ['DashboardScreen', 'Magazin', 'Telefoane', 'Brisa 7', 'Reinnoiesc', 'Continuă', 'Confirmă datele', 'modifică'],
    ],
  ],
  ['frequently asked questions', 'mihai', [['RoamingScreen', 'Cum te pot ajuta', 'utilizarea excesivă']]],
  ['a Flex plan', 'irina', [['TopUpDashboardScreen', 'Flex și oferte', 'Flex 12', 'Activează Flex 12']]],
];

const MAX_CHECKS = 30;

/** Repeats the check while it finds something, because sheets slide in and new buttons ignore taps for a moment. */
async function findLastingFaults(phone: Phone, screen: Screen) {
  for (let count = 1; ; count++) {
    const faults = findFaults(phone, screen);
    if (faults.length === 0 || count === MAX_CHECKS) return faults;
    await phone.waitUntilIdle();
  }
}

const reduceMotion = (done: (isOn: boolean) => void) => done(true);
const nativeOverrides = {
  AccessibilityInfo: { isReduceMotionEnabled: reduceMotion },
  AccessibilityManager: { getCurrentReduceMotionState: reduceMotion }, // name on iOS
};

/** Opens the screens, and returns what customers can't read or reach, with the taps that lead to it. */
async function checkVisits(phone: Phone, screen: Screen, visits: Visit[]) {
  const faults = new Map<string, string>();
  for (const [name, ...taps] of visits) {
    await phone.open(name);
    for (let count = 0; count <= taps.length; count++) {
      if (count > 0) await phone.click(new RegExp(taps[count - 1]));
      for (const fault of await findLastingFaults(phone, screen))
        if (!faults.has(fault)) faults.set(fault, [name, ...taps.slice(0, count)].join(' > '));
    }
    await phone.open('DashboardScreen');
  }
  return [...faults].map(([fault, place]) => `${place}: ${fault}`);
}

for (const [size, screen] of Object.entries({ usual: USUAL_SCREEN, small: SMALL_SCREEN }))
  for (const [title, person, visits] of VISITS)
    test(`lets customers read and reach everything on a ${size} phone: ${title}`, async ({ startApp, platform }) => {
      test.slow();
      const phone = startApp({ screen, layOut: await createLayout(platform === 'ios', screen), nativeOverrides });
      await phone.signIn(person);
      expect(await checkVisits(phone, screen, visits)).toEqual([]);
    });

/** Size of a text on Android 14 after its user has doubled the text size. Large text grows less than small text. */
function double(size: number) {
  if (size <= 12) return 2 * size;
  return size <= 30 ? 24 + ((size - 12) * 14) / 18 : 38 + ((size - 30) * 62) / 70;
}

for (const [payment, person, screen, button, amount] of [
  ['a top-up', 'elena', 'TopUpDashboardScreen', 'Reîncarcă', '10'],
  ['a bill', 'ana', 'BillingScreen', 'Plătește factura', '142.5 lei'],
] as const)
  test(`does not shrink the amount of ${payment} when users enlarge the text`, async ({ phone, platform }) => {
    test.skip(platform !== 'android');
    const findAmount = () => phone.findView((view) => isText(view) && textOf(view) === amount, 'amount');
    await phone.signIn(person, screen);
    await phone.click(button);
    const { fontSize } = (await findAmount()).props;
    const window = { ...USUAL_SCREEN, fontScale: 2 };
    phone.callApp('RCTDeviceEventEmitter', 'emit', 'didUpdateDimensions', { window });
    await phone.waitUntilIdle();
    const { props } = await findAmount();
    expect(props.allowFontScaling ? double(props.fontSize) : props.fontSize).toBeGreaterThanOrEqual(fontSize);
  });
