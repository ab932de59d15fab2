import { getSheetLayout } from './getSheetLayout';

test.each([
  ['content that fits', 300, false, { marginTop: 400, isOverflowing: false }],
  ['content higher than the screen allows', 780, false, { marginTop: 40, isOverflowing: true }],
  ['an open keyboard', 300, true, { marginTop: 40, isOverflowing: true }],
])('on a screen of 800: %s', (_, contentHeight, isKeyboardOpen, expected) => {
  expect(getSheetLayout(800, contentHeight, isKeyboardOpen)).toEqual(expected);
});
