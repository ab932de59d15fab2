import { lazyComponent } from '../Frame/lazyComponent';

/** The sheet in a file of its own: three screens open it, and it would come along into every start. */
export const FAQScreen = lazyComponent(
  () => import('./FAQScreen').then((file) => file.FAQScreen),
  () => null,
);
