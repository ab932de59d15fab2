import { View } from 'react-native';
import { lazyComponent } from '../lazyComponent';

/** Plays an animation file. The player is big: it loads with the first one. */
export const Lottie = lazyComponent(
  () => import('./LottiePlayer').then((file) => file.LottiePlayer),
  ({ style }) => <View style={style} />,
);
