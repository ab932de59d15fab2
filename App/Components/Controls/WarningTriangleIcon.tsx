import Svg, { Path } from 'react-native-svg';
import { Colors } from '../../Theme/AppTheme';

interface Props {
  width?: number;
  height?: number;
}

export const WarningTriangleIcon = ({ width = 96, height = 97 }: Props) => (
  <Svg width={width} height={height} viewBox="0 0 24 24">
    <Path
      fill={Colors.qlRed}
      fillRule="evenodd"
      d="M13.7 3.1a2 2 0 0 0-3.4 0L1.6 18a2 2 0 0 0 1.7 3h17.4a2 2 0 0 0 1.7-3zM12 8a1.200 1.200 0 0 1 1.200 1.300l-.4 4.900a.8.8 0 0 1-1.600 0l-.4-4.900A1.200 1.200 0 0 1 12 8m0 8a1.150 1.150 0 1 1 0 2.300A1.150 1.150 0 0 1 12 16"
    />
  </Svg>
);
