import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';

/** Loaded when first opened. Three screens import the sheet, so it would otherwise end up in the main bundle. */
export const FAQScreen = lazyComponent(
  () => import('./FAQScreen').then((file) => file.FAQScreen),
  () => null,
);
