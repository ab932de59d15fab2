import { type ComponentRef, createContext, type ReactNode, use, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  Keyboard,
  KeyboardAvoidingView,
  Modal,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { SLOW_DOUBLE_TAP_MS } from './lastTouch';
import { hideWindow, labelWindowByHeading } from './modalWindow';
import { LayerCountContext, registerOpenLayer } from './openLayers';
import { createDragHandlers, createSettleAnimation, DIRECTIONS, type Swipe, touchCapturingProps } from './swipe';
import { useHeightTransition } from './useHeightTransition';

export type { Swipe };

interface Props {
  isVisible: boolean;
  /** What the screen reader calls it. Without a word: its heading. */
  label?: string;
  children: ReactNode;
  /** The back key. */
  onRequestClose: () => void;
  /** A press beside what the layer holds. Without it there is no backdrop. */
  onBackdropPress?: () => void;
  /** How the finger takes it off the screen; without it, it stays where it is. */
  swipe?: Swipe;
  /** What it holds slides in from the top edge instead. */
  isFromTop?: boolean;
  /** Of what slides in. It fills the screen unless told otherwise. */
  style?: StyleProp<ViewStyle>;
  /** Each opening and each closing is told once, whatever covers the layer meanwhile. */
  onWillShow?: () => void;
  onShow?: () => void;
  onWillHide?: () => void;
  /** The place to open another layer: iOS can't show a second Modal before the first has gone. */
  onHide?: () => void;
}

/** Inside a layer the keyboard's room is already made. */
export const IsInLayerContext = createContext(false);

/** Milliseconds that iOS needs to take a window away before it can open another one. */
const WINDOW_DISMISS_MS = 100;

/**
 * Lies over the whole screen; what it holds slides in from the bottom edge. It never hides by itself. While another
 * screen covers its own, it waits out of sight with all it holds.
 */
export function Layer({
  isVisible,
  label,
  children,
  onRequestClose,
  onBackdropPress,
  swipe,
  isFromTop = false,
  style = styles.fill,
  ...callbacks
}: Props) {
  const window = useWindowDimensions();
  const [size, setSize] = useState({ width: window.width, height: window.height });
  const isCovered = use(IsCoveredContext);
  const [isMounted, setMounted] = useState(isVisible && !isCovered);
  if (isVisible && !isMounted && !isCovered) setMounted(true);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  const [drag] = useState(() => new Animated.Value(0)); // points that the finger has moved it
  const latest = useRef({ isVisible, isMounted, swipe, size, ...callbacks });
  latest.current = { isVisible, isMounted, swipe, size, ...callbacks };
  const { panHandlers, snapBack } = useMemo(() => createDragHandlers(drag, latest), [drag]);
  const heightTransition = useHeightTransition(children);

  const layerCount = use(LayerCountContext);
  useEffect(() => (isMounted ? registerOpenLayer(layerCount) : undefined), [isMounted, layerCount]);

  const modal = useRef<ComponentRef<typeof Modal>>(null);
  useEffect(() => {
    if (isMounted && !label) labelWindowByHeading(modal.current);
  }, [isMounted, label]);

  /** The second press on what has opened the layer, or made it lower, meets its backdrop. */
  const changedAt = useRef(0);
  const wasCovered = useRef(false);
  useEffect(() => {
    if (!isMounted || !isCovered) return;
    wasCovered.current = true;
    return hideWindow(modal.current);
  }, [isMounted, isCovered]);

  useEffect(() => {
    if (!isMounted) return;
    changedAt.current = Date.now();
    if (isVisible) latest.current.onWillShow?.();
    else {
      Keyboard.dismiss(); // if it went only with the window, the screen below would make room for it meanwhile
      latest.current.onWillHide?.();
    }
    const slide = createSettleAnimation(position, isVisible ? 1 : 0);
    snapBack();
    slide.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return latest.current.onShow?.();
      setMounted(false);
      drag.setValue(0);
      // iOS tells by onDismiss when the Modal has gone, but not of one whose window was taken away before.
      if (Platform.OS !== 'ios') latest.current.onHide?.();
      else if (wasCovered.current) setTimeout(() => latest.current.onHide?.(), WINDOW_DISMISS_MS);
      wasCovered.current = false;
    });
    return () => slide.stop();
  }, [isVisible, isMounted, position, drag, snapBack]);

  const [x, y] = DIRECTIONS[swipe?.direction ?? 'down'];
  const slide = position.interpolate({ inputRange: [0, 1], outputRange: [isFromTop ? -size.height : size.height, 0] });
  const dragProgress = drag.interpolate({ inputRange: [0, x ? size.width : size.height], outputRange: [0, 1] });
  const transform = [
    { translateX: Animated.multiply(drag, x) },
    { translateY: Animated.add(slide, Animated.multiply(drag, y)) },
  ];
  const leaving = !isVisible && styles.leaving;
  const unseen = isCovered && styles.unseen; // Android's window stays until the other screen has slid in
  return (
    <Modal
      ref={modal}
      aria-label={label}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={isMounted}
      animationType="none"
      onRequestClose={() => !isCovered && onRequestClose()}
      onDismiss={() => Platform.OS === 'ios' && !latest.current.isMounted && latest.current.onHide?.()}
    >
      {onBackdropPress && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            styles.backdrop,
            leaving,
            { opacity: Animated.subtract(position, dragProgress) },
            unseen,
          ]}
        >
          <Pressable
            testID="sheet_backdrop"
            accessible={false}
            style={styles.fill}
            onPress={() => Math.abs(Date.now() - changedAt.current) > SLOW_DOUBLE_TAP_MS && onBackdropPress()}
          />
        </Animated.View>
      )}
      <KeyboardAvoidingView behavior="padding" style={[styles.place, unseen]}>
        <Animated.View style={[styles.place, styles.bottom, heightTransition.style]} {...panHandlers}>
          <Animated.View
            ref={heightTransition.box}
            onLayout={({ nativeEvent: { layout } }) => {
              changedAt.current = Date.now();
              setSize(layout);
              heightTransition.recordTop(layout.y);
            }}
            onAccessibilityEscape={onRequestClose}
            style={[styles.sliding, style, leaving, { transform }]}
            {...touchCapturingProps}
          >
            <IsInLayerContext value={true}>{children}</IsInLayerContext>
          </Animated.View>
        </Animated.View>
      </KeyboardAvoidingView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { flex: 1, pointerEvents: 'box-none' },
  bottom: { justifyContent: 'flex-end' },
  sliding: { pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'none' }, // a second press on its way out would count twice
  unseen: { opacity: 0 },
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
});
