import { AccessibilityInfo, Animated } from 'react-native';

let isReduced = false;
const setReduced = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

/** The phone's owner wants nothing to move. */
export const isMotionReduced = () => isReduced;

/** As `Animated.timing`; where motion is reduced the value is in its place at once. */
export const timing: typeof Animated.timing = (value, config) =>
  Animated.timing(value, isReduced ? { ...config, duration: 0, delay: 0 } : config);
