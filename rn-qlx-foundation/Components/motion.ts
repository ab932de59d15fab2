import { AccessibilityInfo, Animated } from 'react-native';

let isReduced = false;
const setReduced = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

/** Whether the user has turned on the system's "reduce motion" setting. */
export const isMotionReduced = () => isReduced;

/** Like `Animated.timing`, but jumps to the final value if the user wants reduced motion. */
export const timing: typeof Animated.timing = (value, config) =>
  Animated.timing(value, isReduced ? { ...config, duration: 0, delay: 0 } : config);
