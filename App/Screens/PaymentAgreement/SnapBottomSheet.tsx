import { type PropsWithChildren, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { Colors } from '../../Theme/AppTheme';

/** In points, or as a percentage of the window. */
type Height = number | `${number}%`;

interface Props {
  isVisible: boolean;
  snapPoints: readonly Height[];
  initialPosition: Height;
  /** Called for the back key. Swipes and backdrop taps don't close the sheet. */
  onBackKey: () => void;
}

/** Sheet for a question that the user must answer. They can drag it to another height, but not swipe it away. */
export function SnapBottomSheet({ isVisible, onBackKey, ...panel }: PropsWithChildren<Props>) {
  return (
    <Layer isVisible={isVisible} onRequestClose={onBackKey} onBackdropPress={() => {}} style={styles.place}>
      <Panel
        key={useWindowDimensions().height} // it ignores later changes
        {...panel}
      />
    </Layer>
  );
}

function Panel({ snapPoints, initialPosition, children }: PropsWithChildren<Omit<Props, 'isVisible' | 'onBackKey'>>) {
  const windowHeight = useWindowDimensions().height;
  const paddingBottom = useBottomInset();
  const toPoints = (height: Height) =>
    typeof height === 'number' ? height : (windowHeight * Number.parseFloat(height)) / 100;
  const snapHeights = snapPoints.map(toPoints);
  const [height] = useState(() => new Animated.Value(toPoints(initialPosition)));
  const latest = useRef({ snapHeights, height: toPoints(initialPosition) });
  latest.current.snapHeights = snapHeights;

  const { panHandlers } = useMemo(() => {
    const getDraggedHeight = (dy: number) => {
      const { snapHeights, height } = latest.current;
      return Math.min(Math.max(height - dy, Math.min(...snapHeights)), Math.max(...snapHeights));
    };
    const snapToNearest = (dy: number) => {
      const draggedHeight = getDraggedHeight(dy);
      const distance = (snapHeight: number) => Math.abs(snapHeight - draggedHeight);
      const nearest = latest.current.snapHeights.reduce((a, b) => (distance(b) < distance(a) ? b : a));
      latest.current.height = nearest;
      timing(height, { toValue: nearest, duration: 200, useNativeDriver: false }).start();
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dy) > 4 && Math.abs(dy) > Math.abs(dx),
      onPanResponderMove: (_, { dy }) => height.setValue(getDraggedHeight(dy)),
      onPanResponderRelease: (_, { dy }) => snapToNearest(dy),
      onPanResponderTerminate: (_, { dy }) => snapToNearest(dy),
      onShouldBlockNativeResponder: () => false, // Android would look for a native view
    });
  }, [height]);

  return (
    // Without a native view, because the content wouldn't scroll inside one that handles the touch in React.
    <View {...panHandlers} style={styles.contents}>
      <Animated.View
        // `minHeight`, because the content may need more.
        style={[styles.panel, { minHeight: height, maxHeight: Math.max(...snapHeights), paddingBottom }]}
      >
        <View testID="sheet_handle" style={styles.tip} />
        <View style={styles.body}>{children}</View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { maxHeight: '100%' },
  contents: { display: 'contents' },
  panel: { borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: Colors.qlWhite },
  tip: {
    alignSelf: 'center',
    width: 40,
    height: 6,
    marginVertical: 8,
    borderRadius: 4,
    backgroundColor: Colors.fordGray,
  },
  body: { flexGrow: 1, flexShrink: 1 },
});
