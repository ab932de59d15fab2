import { expect, test } from './test';

test('a sheet is pulled down by its bar', async ({ phone }) => {
  await phone.signIn('elena', 'PrepaidStartScreen');
  await phone.press('Română');
  await phone.sees('English');
  await phone.drag('sheet_handle', [0, 500]);
  await expect.poll(phone.texts).not.toContain('English');
});

test('a screen reader turns the wheel of amounts', async ({ phone }) => {
  await phone.signIn('irina', 'TopUpDashboardScreen');
  await phone.sees('Servicii utile');
  await phone.press('Reîncarcă');
  const wheel = () => phone.view(({ props }) => props.accessibilityRole === 'adjustable', 'wheel');
  expect((await wheel()).props.accessibilityValue.text).toBe('5 €');
  phone.send(await wheel(), 'topAccessibilityAction', { actionName: 'increment' });
  await phone.rests();
  expect((await wheel()).props.accessibilityValue.text).toBe('6 €');
});

test('a screen reader says what is wrong with a field', async ({ phone }) => {
  await phone.signIn('elena', 'EnrollNewPhoneNumberScreen');
  await phone.type('Introdu numărul de telefon', '0700100104'); // it has a contract
  await phone.sees('Numărul nu a putut fi înregistrat');
  const said = () => phone.told.filter(([call]) => /announceForAccessibility/.test(`${call}`)).map(([, text]) => text);
  await expect.poll(said).toEqual([expect.stringContaining('Numărul nu a putut fi înregistrat')]);
});

test('a keyboard goes with its sheet, not after it', async ({ phone }) => {
  await phone.signIn('elena', 'RoamingScreen');
  await phone.press(/^Unde mergi/);
  const told = () => phone.told.map(([call]) => call);
  await expect.poll(told).toContainEqual(expect.stringMatching(/TextInput.*\.focus/));
  await phone.press('Închide');
  expect(told()).toContainEqual(expect.stringMatching(/TextInput.*\.blur/));
});

test('a camera that can not start says so, and is tried again', async ({ phone }) => {
  await phone.signIn('elena', 'CameraScreen');
  const camera = () => phone.view(({ viewName }) => /ExpoCamera/.test(viewName), 'camera');
  phone.send(await camera(), 'topMountError', { message: 'in use by another app' });
  await phone.sees('Camera foto nu a putut fi pornită.');
  await phone.press('Încearcă din nou');
  await camera();
  phone.problems.splice(0); // it was reported
});

test('a screen brings its sheet along while another one is open', async ({ phone }) => {
  await phone.signIn('andrei');
  await phone.sees('Schimbă identitatea');
  await phone.open('QuorvelTvScreen');
  await phone.sees('Alege identitate');
});
