import Svg, { Path, type SvgProps } from 'react-native-svg';

export const RefreshIcon = (props: SvgProps) => (
  <Svg {...props} width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M4.400 14.500A8 8 0 1 0 6.300 6.300M4 19.500v-5h5"
      fill="none"
      stroke="currentColor"
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
