import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

// SVG paths for a 24 x 24 box, drawn as outlines.
const PATHS = {
  'arrow-down': 'M5 9l7 7 7-7',
  'arrow-left': 'M15 5l-7 7 7 7',
  'arrow-right': 'M9 5l7 7-7 7',
  'arrow-up': 'M5 15l7-7 7 7',
  bin: 'M4.500 7h15M9 7V4h6v3M6.500 7l1 13h9l1-13M10.500 11v5.500M13.500 11v5.500',
  cart: 'M2.500 4H5l2.500 11.500h10.500L20.500 7.500H5.800M9 18.200a1.300 1.300 0 1 0 0 2.600 1.300 1.300 0 0 0 0-2.600M16.500 18.200a1.300 1.300 0 1 0 0 2.600 1.300 1.300 0 0 0 0-2.600',
  check: 'M4 12.5l5.500 5.500L20 7',
  clock: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18M12 7v5.500l3.500 2',
  close: 'M5 5l14 14M19 5L5 19',
  'flash-auto': 'M12 3L4.500 13.500H10L9 21l3-4M14.500 20L17.500 12l3 8M15.600 17.500h3.800',
  'flash-off':
    'M13.500 3L10 7.700M8 10.400L5.500 13.500H11L10 21l3.500-4.600M15.500 13.700l3-3.700H13L13.500 3M4 4l16 16',
  'flash-on': 'M13.500 3L5.500 13.500H11L10 21l8.500-11H13z',
  home: 'M4 11l8-7 8 7M6 9.500V20h12V9.500M10 20v-6h4v6',
  info: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18M12 11v6M12 7.500v.1',
  plus: 'M12 4v16M4 12h16',
  refresh: 'M20 12a8 8 0 1 1-2.300-5.700M20 3v5h-5',
  search: 'M10.500 4a6.500 6.500 0 1 0 0 13 6.500 6.500 0 0 0 0-13M15.200 15.200L20 20',
};
export type GlyphName = keyof typeof PATHS;

interface Props {
  name: GlyphName;
  size?: number;
  color?: string;
  strokeWidth?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export const LineGlyph = ({ name, size = 24, color = 'black', strokeWidth = 1.5, ...rest }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" {...rest}>
    <Path
      d={PATHS[name]}
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </Svg>
);
