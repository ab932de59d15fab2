import { lazyComponent } from './lazyComponent';

/** Draws a text from a server. Its parser is big: it loads with the first text that needs it. */
export const HtmlText = lazyComponent(
  () => import('./Html/HtmlText').then((file) => file.HtmlText),
  () => null,
);
