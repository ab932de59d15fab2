import { type PropsWithChildren, useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { timing } from '../motion';

type Props = PropsWithChildren<{ isOpen: boolean; onAnimationEnd?: () => void }>;

/** Opens and closes its children with an animation. Doesn't use LayoutAnimation, which does nothing in browsers. */
export function Expandable({ isOpen, onAnimationEnd, children }: Props) {
  const [height, setHeight] = useState<number>();
  const [progress] = useState(() => new Animated.Value(isOpen ? 1 : 0));
  const [isMounted, setMounted] = useState(isOpen);
  const [wasOpen, setWasOpen] = useState(isOpen);
  const [isMoving, setMoving] = useState(false);
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen);
    setMoving(true);
    if (isOpen) setMounted(true);
  }
  const handleAnimationEnd = useEffectEvent(() => onAnimationEnd?.());

  const isMeasured = height !== undefined;
  useEffect(() => {
    if (!isMoving || (isOpen && !isMeasured)) return;
    const run = timing(progress, { toValue: isOpen ? 1 : 0, duration: 200, useNativeDriver: false });
    run.start(({ finished }) => {
      if (!finished) return;
      setMoving(false);
      if (!isOpen) setMounted(false);
      handleAnimationEnd();
    });
    return () => run.stop();
  }, [isMoving, isOpen, isMeasured, progress]);

  // Once open, the content has its natural height, so that later changes don't wait for a measurement.
  const hasNaturalHeight = isOpen && !isMoving;
  return (
    <Animated.View
      style={[
        styles.clip,
        !hasNaturalHeight && { height: isMeasured ? Animated.multiply(progress, height) : 0, opacity: progress },
      ]}
    >
      {isMounted && (
        <View
          style={!hasNaturalHeight && styles.content}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        >
          {children}
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  content: { position: 'absolute', left: 0, right: 0, top: 0 },
});
