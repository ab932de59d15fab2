import { expect, test } from './test';

test('closes a sheet by dragging its handle', async ({ phone }) => {
  await phone.signIn('elena', 'PrepaidStartScreen');
  await phone.click('Română');
  await phone.waitForText('English');
  await phone.drag('sheet_handle', [0, 500]);
  await expect.poll(phone.getText).not.toContain('English');
});

test('changes the amount on the wheel with a screen reader', async ({ phone }) => {
  await phone.signIn('irina', 'TopUpDashboardScreen');
  await phone.waitForText('Reactivează oferta');
  await phone.click('Reîncarcă');
  const wheel = () => phone.findView(({ props }) => props.accessibilityRole === 'adjustable', 'wheel');
  expect((await wheel()).props.accessibilityValue.text).toBe('5 €');
  phone.sendEvent(await wheel(), 'topAccessibilityAction', { actionName: 'increment' });
  await phone.waitUntilIdle();
  expect((await wheel()).props.accessibilityValue.text).toBe('6 €');
});

test('announces the error of a field to screen readers', async ({ phone }) => {
  await phone.signIn('elena', 'EnrollNewPhoneNumberScreen');
  await phone.type('Introdu numărul de telefon', '0700100104'); // not a prepaid number
  await phone.waitForText('Numărul nu a putut fi înregistrat');
  await expect.poll(phone.getSpeech).toEqual([expect.stringContaining('Numărul nu a putut fi înregistrat')]);
});

test('closes the keyboard together with its sheet', async ({ phone }) => {
  await phone.signIn('elena', 'RoamingScreen');
  await phone.click(/^Unde mergi/);
  const getNativeCallNames = () => phone.nativeCalls.map(([call]) => call);
  await expect.poll(getNativeCallNames).toContainEqual(expect.stringMatching(/TextInput.*\.focus/));
  await phone.click('Închide');
  expect(getNativeCallNames()).toContainEqual(expect.stringMatching(/TextInput.*\.blur/));
});

test('shows an error when the camera can’t start, and allows a retry', async ({ phone }) => {
  await phone.signIn('elena', 'CameraScreen');
  const camera = () => phone.findView(({ viewName }) => /ExpoCamera/.test(viewName), 'camera');
  phone.sendEvent(await camera(), 'topMountError', { message: 'in use by another app' });
  await phone.waitForText('Camera foto nu a putut fi pornită.');
  await phone.click('Încearcă din nou');
  await camera();
  phone.problems.splice(0); // the error was reported, as expected
});

test('opens a screen’s sheet while another sheet is open', async ({ phone }) => {
  await phone.signIn('andrei');
  await phone.waitForText('Schimbă identitatea');
  await phone.open('QuorvelTvScreen');
  await phone.waitForText('Alege identitate');
});
