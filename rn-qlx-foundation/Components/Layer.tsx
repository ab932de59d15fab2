import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, Modal, Platform, Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import { hasNativeDriver } from './animation';
import { Colors } from './FoundationTheme';
import { labels } from './labels';

interface Props {
  isVisible: boolean;
  children: ReactNode;
  /** The back key. */
  onRequestClose: () => void;
  /** A press beside what the layer holds. Without it there is no backdrop. */
  onBackdropPress?: () => void;
  onWillShow?: () => void;
  onShow?: () => void;
  onWillHide?: () => void;
  onHide?: () => void;
}

/** Lies over the whole screen; what it holds slides in from the bottom edge. */
export function Layer({ isVisible, children, onRequestClose, onBackdropPress, ...notices }: Props) {
  const { height } = useWindowDimensions();
  const [isMounted, setMounted] = useState(isVisible);
  if (isVisible && !isMounted) setMounted(true);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  const [backdrop] = useState(() => new Animated.Value(0));
  const latest = useRef(notices);
  latest.current = notices;

  useEffect(() => {
    if (!isMounted) return;
    const run = (value: Animated.Value, duration: number) =>
      Animated.timing(value, {
        toValue: isVisible ? 1 : 0,
        duration,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: hasNativeDriver,
      });
    const slide = run(position, 300);
    const fade = run(backdrop, isVisible ? 650 : 0);
    if (isVisible) latest.current.onWillShow?.();
    else latest.current.onWillHide?.();
    fade.start();
    slide.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return latest.current.onShow?.();
      setMounted(false);
      // iOS can't show another Modal before this one has gone; it tells by onDismiss.
      if (Platform.OS !== 'ios') latest.current.onHide?.();
    });
    return () => {
      slide.stop();
      fade.stop();
    };
  }, [isVisible, isMounted, position, backdrop]);

  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Modal
      transparent
      visible={isMounted}
      animationType="none"
      onRequestClose={onRequestClose}
      onDismiss={() => Platform.OS === 'ios' && latest.current.onHide?.()}
    >
      {onBackdropPress && (
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: backdrop }]}>
          <Pressable accessibilityLabel={labels.close} style={styles.fill} onPress={onBackdropPress} />
        </Animated.View>
      )}
      <Animated.View style={[styles.fill, styles.content, { transform: [{ translateY }] }]}>{children}</Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { backgroundColor: Colors.overlay },
  content: { pointerEvents: 'box-none' },
});
