import type { ViewStyle } from 'react-native';
import red from '../../Images/Animations/spinnerRed.json';
import white from '../../Images/Animations/spinnerWhite.json';
import { Lottie } from '../Frame/lazyLibraries';

interface Props {
  spinnerColor?: 'white' | 'red';
  spinnerStyles?: ViewStyle;
}

export const LottieSpinner = ({ spinnerColor = 'red', spinnerStyles }: Props) => (
  <Lottie
    source={spinnerColor === 'white' ? white : red}
    autoPlay
    loop
    style={{ width: 50, height: 50, ...spinnerStyles }}
  />
);
