import { act, screen } from '@testing-library/react-native';
import { flushPromises } from '../../test/mockApi';
import { renderScreen } from '../../test/renderScreen';
import { signIn } from '../../test/signIn';
import { WebStorageCleaner } from './WebStorageCleaner';

const getWebView = () => screen.UNSAFE_queryByType('WebView' as never);

test('doesn’t postpone clearing the storage of pages when a user signs in, because they may open one', async () => {
  renderScreen(WebStorageCleaner);
  await act(flushPromises);
  const first = getWebView();
  expect(first?.props.source.html).toContain('localStorage.clear()');
  act(() => void signIn());
  expect(getWebView()).toBe(first);
});
