import { campaign } from '../../sandbox/content/campaign';
import type { Phone } from './phone';
import { expect, test } from './test';
import { textOf, type View } from './viewTree';

const never = () => new Promise(() => {});
const rejectUndeclaredScheme = async () => {
  throw new Error('Add it to LSApplicationQueriesSchemes');
};

test('starts for the first time in a host app without optional features', async ({ startApp }) => {
  const phone = startApp({
    memory: { files: new Map(), secrets: new Map(), cookies: new Map() },
    nativeOverrides: {
      HostBridge: {
        tealiumTrackView: undefined,
        tealiumTrackEvent: undefined,
        logOut: undefined,
        addListener: undefined,
        removeListeners: undefined,
      },
      RNPermissions: { check: async () => 'denied', request: never, requestMultiple: never },
      LinkingManager: { canOpenURL: rejectUndeclaredScheme },
      IntentAndroid: { canOpenURL: async () => false },
    },
  });
  await phone.click('Rețea și localizare');
  await phone.click('Continuă');
  await phone.click('Intră în cont cu user si parolă');
  await phone.click('Închide');
  await phone.click('Intră în cont cu user si parolă');
  await phone.browser.load();
  await phone.browser.submitForm({ username: 'elena.marin', password: 'Parola-1234' });
  await phone.waitForText('Aplicațiile Quorvel');
  expect(phone.nativeCalls).toContainEqual(['ExpoBrownfieldModule.setNativeBackEnabled', false]);
  const others = phone.problems
    .splice(0)
    .filter((problem) => !problem.includes('The host application has no HostBridge.'));
  expect(others).toEqual([]);
});

test('shows a campaign of the host, and has it encrypt the data for the game', async ({ startApp }) => {
  const phone = startApp({ campaign: { ...campaign(''), timetodisplay: '0' } });
  await phone.signIn('mihai');
  await phone.waitForText('Dublăm internetul');
  await phone.click('Închide');
  await phone.click('Mystery box');
  const { headers } = (await phone.browser.findWebView()).props.newSource;
  expect(headers).toContainEqual({ name: 'UID', value: btoa('40700100102') });
});

const linkTo = (path: string) => `https://localhost/new-kivo/${path}`;

test('navigates in the new view if the host opens it before it closes the previous one', async ({ phone }) => {
  await phone.signIn('elena');
  phone.openView({ initialDeepLink: linkTo('roaming') });
  await phone.waitForText('Unde mergi?');
  await phone.waitUntilIdle();
  phone.closeView();
  await phone.waitUntilIdle();
  phone.sendHostEvent('deepLinking', { deeplinkurl: linkTo('topUpHistoryTab') });
  await expect.poll(() => phone.route).toBe('TopUpDashboardScreen');
});

