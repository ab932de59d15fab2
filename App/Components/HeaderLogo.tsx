import Svg, { Circle, Path, type SvgProps } from 'react-native-svg';

/** The brand's mark on a white disc. */
export const HeaderLogo = (props: SvgProps) => (
  <Svg width={32} height={32} {...props} viewBox="0 0 96 96">
    <Circle cx={48} cy={48} r={48} fill="#ffffff" />
    <Path
      d="M56.200 68a22.500 22.500 0 1 1 11.300-11.300M54 54l15 15"
      fill="none"
      stroke="#E60000"
      strokeWidth={8}
      strokeLinecap="round"
    />
  </Svg>
);
