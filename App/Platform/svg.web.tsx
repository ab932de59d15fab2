// Replaces react-native-svg (46 KB) with the browser's own SVG elements (see metro.config.js).
import type { PropsWithChildren } from 'react';
import type { SvgProps } from 'react-native-svg';
// @ts-expect-error The package has no types.
import { unstable_createElement } from 'react-native-web';

const Svg = (props: PropsWithChildren<SvgProps>) => unstable_createElement('svg', props);
export default Svg;

export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
