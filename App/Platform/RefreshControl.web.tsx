// Replaces react-native-web's RefreshControl, which does nothing (see metro.config.js).
import { type PropsWithChildren, type TouchEvent, useRef, useState } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { labels } from 'rn-qlx-foundation/Components/labels';

/** Distance in points that the user must pull to refresh. The spinner moves half as far. */
const REFRESH_DISTANCE = 120;

interface Point {
  pageX: number;
  pageY: number;
}

/** Wraps a scroll view, and refreshes when the user pulls its content down from the top. */
export default function RefreshControl({
  onRefresh,
  refreshing,
  enabled = true,
  style,
  children,
}: PropsWithChildren<RefreshControlProps>) {
  /** Where the touch started. Undefined if the user scrolls or swipes sideways instead. */
  const start = useRef<Point>(undefined);
  const [pullDistance, setPullDistance] = useState(0);

  const handleTouchStart = ({ currentTarget, touches }: TouchEvent) => {
    const isAtTop = (currentTarget.firstElementChild?.scrollTop ?? 0) <= 0;
    start.current = enabled && !refreshing && isAtTop ? touches[0] : undefined;
  };
  const handleTouchMove = ({ touches }: TouchEvent) => {
    if (!start.current) return;
    const { pageX, pageY } = touches[0];
    const distance = pageY - start.current.pageY;
    if (pullDistance === 0 && distance < Math.abs(pageX - start.current.pageX)) start.current = undefined;
    else setPullDistance(Math.max(0, Math.min(REFRESH_DISTANCE, distance)));
  };
  const handleTouchEnd = ({ changedTouches }: TouchEvent) => {
    // Don't use `pullDistance` here, because it may not be up to date yet.
    if (start.current && changedTouches[0].pageY - start.current.pageY >= REFRESH_DISTANCE) onRefresh?.();
    setPullDistance(0);
    start.current = undefined;
  };

  const touchHandlers = {
    onTouchStart: handleTouchStart,
    onTouchMove: handleTouchMove,
    onTouchEnd: handleTouchEnd,
    onTouchCancel: () => setPullDistance(0),
  };
  return (
    <View {...(touchHandlers as object)} style={style}>
      {children}
      {(pullDistance > 0 || refreshing) && (
        <View
          style={[
            styles.spinner,
            { transform: [{ translateY: refreshing ? REFRESH_DISTANCE / 2 : pullDistance / 2 }] },
          ]}
        >
          <ActivityIndicator
            aria-label={labels.loading}
            color="#e60000"
            animating={refreshing || pullDistance === REFRESH_DISTANCE}
            hidesWhenStopped={false}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: {
    position: 'absolute',
    top: -40,
    alignSelf: 'center',
    padding: 8,
    borderRadius: 18,
    backgroundColor: '#ffffff',
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
});
