import { act, render, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { type SplashProps, withSplash } from './withSplash';

// On iOS, a Modal keeps its children until it has closed, which never happens if the system couldn't open it.
jest.mock('react-native/Libraries/Modal/Modal', () => ({
  __esModule: true,
  default: ({ children }: PropsWithChildren) => children,
}));

test('never shows the splash again after it was dismissed at once', async () => {
  jest.useFakeTimers();
  const Screen = withSplash(function Screen({ dismissSplash, isVisible }: SplashProps) {
    useEffect(dismissSplash, []);
    return <Text>{isVisible ? 'covered' : 'visible'}</Text>;
  });
  render(<Screen />);
  for (let seconds = 0; seconds < 6; seconds++) {
    await act(() => jest.advanceTimersByTimeAsync(1000));
    screen.getByText('visible');
  }
});
