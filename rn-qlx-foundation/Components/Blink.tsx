// Used only by the operator's other apps.
import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnimationView } from './AnimationView';
import { isMotionReduced } from './motion';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  from?: number;
  to?: number;
  /** Time between two changes of direction, in ms. */
  blinkRate?: number;
}

export function Blink({ children, style, disabled: isOff = false, from = 0.4, to = 1, blinkRate = 300 }: Props) {
  const disabled = isOff || isMotionReduced();
  const [isBright, setBright] = useState(true);
  useEffect(() => {
    if (disabled) return;
    const timer = setInterval(() => setBright((wasBright) => !wasBright), blinkRate);
    return () => clearInterval(timer);
  }, [disabled, blinkRate]);

  if (disabled) return children;
  return (
    <AnimationView style={style} effect="opacity" from={from} to={to} run={isBright} duration={blinkRate / 2}>
      {children}
    </AnimationView>
  );
}
