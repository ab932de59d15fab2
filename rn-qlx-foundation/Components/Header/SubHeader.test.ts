import { Animated } from 'react-native';
import { getCollapseStyle } from './SubHeader';

test.each([
  ['not scrolled', 0, 110, 0],
  ['half scrolled', 55, 55, -55],
  ['fully scrolled', 110, 0, -110],
  ['scrolled further', 300, 0, -300],
  ['overscrolled at the top', -20, 110, 0],
])('collapses when the screen scrolls: %s', (_, scrolled, height, translateY) => {
  const style = JSON.parse(JSON.stringify(getCollapseStyle(new Animated.Value(scrolled), 110)));
  expect(style).toEqual({ height, translateY });
});
