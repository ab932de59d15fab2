import { OrientationLock } from 'expo-screen-orientation/build/ScreenOrientation.types';
import type { Phone } from './phone.ts';
import { USUAL_SCREEN } from './screen.ts';
import { expect, test } from './test.ts';

async function openCamera(phone: Phone, screen: 'CameraScreen' | 'CameraScreenScanRegCode') {
  await phone.signIn('elena', screen);
  phone.sendEvent(await phone.findView(({ viewName }) => /ExpoCamera/.test(viewName), 'camera'), 'topCameraReady');
}

test('scans a company’s tax code without keeping the photo, and registers a name that is corrected on a slow connection', async ({
  startApp,
}) => {
  const position = { x: 0.25, y: 0.5, width: 0.5, height: 0.1 };
  let lines = [{ text: 'Cod unic', ...position }];
  const recognizeLines = async (photo: string) => (phone.memory.files.has(photo) ? lines : []);
  const phone = startApp({ nativeOverrides: { TextRecognition: { recognizeLines } } });
  await openCamera(phone, 'CameraScreenScanRegCode');
  // The preview of 393 × 852 points shows the middle of a photo with 639 × 852 points.
  expect((await phone.waitForText('Cod unic')).props).toMatchObject({ left: 36.75, top: 426 });

  lines = [...lines, { text: '9876544', ...position }];
  await phone.findButton('Folosește fotografia');
  await phone.waitUntilIdle(); // until iOS has opened the window
  await phone.click('Folosește fotografia');
  await expect.poll(() => phone.route).toBe('PrepaidStartScreen');
  await phone.click('Continuă');
  const field = await phone.findView(({ props }) => props.text === '9876544', 'field with the code');
  expect(field.viewName).toMatch(/TextInput/);
  expect([...phone.memory.files.keys()].filter((name) => name.startsWith('file:'))).toEqual([]);

  await phone.type('Denumire firmă', 'Marin');
  await phone.type('Sediu social', 'Str. Lungă 1, Brașov');
  const refusal = { status: 200, body: { errorCode: 'unknown_company' }, delayMs: 1000 };
  await phone.network.setPhone({ faults: { 'POST /api/prepaid-registration/company': refusal } });
  phone.sendEvent(await phone.findButton('Continuă'), 'topClick');
  await phone.type('Denumire firmă', 'Marin SRL');
  await phone.click('Continuă');
  await expect.poll(() => phone.route).toBe('CameraScreen');
});

test('reports once that text recognition doesn’t work', async ({ startApp }) => {
  let attempts = 0;
  const recognizeLines = async () => {
    attempts++;
    throw new Error('The text recognizer is missing');
  };
  const phone = startApp({ nativeOverrides: { TextRecognition: { recognizeLines } } });
  await openCamera(phone, 'CameraScreenScanRegCode');
  await expect.poll(() => attempts).toBeGreaterThan(2);
  expect(phone.problems.splice(0)).toEqual([expect.stringContaining('The text recognizer is missing')]);
});

test('photographs a document on a full iPhone, and reports on Android that there is no photo', async ({ phone }) => {
  phone.memory.isFull = true;
  await openCamera(phone, 'CameraScreen');
  await phone.click('Fotografiază');
  if (phone.isIOS) return void (await phone.findButton('Folosește fotografia'));
  await phone.waitForText('operațiunea nu s-a putut realiza');
  expect(phone.problems.splice(0)).toEqual([expect.stringContaining('I/O exception')]);
});

/** Returns by how many degrees a photo is turned when it is shown. */
function getTurn(photo: string) {
  const hex = Buffer.from(photo.split(',')[1], 'base64').toString('hex');
  const orientation = /01120003000000010{3}(\d)/.exec(hex)?.[1] ?? '1';
  const arePixelsTurned = hex.includes('fffe000301');
  return ({ 1: 0, 6: 90, 8: 270 }[orientation] ?? Number.NaN) + (arePixelsTurned ? 90 : 0);
}

for (const turnsPhotos of [false, true])
  test(`shows the photo of a document on a table as it was on the screen (${turnsPhotos ? 'turned' : 'marked'} by the camera)`, async ({
    phone,
  }) => {
    test.skip(phone.isIOS && turnsPhotos, 'iPhones only mark photos.');
    phone.memory.turnsPhotos = turnsPhotos;
    await openCamera(phone, 'CameraScreen');
    const window = { ...USUAL_SCREEN, width: USUAL_SCREEN.height, height: USUAL_SCREEN.width };
    phone.callApp('RCTDeviceEventEmitter', 'emit', 'didUpdateDimensions', { window, screen: window });
    await phone.click('Fotografiază');
    const { props } = await phone.findView(({ props }) => /^data:image/.test(props.source?.[0]?.uri), 'photo');
    expect(getTurn(props.source[0].uri)).toBe(turnsPhotos ? 360 : 0);
  });

test('turns the light on again when the user returns', async ({ startApp }) => {
  const phone = startApp({ nativeOverrides: { TextRecognition: { recognizeLines: async () => [] } } });
  await openCamera(phone, 'CameraScreenScanRegCode');
  for (const mode of ['Bliț automat', 'Fără bliț']) await phone.click(mode);
  const isLightOn = async () =>
    (await phone.findView(({ viewName }) => /ExpoCamera/.test(viewName), 'camera')).props.enableTorch;
  await expect.poll(isLightOn).toBe(true);
  phone.leaveApp();
  await expect.poll(isLightOn).toBe(false); // otherwise iOS wouldn't notice that the app wants it on
  phone.returnToApp();
  await expect.poll(isLightOn).toBe(true);
});

test('scans the serial number of a SIM card next to the bar code of a product, and ignores a misread digit', async ({
  phone,
}) => {
  await phone.signIn('elena', 'ScanBarCodeScreen');
  const camera = await phone.findView(({ viewName }) => /ExpoCamera/.test(viewName), 'camera');
  const serial = '8940012345678901234';
  for (const [x, data] of [serial.replace('5', '6'), serial, serial].entries()) {
    const codes = [
      { type: 'ean13', data: '5941234567899' },
      { type: 'code128', data },
    ].filter(({ type }) => camera.props.barcodeScannerSettings.barcodeTypes.includes(type));
    // Android only reports the first code that it finds. Without a movement, `expo-camera` drops the second report.
    for (const code of phone.isIOS ? codes : codes.slice(0, 1))
      phone.sendEvent(camera, 'topBarcodeScanned', { ...code, bounds: { origin: { x, y: 0 } } });
  }
  await expect.poll(() => phone.route).toBe('SimReplacementScreen');
  await phone.findView(({ props }) => props.text === serial, 'field with the serial number');
});

test('turns the screen for the camera, and leaves it unlocked on Android', async ({ phone }) => {
  await phone.signIn('elena', 'PrepaidStartScreen');
  await phone.open('CameraScreen');
  const getLock = () => phone.nativeCalls.findLast(([call]) => call === 'ExpoScreenOrientation.lockAsync')?.[1];
  await expect.poll(getLock).toBe(OrientationLock.LANDSCAPE_RIGHT);
  await phone.click('Închide');
  await expect.poll(getLock).toBe(phone.isIOS ? OrientationLock.PORTRAIT_UP : OrientationLock.DEFAULT);
});
