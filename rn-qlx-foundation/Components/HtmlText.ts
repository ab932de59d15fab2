import { lazyComponent } from './lazyComponent';

/** Renders HTML from a server. Loaded when first needed, because the parser is large. */
export const HtmlText = lazyComponent(
  () => import('./Html/HtmlText').then((file) => file.HtmlText),
  () => null,
);
