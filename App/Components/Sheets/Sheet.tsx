import { type PropsWithChildren, type ReactNode, useRef } from 'react';
import {
  type DimensionValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Layer, type Swipe } from 'rn-qlx-foundation/Components/Layer';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { Colors } from '../../Theme/AppTheme';

export type SheetProps = PropsWithChildren<{
  isVisible: boolean;
  /** For screen readers. Defaults to the sheet's heading. */
  label?: string;
  /** Called when the user wants to close the sheet. Set `isVisible` to false. */
  onClose: () => void;
  /** Ignores swipes, backdrop taps and the back key. */
  isLocked?: boolean;
  /** Null disables swiping, for content such as a wheel, which needs the gesture itself. */
  swipeDirection?: Swipe['direction'] | null;
  /** Called for the back key. Defaults to `onClose`. */
  onBackKey?: () => void;
  onShown?: () => void;
  /** Open the next sheet here, because iOS can't show a second Modal before the first is gone. */
  onHidden?: () => void;
  /** Shows a handle above the panel. By default, only locked sheets have none. */
  hasHandle?: boolean;
  header?: ReactNode;
  minHeight?: DimensionValue;
  maxHeight?: DimensionValue;
  /** Whether the body has its own scroll view, as lists and web pages do. */
  hasOwnScroll?: boolean;
  /** Style of the white panel around header and body. The bottom inset is added to it. */
  panelStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  background?: ReactNode;
}>;

/**
 * Sheet at the bottom of the screen. The user can swipe it down anywhere. While another screen covers its own, it is
 * hidden but keeps its input.
 */
export function Sheet({
  isVisible,
  label,
  onClose,
  isLocked = false,
  swipeDirection = 'down',
  onBackKey = onClose,
  onShown,
  onHidden,
  hasHandle = !isLocked,
  header,
  minHeight,
  maxHeight = '90%',
  hasOwnScroll = false,
  panelStyle,
  bodyStyle,
  background,
  children,
}: SheetProps) {
  const scrollOffset = useRef(0);
  /** Scroll offset when the touch started. The swipe only moves the sheet if the body was scrolled to the top. */
  const scrollOffsetAtTouch = useRef(0);
  const recordTouch = (offset: number) => {
    scrollOffsetAtTouch.current = offset;
    return false; // only observes the touch
  };
  const canSwipe = !isLocked && swipeDirection !== null;
  const canStart = () => scrollOffsetAtTouch.current <= 0;
  const bottomInset = useBottomInset();
  const { height: windowHeight } = useWindowDimensions();
  /** Unlike points, a percentage shrinks with the room above the keyboard. */
  const toPercentage = (height?: DimensionValue): DimensionValue | undefined =>
    typeof height === 'number' ? `${Math.min(100, (100 * height) / windowHeight)}%` : height;
  return (
    <Layer
      isVisible={isVisible}
      label={label}
      onRequestClose={() => !isLocked && onBackKey()}
      onBackdropPress={() => !isLocked && onClose()}
      swipe={canSwipe ? { direction: swipeDirection, onSwipe: onClose, canStart } : undefined}
      onShow={onShown}
      onHide={onHidden}
      style={{ minHeight: toPercentage(minHeight), maxHeight: toPercentage(maxHeight) }}
    >
      <View style={styles.body} onStartShouldSetResponderCapture={() => recordTouch(0)}>
        {hasHandle && <View testID="sheet_handle" style={styles.handle} />}
        <View style={[styles.panel, panelStyle, styles.below]} />
        <View style={[styles.panel, panelStyle]}>
          {background}
          {header}
          <View
            style={styles.body}
            onStartShouldSetResponderCapture={() =>
              recordTouch(hasOwnScroll ? Number.POSITIVE_INFINITY : scrollOffset.current)
            }
          >
            {hasOwnScroll ? (
              <View style={[styles.body, bodyStyle]}>{children}</View>
            ) : (
              <ScrollView
                tabIndex={0}
                bounces={false}
                keyboardShouldPersistTaps="handled"
                scrollEventThrottle={16}
                onScroll={({ nativeEvent }) => {
                  scrollOffset.current = nativeEvent.contentOffset.y;
                }}
                style={styles.scroll}
                contentContainerStyle={[styles.content, bodyStyle]}
              >
                {children}
              </ScrollView>
            )}
          </View>
          <View style={{ height: bottomInset }} />
        </View>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  handle: {
    alignSelf: 'center',
    width: 36,
    height: 6,
    marginVertical: 6,
    borderRadius: 20,
    backgroundColor: Colors.fordGray,
  },
  panel: {
    flexGrow: 1,
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
    backgroundColor: Colors.qlWhite,
  },
  /**
   * Extends the panel below the screen's edge, otherwise a gap would show while the sheet animates to a smaller height.
   */
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 1000, marginTop: -10 },
  body: { flexGrow: 1, flexShrink: 1 },
  scroll: { overscrollBehavior: 'contain' } as ViewStyle,
  content: { flexGrow: 1 },
});
