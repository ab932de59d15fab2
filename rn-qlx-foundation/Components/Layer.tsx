import { type ComponentRef, type ReactNode, use, useEffect, useMemo, useRef, useState } from 'react';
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
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IsCoveredContext } from './IsCoveredContext';
import { SLOW_DOUBLE_TAP_MS, touchTrackingProps, WindowAreaContext } from './lastTouch';
import { hideWindow, labelWindowByHeading } from './modalWindow';
import { createLayersAbove, LayersAboveContext } from './openLayers';
import { createDragHandlers, createSettleAnimation, DIRECTIONS, type Swipe, touchCapturingProps } from './swipe';
import { useHeightTransition } from './useHeightTransition';
import { delayOtherWindows, openWindow, ParentLayerContext, useWindowTurn, WINDOW_CHANGE_MS } from './windowStack';

export type { Swipe };

interface Props {
  isVisible: boolean;
  /** For screen readers. Defaults to the layer's heading. */
  label?: string;
  children: ReactNode;
  /** Called for the back key and for the screen reader's escape gesture. */
  onRequestClose: () => void;
  /** Called when the user taps outside the content. Without it, there is no backdrop. */
  onBackdropPress?: () => void;
  /** Lets the user swipe the layer away. */
  swipe?: Swipe;
  isFromTop?: boolean;
  /** Style of the content. Fills the screen by default. */
  style?: StyleProp<ViewStyle>;
  /** These four are called once per opening or closing, even if another screen covers the layer in between. */
  onWillShow?: () => void;
  onShow?: () => void;
  onWillHide?: () => void;
  /** Open the next layer here, because iOS can't show a second Modal before the first is gone. */
  onHide?: () => void;
}

/**
 * Covers the whole screen; its content slides in from the bottom. Only `isVisible` closes it. While another screen
 * covers its own, it is hidden but stays mounted.
 */
export function Layer(props: Props) {
  // Most layers of a screen are never opened.
  const [wasOpened, setOpened] = useState(props.isVisible);
  if (props.isVisible && !wasOpened) setOpened(true);
  return wasOpened && <OpenedLayer {...props} />;
}

