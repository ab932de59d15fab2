import { type Infer, list, optional, record, text } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

/** Only the first article is shown. */
export const articles = optional(list(record({ title: optional(text), link: optional(text), photo: optional(text) })));
type Articles = Infer<typeof articles>;

export const INITIAL_STATE = {
  articleTitle: null as string | null,
  articleLink: null as string | null,
  articleImageUrl: null as string | null,
};

const toArticleState = ([article]: Articles = []) => ({
  articleTitle: article?.title ?? null,
  articleLink: article?.link ?? null,
  articleImageUrl: article?.photo ?? null,
});

export const {
  Types: QuoZoomPlatformTypes,
  Actions: QuoZoomPlatformActions,
  Selectors: QuoZoomPlatformSelectors,
  reducer: quoZoomPlatformReducer,
} = slice('quoZoomPlatform', INITIAL_STATE, (on) => ({
  getZoomArticlesAttempt: on(noPayload),
  getZoomArticlesSuccess: on(
    (data?: Articles) => ({ data }),
    (_, { data }) => toArticleState(data),
  ),
  getZoomArticlesError: on(serverErrorPayload, INITIAL_STATE),
}));

interface WithArticle {
  quoZoomPlatform: typeof INITIAL_STATE;
}
/** Returns the magazine's newest article, or undefined if a part of it is missing. */
export function selectArticle({ quoZoomPlatform }: WithArticle) {
  const { articleTitle: title, articleLink: link, articleImageUrl: photo } = quoZoomPlatform;
  return title && link && photo ? { title, link, photo } : undefined;
}
