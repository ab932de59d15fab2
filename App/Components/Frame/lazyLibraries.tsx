// Libraries too big for the first load. What two lazily loaded screens import directly lands in the common file
// that every start loads; imported from here, each has a file of its own.
import { View } from 'react-native';
import { lazyComponent } from './lazyComponent';

export const Calendar = lazyComponent(
  () => import('../Forms/calendar').then((file) => file.Calendar),
  () => <View style={{ height: 297 }} />, // a month of five weeks
);
export { HtmlText } from 'rn-qlx-foundation/Components/HtmlText';
export { Lottie } from 'rn-qlx-foundation/Components/Lottie/Lottie';
