import { sheetPlace } from './sheetPlace';

test.each([
  ['content that fits', 300, false, { marginTop: 400, isCramped: false }],
  ['content higher than the screen allows', 780, false, { marginTop: 40, isCramped: true }],
  ['an open keyboard', 300, true, { marginTop: 40, isCramped: true }],
])('on a screen of 800: %s', (_, contentHeight, isKeyboardOpen, expected) => {
  expect(sheetPlace(800, contentHeight, isKeyboardOpen)).toEqual(expected);
});
