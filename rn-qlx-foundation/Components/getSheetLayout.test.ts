import { getSheetLayout } from './getSheetLayout';

test.each([
  ['content that fits', 300, false, { marginTop: 400, isOverflowing: false }],
  ['content that is too high', 780, false, { marginTop: 40, isOverflowing: true }],
  ['an open keyboard', 300, true, { marginTop: 40, isOverflowing: true }],
])('positions a sheet with %s', (_, contentHeight, isKeyboardOpen, expected) => {
  expect(getSheetLayout(800, contentHeight, isKeyboardOpen)).toEqual(expected);
});
