import { articles } from '../Store/quoZoomPlatform';
import { request } from './http/request';

export const zoomPlatformApi = {
  /** `feed` is an absolute URL from the dashboard's content, and may be on any server. */
  getZoomArticles: (feed: string) =>
    request('contentServer', { baseURL: feed, url: '', headers: { 'Content-Type': 'application/json' } }, articles),
};
