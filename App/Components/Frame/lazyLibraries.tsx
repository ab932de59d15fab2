// Libraries that are too big for the main bundle. A library that two lazy screens import directly ends up there; if
// they import it from here, it gets its own chunk.
import { View } from 'react-native';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';

export const Calendar = lazyComponent(
  () => import('../Forms/calendar').then((file) => file.Calendar),
  () => <View style={{ height: 297 }} />, // height of a month with five weeks
);
export { HtmlText } from 'rn-qlx-foundation/Components/HtmlText';
export { Lottie } from 'rn-qlx-foundation/Components/Lottie/Lottie';
