import type { Phone } from './phone.ts';
import { expect, type StartApp, test } from './test.ts';
import { textOf } from './viewTree.ts';

/** Returns the tokens that the app gave to the host last. */
function getHostTokens({ nativeCalls }: Phone): { accessToken: string; refreshToken: string } {
  const calls = nativeCalls.filter(([name]) => name === 'HostBridge.setUserInfo' || name === 'HostBridge.setUserToken');
  return JSON.parse(String(calls.at(-1)?.[1]));
}

/** Ends the app while it is in the background, as the system does when it needs memory, and opens it again. */
async function restart(phone: Phone, startApp: StartApp, initialProps?: object) {
  phone.leaveApp();
  await phone.waitUntilIdle();
  return startApp({ memory: phone.memory, initialProps });
}

for (const [time, isAppRunning] of [
  ['on its own screen', true],
  ['while the app was closed', false],
] as const)
  test(`stays signed in after the host has renewed the tokens twice ${time}`, async ({ phone, startApp }) => {
    await phone.signIn('andrei');
    phone.openHostScreen();
    let tokens = getHostTokens(phone);
    const previousRefreshTokens: string[] = [];
    for (let renewals = 0; renewals < 2; renewals++) {
      previousRefreshTokens.push(tokens.refreshToken);
      tokens = await phone.network.renewTokens(tokens);
      if (isAppRunning) phone.sendHostEvent('updateReactRefreshToken', tokens);
    }
    const initialProps = isAppRunning ? {} : { initialTokens: { ...tokens, previousRefreshTokens } };
    const restartedPhone = await restart(phone, startApp, initialProps);
    await restartedPhone.waitForText('Bună Andrei');
    await restartedPhone.waitUntilIdle();
    expect(restartedPhone.route).toBe('DashboardScreen');
  });

test('stays signed in if the host has renewed the tokens before it opens a new view', async ({ phone }) => {
  await phone.signIn('andrei');
  phone.closeView();
  const oldTokens = getHostTokens(phone);
  const tokens = await phone.network.renewTokens(await phone.network.renewTokens(oldTokens));
  phone.returnToApp(); // Android does this before the view opens
  await phone.waitUntilIdle();
  phone.openView({ initialTokens: { ...tokens, previousRefreshTokens: [oldTokens.refreshToken] } });
  await phone.waitForText('Bună Andrei');
  await phone.waitUntilIdle();
  expect(phone.route).toBe('DashboardScreen');
});

test('ignores the previous user’s tokens when the host opens the app with them', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  const tokens = getHostTokens(phone);
  phone.sendHostEvent('navigateToLandingScreen');
  await phone.signIn('andrei');
  const initialTokens = { ...tokens, previousRefreshTokens: [] };
  const restartedPhone = await restart(phone, startApp, { initialTokens });
  await restartedPhone.waitForText('Bună Andrei');
  await restartedPhone.waitUntilIdle();
  expect(restartedPhone.route).toBe('DashboardScreen');
});

async function logOutOnHostScreen(phone: Phone) {
  phone.openHostScreen();
  phone.sendHostEvent('navigateToLandingScreen');
}
async function logOutAndLeave(phone: Phone) {
  await phone.click('Contul meu');
  await phone.click(/^Deconectare/);
  phone.sendEvent(await phone.findButton('Da, mă deconectez'), 'topClick');
  phone.leaveApp();
}

for (const [time, logOut] of [
  ['on a screen of the host', logOutOnHostScreen],
  ['when the user leaves the app right after confirming it', logOutAndLeave],
] as const)
  test(`logs out ${time}, and leaves no readable data of the user on the phone`, async ({ phone, startApp }) => {
    await phone.signIn('elena');
    const { files, cookies } = phone.memory;
    cookies.set('user', 'Elena'); // from a web page
    await logOut(phone);
    await expect.poll(() => phone.route).toBe('LandingScreen');
    expect(JSON.stringify([...files, ...cookies])).not.toMatch(/Elena|0700100103/);
    const restartedPhone = await restart(phone, startApp);
    await restartedPhone.findButton('Intră în cont cu user si parolă');
  });

test('forgets a user whom the host logs out while the phone is locked', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  const lockedPhone = startApp({ memory: { ...phone.memory, brokenKeychains: ['default'] } });
  await lockedPhone.findButton('Intră în cont cu user si parolă');
  lockedPhone.sendHostEvent('navigateToLandingScreen');
  await lockedPhone.waitUntilIdle();
  lockedPhone.problems.splice(0); // the locked key store was reported
  await startApp({ memory: phone.memory }).findButton('Intră în cont cu user si parolă');
});

const HOUR_MS = 60 * 60_000;
const USER_INFO = 'GET /sso/api-gateway/userinfo/';
const RECHARGE = 'POST /sso/api-gateway/payment/recharge';
const CREDIT = 'GET /sso/api-gateway/subscriber/prepaid/balance/credit';

async function openTopUp(phone: Phone) {
  await phone.signIn('elena');
  await phone.click(/7\.35/);
  await phone.waitForText('61.59 Lei');
}
const startPayment = async (phone: Phone) => phone.sendEvent(await phone.findButton('Plătește'), 'topClick');

/** Taps "Pay". The response arrives after this time. */
async function startTopUp(phone: Phone, delayMs: number) {
  await openTopUp(phone);
  await phone.network.setPhone({ faults: { [RECHARGE]: { delayMs } } });
  await startPayment(phone);
  await expect.poll(phone.network.isBusy).toBe(true);
}

