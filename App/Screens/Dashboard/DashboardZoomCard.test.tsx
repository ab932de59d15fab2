import { act, screen, waitFor } from '@testing-library/react-native';
import { httpError, mockApi } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { appConfig } from '../../Config/appConfig';
import { DashboardActions } from '../../Store/dashboard';
import { store } from '../../Store/store';
import { DashboardZoomCard } from './DashboardZoomCard';
import { handleCardPress } from './pressHandlers';

jest.mock('../../Theme/AppTheme', () => ({ ...jest.requireActual('../../Theme/AppTheme'), IS_IOS_DEVICE: false }));

const LINK = 'https://zoom.example/7';
const article = { title: 'a'.repeat(75), link: LINK, photo: 'https://zoom.example/7.jpg' };
const FEED = 'get ';

test.each<[string, unknown, string, string]>([
  ['the newest article with a shortened title', [article, {}], LINK, `${'a'.repeat(70)}...`],
  ['the newest article with a title that fits', [{ ...article, title: 'b'.repeat(70) }], LINK, 'b'.repeat(70)],
  ['the magazine if the article has no picture', [{ ...article, photo: null }], appConfig.zoom_url, ''],
  ['the magazine if there are no articles', [], appConfig.zoom_url, ''],
  ['the magazine if the feed fails', httpError(500, {}), appConfig.zoom_url, ''],
])('shows and opens %s', async (_, feed, address, title) => {
  const calls = mockApi({ [FEED]: feed });
  const dashboardConfig = JSON.stringify({ zoomFeed: 'https://zoom.example/feed' });
  const content = DashboardActions.saveDiscovery({ dashboardConfig, trayConfig: null });
  renderScreen(DashboardZoomCard, undefined, () => store.dispatch(content));
  await waitFor(() => expect(calls.map(({ call }) => call)).toEqual([FEED]));
  await act(async () => {});
  expect(screen.queryAllByText(/./).map(({ props }) => props.children)).toEqual(title ? [title] : []);
  const open = jest.fn();
  handleCardPress('DashboardZoomCard', { extraInfo: {} }, false, open);
  expect(open.mock.calls).toEqual([[{ page: address }]]);
});
