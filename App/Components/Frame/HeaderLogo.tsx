import Svg, { Circle, G, Path, type SvgProps } from 'react-native-svg';
import { Colors } from '../../Theme/AppTheme';

export const HeaderLogo = (props: SvgProps) => (
  <Svg width={32} height={32} {...props} viewBox="0 0 96 96">
    <Circle cx={48} cy={48} r={48} fill={Colors.qlWhite} />
    <G
      fill="none"
      stroke={Colors.qlRed}
      strokeWidth={11}
      strokeLinecap="round"
      transform="translate(17.300 17.300) scale(0.640)"
    >
      <Path d="M59 76a32 32 0 1 1 17-17" />
      <Path d="M48 62a16 16 0 1 1 16-16" />
      <Path d="m61 61 19 19" />
    </G>
  </Svg>
);
