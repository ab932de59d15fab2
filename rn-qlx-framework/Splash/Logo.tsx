import Svg, { G, Path } from 'react-native-svg';
import { LOGO_SIZE } from './drawing';

/** White logo. Not an image, because that would only appear some frames after mounting. */
export const Logo = () => (
  <Svg width={LOGO_SIZE} height={LOGO_SIZE} viewBox="0 0 240 240">
    <G fill="none" stroke="#ffffff" strokeWidth={12.5} strokeLinecap="round">
      <Path d="M133.750 155A40 40 0 1 1 155 133.750" />
      <Path d="M120 137.500a20 20 0 1 1 20-20" />
      <Path d="M136.250 136.250 160 160" />
    </G>
  </Svg>
);