function OpenedLayer({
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
  const isParentLeaving = use(ParentLayerContext)?.isVisible === false;
  const isCovered = use(IsCoveredContext) || isParentLeaving;
  const { id: windowId, idBelow, canChange } = useWindowTurn();
  const canOpen = isVisible && !isCovered && canChange;
  const [isMounted, setMounted] = useState(canOpen);
  if (canOpen && !isMounted) setMounted(true);
  const [isHidden, setHidden] = useState(false);
  if (isMounted && isHidden !== isCovered && canChange) setHidden(isCovered);
  /** Stays true until the windows above this one have closed. */
  const isShown = isVisible || (isMounted && !isHidden && !canChange);
  const [position] = useState(() => new Animated.Value(0)); // 0 off the screen, 1 in place
  const [drag] = useState(() => new Animated.Value(0)); // distance that the user has dragged it, in points
  const latest = useRef({ isVisible, isMounted, swipe, size, ...callbacks });
  latest.current = { isVisible, isMounted, swipe, size, ...callbacks };
  const { panHandlers, snapBack } = useMemo(() => createDragHandlers(drag, latest), [drag]);
  const heightTransition = useHeightTransition(children);
  const insets = use(SafeAreaInsetsContext);

  const layers = use(LayersAboveContext);
  const [layersAbove] = useState(createLayersAbove);
  useEffect(() => (isMounted ? layers.open.add() : undefined), [isMounted, layers]);
  useEffect(() => (isMounted && isVisible ? layers.visible.add() : undefined), [isMounted, isVisible, layers]);

  const modal = useRef<ComponentRef<typeof Modal>>(null);
  useEffect(() => {
    if (isMounted && !label) labelWindowByHeading(modal.current);
  }, [isMounted, label]);

  /** The backdrop ignores taps for a moment after each change, because the second tap of a double tap may hit it. */
  const changedAt = useRef(0);
  const wasHidden = useRef(false);
  useEffect(() => {
    if (!isMounted || isHidden) return;
    const close = openWindow(windowId, idBelow);
    if (!close) setHidden(true); // until the other window has closed
    return close;
  }, [isMounted, isHidden, windowId, idBelow]);
  useEffect(() => {
    if (isHidden) wasHidden.current = true;
    if (wasHidden.current) delayOtherWindows();
  }, [isHidden]);
  useEffect(() => (isMounted && isHidden ? hideWindow(modal.current) : undefined), [isMounted, isHidden]);

  useEffect(() => {
    if (!isMounted) return;
    changedAt.current = Date.now();
    if (isShown) latest.current.onWillShow?.();
    else {
      Keyboard.dismiss(); // otherwise it closes only with the window, and the screen below briefly makes room for it
      latest.current.onWillHide?.();
    }
    const slide = createSettleAnimation(position, isShown ? 1 : 0);
    snapBack();
    slide.start(({ finished }) => {
      if (!finished) return;
      if (isShown) return latest.current.onShow?.();
      setMounted(false);
      delayOtherWindows();
      drag.setValue(0);
      // iOS calls `onDismiss` when the Modal is gone, but not if its window was hidden before.
      if (Platform.OS !== 'ios') latest.current.onHide?.();
      else if (wasHidden.current) setTimeout(() => latest.current.onHide?.(), WINDOW_CHANGE_MS);
      wasHidden.current = false;
    });
    return () => slide.stop();
  }, [isShown, isMounted, position, drag, snapBack]);

  const parentLayer = useMemo(() => ({ windowId, isVisible }), [windowId, isVisible]);
  const [x, y] = DIRECTIONS[swipe?.direction ?? 'down'];
  const slide = position.interpolate({ inputRange: [0, 1], outputRange: [isFromTop ? -size.height : size.height, 0] });
  const dragProgress = drag.interpolate({ inputRange: [0, x ? size.width : size.height], outputRange: [0, 1] });
  const transform = [
    { translateX: Animated.multiply(drag, x) },
    { translateY: Animated.add(slide, Animated.multiply(drag, y)) },
  ];
  const leaving = !isVisible && styles.leaving;
  const unseen = isCovered && styles.unseen; // Android only hides the window once the other screen has slid in
  return (
    <Modal
      ref={modal}
      aria-label={label}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']} // otherwise iOS turns the app upright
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
          {...touchTrackingProps}
        >
          <Pressable
            testID="sheet_backdrop"
            accessible={false}
            tabIndex={-1} // otherwise, TalkBack stops at it
            style={styles.fill}
            onPress={() => Math.abs(Date.now() - changedAt.current) > SLOW_DOUBLE_TAP_MS && onBackdropPress()}
          />
        </Animated.View>
      )}
      <KeyboardAvoidingView behavior="padding" style={[styles.place, unseen]}>
        <Animated.View
          // In landscape, the notch and the system's navigation bar are at the sides.
          style={[
            styles.place,
            styles.bottom,
            { paddingLeft: insets?.left, paddingRight: insets?.right },
            heightTransition.style,
          ]}
          {...panHandlers}
        >
          <Animated.View
            ref={heightTransition.box}
            onLayout={({ nativeEvent: { layout } }) => {
              changedAt.current = Date.now();
              setSize(layout);
              heightTransition.recordTop(layout.y);
            }}
            onAccessibilityEscape={onRequestClose}
            style={[styles.sliding, style, leaving, { transform }]}
          >
            <ParentLayerContext value={parentLayer}>
              <LayersAboveContext value={layersAbove}>
                <WindowAreaContext value={heightTransition.box}>
                  <View {...touchCapturingProps}>{children}</View>
                </WindowAreaContext>
              </LayersAboveContext>
            </ParentLayerContext>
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
  leaving: { pointerEvents: 'none' }, // ignore taps during the closing animation
  unseen: { opacity: 0 },
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
});