test('shows a top-up as successful if it succeeded while the app was paused', async ({ phone, startApp }) => {
  await startTopUp(phone, 500);
  const restartedPhone = await restart(phone, startApp);
  await restartedPhone.click(/17\.35/);
  await restartedPhone.waitForText('Ai reîncărcat acum câteva minute.');
});

const outdatedCredit = { status: 200, body: { transactionStatus: 0, transactionSuccess: { balance: 7.35 } } };
for (const [expectation, credit, newCredit] of [
  ['adds it to a credit that doesn’t include it yet', { ...outdatedCredit, isPermanent: true }, /17\.35/],
  ['pays even if the credit doesn’t load', { delayMs: 60_000 }, undefined],
] as const)
  test(`${expectation}, if the user leaves the app right after tapping "Pay"`, async ({ phone }) => {
    await openTopUp(phone);
    phone.moveClock(2 * 60_000); // the credit must be loaded again before the payment
    await phone.network.setPhone({ faults: { [CREDIT]: credit } });
    await startPayment(phone);
    phone.leaveApp();
    await expect.poll(async () => (await phone.network.setPhone({})).topUps).toHaveLength(1);
    phone.returnToApp();
    await phone.click('Înapoi la contul tău');
    if (newCredit) await phone.findButton(newCredit);
  });

test('doesn’t pay if the system stops the app before the payment is sent, until the user returns', async ({
  phone,
}) => {
  await openTopUp(phone);
  phone.moveClock(2 * 60_000); // the credit must be loaded again before the payment
  await phone.network.setPhone({ faults: { [USER_INFO]: { delayMs: 2000 } } });
  phone.leaveApp();
  phone.returnToApp(); // the app now checks the line first
  await startPayment(phone);
  phone.leaveApp();
  phone.moveClock(2 * HOUR_MS);
  phone.returnToApp();
  await phone.waitForText('Plata nu a fost efectuată');
  expect((await phone.network.setPhone({})).topUps).toEqual([]);
});

test('finds a top-up whose response was lost because iOS had stopped the app', async ({ phone, platform }) => {
  test.skip(platform !== 'ios');
  await startTopUp(phone, 6000);
  phone.leaveApp();
  await phone.waitUntilIdle();
  expect(phone.getText()).not.toContain('Plată finalizată');
  phone.returnToApp();
  await phone.waitForText('Plată finalizată');
});

const respondWith = (transactionSuccess: object) => ({
  status: 200,
  body: { transactionStatus: 0, transactionSuccess },
});

test('shows current data to users who left during the start, and return hours later', async ({ phone, startApp }) => {
  await phone.signIn('elena');
  const restartedPhone = await restart(phone, startApp);
  restartedPhone.leaveApp();
  await restartedPhone.waitUntilIdle();
  await restartedPhone.network.setPhone({
    faults: { [`${CREDIT}/`]: respondWith({ balance: 3.21 }) },
  });
  restartedPhone.moveClock(2 * HOUR_MS);
  restartedPhone.returnToApp();
  await restartedPhone.findButton(/3\.21/);
});

const newOffer = { offerId: '5301', offerName: '60 de minute în UE', offerPrice: 5, allowPayByCredit: true };
const newPrice = respondWith({ eligibleOptionsCategories: [{ eligibleOffersList: [newOffer] }] });
const OFFERS = 'GET /sso/api-gateway/offers/prepaid/available';

test('closes an option’s sheet overnight, and then sells the option at its new price', async ({ phone }) => {
  await phone.signIn('elena');
  await phone.open('TopUpDashboardScreen');
  await phone.click(/60 de minute în UE/);
  await phone.click('Activează cu credit existent');
  await phone.findButton('Da, activez oferta');
  await phone.network.setPhone({ faults: { [OFFERS]: newPrice } });
  phone.leaveApp();
  phone.moveClock(14 * HOUR_MS);
  phone.returnToApp();
  await expect.poll(() => phone.route).toBe('DashboardScreen');
  await phone.open('TopUpDashboardScreen');
  await phone.click(/60 de minute în UE/);
  await phone.click('Activează cu credit existent');
  await phone.waitForText('5€');
  await phone.click('Da, activez oferta');
  await phone.waitForText('Ai activat cu succes');
});

test('shows no old price in the next view that the host opens', async ({ phone }) => {
  await phone.signIn('elena');
  await phone.open('TopUpDashboardScreen');
  await phone.findButton(/60 de minute în UE/);
  phone.closeView();
  await phone.waitUntilIdle();
  await phone.network.setPhone({ faults: { [OFFERS]: { ...newPrice, delayMs: 1000 } } });
  phone.openView({ initialDeepLink: 'https://localhost/new-kivo/topUpOffersTab' });
  phone.returnToApp();
  expect(textOf(await phone.findButton(/60 de minute în UE/))).toContain('5€');
});

test('opens the link of a notification that brings the user back the next day', async ({ phone }) => {
  await phone.signIn('elena');
  phone.leaveApp();
  phone.moveClock(14 * HOUR_MS);
  phone.sendHostEvent('deepLinking', { deeplinkurl: 'https://localhost/new-kivo/roaming' });
  phone.returnToApp();
  await phone.waitForText('Unde mergi?');
  await phone.waitUntilIdle();
  expect(phone.route).toBe('RoamingScreen');
});