test('handles the back key in a new view, also after the previous one has closed', async ({ phone }) => {
  test.skip(phone.isIOS, 'iPhones have no back key.');
  await phone.signIn('elena');
  phone.openView();
  await phone.waitUntilIdle();
  const countMinimized = () => phone.nativeCalls.filter(([name]) => name === 'HostBridge.minimizeApp').length;
  const pressBack = () => phone.callApp('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
  await phone.click('Servicii');
  await phone.findButton('Închide');
  pressBack();
  expect(countMinimized()).toBe(0);
  phone.closeView();
  await phone.waitUntilIdle();
  pressBack();
  expect(countMinimized()).toBe(1);
  expect(phone.route).toBe('DashboardScreen');
});

const isRoamingStatus = (view: View) => view.viewName === 'RCTText' && textOf(view) === 'Inactiv';
const isSplashLogo = ({ viewName, props }: View) => /RNSVGSvgView/.test(viewName) && props.vbWidth === 240;
const waitUntilSplashCloses = (phone: Phone) => expect.poll(() => phone.getViews().filter(isSplashLogo)).toEqual([]);

test('shows a new view, and opens its sheets, while a sheet of the previous one is open', async ({ phone }) => {
  await phone.signIn('elena');
  await phone.click(/7\.35/);
  phone.openView();
  await expect.poll(() => phone.route).toBe('DashboardScreen');
  await phone.waitUntilIdle();
  await phone.click(/7\.35/);
  await expect.poll(phone.getReachableTexts).toContainEqual(expect.stringContaining('61.59 Lei'));
  await waitUntilSplashCloses(phone);
});

for (const [change, people] of [
  ['signed in', [undefined, 'elena']],
  ['logged out', ['elena', undefined]],
] as const)
  test(`opens the first screen again if the user has ${change} in a newer view`, async ({ phone }) => {
    const [before, after] = people;
    if (before) await phone.signIn(before);
    await phone.findButton(before ? /7\.35/ : 'Intră în cont cu user si parolă');
    await waitUntilSplashCloses(phone);
    phone.openView();
    await expect.poll(() => phone.route).toBe(before ? 'DashboardScreen' : 'LandingScreen');
    if (after) await phone.signIn(after);
    else phone.sendHostEvent('navigateToLandingScreen');
    await expect.poll(() => phone.route).toBe(after ? 'DashboardScreen' : 'LandingScreen');
    phone.closeView('newest');
    await phone.findButton(after ? /7\.35/ : 'Intră în cont cu user si parolă');
    expect(phone.route).toBe(after ? 'DashboardScreen' : 'LandingScreen');
  });

for (const closedView of ['oldest', 'newest'] as const)
  test(`keeps the data of a screen that is open in two views when the ${closedView} closes`, async ({ phone }) => {
    await phone.signIn('elena', 'RoamingScreen');
    phone.openView({ initialDeepLink: linkTo('roaming') });
    await expect.poll(() => phone.getViews().filter(isRoamingStatus)).toHaveLength(2);
    await phone.waitUntilIdle();
    phone.closeView(closedView);
    await phone.waitUntilIdle();
    expect(phone.getViews().filter(isRoamingStatus)).toHaveLength(1);
  });

test('reports the first page of a new view again, but registers for surveys only once', async ({ phone }) => {
  await phone.signIn('elena');
  phone.closeView();
  phone.returnToApp();
  phone.openView();
  await expect.poll(() => phone.route).toBe('DashboardScreen');
  const count = (...call: unknown[]) => phone.nativeCalls.filter((other) => `${other}`.startsWith(`${call}`)).length;
  expect(count('Sigmo.setPageName', 'DashboardScreen')).toBe(2);
  expect(count('TealiumModule.addRemoteCommand', 'tnps')).toBe(1);
});

test('sends the host the profile and requests its campaign after the line is selected', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  for (const current of [phone, startApp({ memory: phone.memory })]) {
    const getCalls = () => current.nativeCalls.map(([name]) => name);
    await expect.poll(getCalls).toContain('HostBridge.adobeTargetRequest');
    await current.waitUntilIdle();
    const calls = getCalls();
    const selection = calls.lastIndexOf('HostBridge.setSelectedMsisdn');
    expect(selection).toBeGreaterThan(0);
    expect(calls.lastIndexOf('HostBridge.setUserProfile')).toBeGreaterThan(selection);
    expect(calls.indexOf('HostBridge.adobeTargetRequest')).toBeGreaterThan(selection);
  }
});

test('includes the visitor’s ID in analytics after a link has opened the sign-in page', async ({ startApp }) => {
  const phone = startApp({ initialProps: { initialDeepLink: linkTo('roaming') } });
  await phone.browser.load();
  await phone.browser.submitForm({ username: 'elena.marin', password: 'Parola-1234' });
  await phone.waitForText('Unde mergi?');
  await phone.waitUntilIdle();
  phone.sendHostEvent('updateUserFactura');
  const getRecord = () => phone.nativeCalls.findLast(([name]) => name === 'TealiumModule.trackView')?.[2];
  await expect.poll(getRecord).toMatchObject({ visitor_id_amcvid: 'visitor' });
});
