import { Animated } from 'react-native';
import { getCollapseStyle } from './SubHeader';

test.each([
  ['at rest', 0, 110, 0],
  ['half way', 55, 55, -55],
  ['closed', 110, 0, -110],
  ['scrolled on', 300, 0, -300],
  ['pulled down', -20, 110, 0],
])('sub-header %s', (_, scrolled, height, translateY) => {
  const now = JSON.parse(JSON.stringify(getCollapseStyle(new Animated.Value(scrolled), 110)));
  expect(now).toEqual({ height, translateY });
});
