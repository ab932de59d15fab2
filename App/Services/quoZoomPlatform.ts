import { articles } from '../Store/quoZoomPlatform';
import { request } from './request';

export const zoomPlatformApi = {
  /** The operator's content says where the feed is: a whole address, on any server. */
  getZoomArticles: (feed: string) =>
    request('contentServer', { baseURL: feed, url: '', headers: { 'Content-Type': 'application/json' } }, articles),
};
