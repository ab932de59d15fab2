import { View } from 'react-native';
import { lazyComponent } from '../lazyComponent';

/** Plays a Lottie animation. Loaded when first needed, because the player is large. */
export const Lottie = lazyComponent(
  () => import('./LottiePlayer').then((file) => file.LottiePlayer),
  ({ style }) => <View style={style} />,
);
