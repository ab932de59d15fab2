import { type PropsWithChildren, type ReactNode, useRef } from 'react';
import { type DimensionValue, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layer, type Swipe } from 'rn-qlx-foundation/Components/Layer';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';

export type SheetProps = PropsWithChildren<{
  isVisible: boolean;
  /** What the screen reader calls it. Without a word: its heading. */
  label?: string;
  /** The user asks to close; the caller then sets `isVisible` to false. */
  onClose: () => void;
  /** Refuses drag, press on the backdrop and back key. */
  isLocked?: boolean;
  /** Null: it can't be dragged. So for a body with a wheel, which needs the finger itself. */
  swipeDirection?: Swipe['direction'] | null;
  /** The back key, where it does something else than close. */
  onBackKey?: () => void;
  onShown?: () => void;
  /** The place to open another sheet: iOS cannot present a second Modal before the first is gone. */
  onHidden?: () => void;
  /** The bar to pull it by, above the panel. Without a word it is there unless the sheet is locked. */
  hasHandle?: boolean;
  header?: ReactNode;
  minHeight?: DimensionValue;
  maxHeight?: DimensionValue;
  /** The body holds what scrolls by itself: a long list, a web page. */
  hasOwnScroll?: boolean;
  /** Of the white panel that holds header and body. The phone's own edge below them is kept free besides. */
  panelStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  /** Drawn under header and body. */
  background?: ReactNode;
}>;

/**
 * A sheet that rises from the bottom edge; the finger pulls it down by any part of it. It belongs to its screen: while
 * another one is open, such as that of a link, it waits below with what was typed into it.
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
  /** How far the body was scrolled where the finger went down: pulled from its top only, it brings the sheet along. */
  const scrollOffsetAtTouch = useRef(0);
  const recordTouch = (offset: number) => {
    scrollOffsetAtTouch.current = offset;
    return false; // only looks on
  };
  const canSwipe = !isLocked && swipeDirection !== null;
  const canStart = () => scrollOffsetAtTouch.current <= 0;
  const bottomInset = useBottomInset();
  return (
    <Layer
      isVisible={isVisible}
      label={label}
      onRequestClose={() => !isLocked && onBackKey()}
      onBackdropPress={() => !isLocked && onClose()}
      swipe={canSwipe ? { direction: swipeDirection, onSwipe: onClose, canStart } : undefined}
      onShow={onShown}
      onHide={onHidden}
      style={{ minHeight, maxHeight }}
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
    backgroundColor: '#979797',
  },
  panel: {
    flexGrow: 1,
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
    backgroundColor: '#ffffff',
  },
  /** The sheet's ground goes on below the screen's edge: else a gap would show while it sinks to a lower step. */
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 1000, marginTop: -10 },
  body: { flexGrow: 1, flexShrink: 1 },
  scroll: { overscrollBehavior: 'contain' } as ViewStyle,
  content: { flexGrow: 1 },
});
