import Svg, { G, Path } from 'react-native-svg';
import { LOGO_SIZE } from './drawing';

/** The white logo, there with the first frame: a picture is only there some frames after it is mounted. */
export const Logo = () => (
  <Svg width={LOGO_SIZE} height={LOGO_SIZE} viewBox="0 0 240 240">
    <G fill="none" stroke="#ffffff" strokeWidth={12.5} strokeLinecap="round">
      <Path d="M133.750 155A40 40 0 1 1 155 133.750" />
      <Path d="M120 137.500a20 20 0 1 1 20-20" />
      <Path d="M136.250 136.250 160 160" />
    </G>
  </Svg>
);
