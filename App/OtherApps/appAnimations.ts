import type { ViewStyle } from 'react-native';
import { DEVICE_WIDTH } from '../Theme/device';

type Frame = Pick<ViewStyle, 'opacity' | 'marginTop' | 'marginBottom' | 'transform'> & {
  rotate?: string;
  scale?: number;
  translateX?: number;
  translateY?: number;
};

/** Styles at points of the animation, from 0 (start) to 1 (end). The animated view sets the duration. */
export interface Keyframes {
  easing?: 'ease-in' | 'ease-in-out-expo' | 'ease-out-cubic' | 'ease-out-quad';
  frames: Record<number, Frame>;
}

type Tracks = { [property in keyof Frame]: readonly Frame[property][] };

/** Creates evenly spaced frames from a list of values for each property. */
function createKeyframes(tracks: Tracks, easing?: Keyframes['easing']): Keyframes {
  const properties = Object.entries(tracks);
  const last = properties[0][1].length - 1;
  const frames = Array.from({ length: last + 1 }, (_, position) => [
    position / last,
    Object.fromEntries(properties.map(([property, values]) => [property, values[position]])),
  ]);
  return { easing, frames: Object.fromEntries(frames) };
}

export const CustomAnimations = {
  rotate180: createKeyframes({ rotate: ['0deg', '180deg'] }, 'ease-in'),
  rotate180Back: createKeyframes({ rotate: ['180deg', '0deg'] }, 'ease-in'),
  rotateContentPass: createKeyframes({
    transform: ['0deg', '23deg', '45deg', '66deg', '90deg'].map((rotate) => [{ rotate }]),
  }),
  imageContainer: createKeyframes({ marginTop: [20, 15, 10, 5, 0], marginBottom: [40, 30, 20, 10, 0] }),
};

export const zoomInFade: Keyframes = {
  frames: { 0: { opacity: 0, scale: 0.3 }, 0.5: { opacity: 0.4 }, 1: { opacity: 1, scale: 1 } },
};
export const zoomOutFade: Keyframes = {
  frames: { 0: { opacity: 1, scale: 1 }, 0.5: { opacity: 0.4, scale: 0.3 }, 1: { opacity: 0, scale: 0 } },
};
export const slideInRightMenu = createKeyframes({ translateX: [DEVICE_WIDTH, 0] }, 'ease-in-out-expo');
export const slideOutRightMenu = createKeyframes({ translateX: [0, DEVICE_WIDTH] }, 'ease-out-cubic');
export const slideInUpPlusAddOn = createKeyframes({
  translateX: [-50, -45, -30, -15, 0],
  translateY: [50, 45, 30, 15, 0],
  scale: [0.1, 0.2, 0.3, 0.5, 1],
  opacity: [0, 0, 0, 0, 1],
});
export const slideInDownPlusAddOn = createKeyframes({
  translateX: [0, -15, -30, -45, -50],
  translateY: [0, 15, 30, 45, 50],
  scale: [1, 0.5, 0.3, 0.2, 0.1],
  opacity: [1, 0, 0, 0, 0],
});
export const slideInUpPass = createKeyframes({ translateY: [100, 75, 50, 25, 0], opacity: [1, 1, 1, 1, 1] });
export const slideDownAddPassBubble = createKeyframes(
  {
    translateX: [-60, -55, -25, -15, -5, 0],
    translateY: [-45, -40, -20, -10, -5, 0],
    scale: [0, 0.2, 0.2, 0.6, 1, 1],
    opacity: [0, 0.2, 0.2, 0.6, 1, 1],
  },
  'ease-out-quad',
);
export const slideDownAddEntitlementBubble = createKeyframes(
  {
    translateX: [-70, -10, -10, -5, -2, 0],
    translateY: [-110, -65, -65, -45, -25, 0],
    scale: [0, 1, 1, 1, 1, 1],
    opacity: [0, 0, 0, 1, 1, 1],
  },
  'ease-out-quad',
);
