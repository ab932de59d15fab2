import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { LastUpdatedLabel, type LastUpdatedLabelProps } from './LastUpdatedLabel';

export interface DashboardProps extends Partial<LastUpdatedLabelProps> {
  mainCards?: ReactNode;
  discover?: ReactNode;
  /** Time between automatic refreshes, in ms. */
  refreshInterval?: number;
  /** 0 moves the content up, for screens without a header. */
  spaceType?: number;
}

const OFFSET_WITHOUT_HEADER = -60;

export function Dashboard({ mainCards, discover, refreshInterval, spaceType, onRefresh, ...label }: DashboardProps) {
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    timing(offset, {
      toValue: spaceType === 0 ? OFFSET_WITHOUT_HEADER : 0,
      duration: 400,
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  }, [offset, spaceType]);

  const initialProps = useRef({ onRefresh, refreshInterval });
  useEffect(() => {
    const { onRefresh: refresh, refreshInterval: interval } = initialProps.current;
    if (!refresh || !interval) return;
    // Ignore errors, because the next refresh follows soon.
    const timer = setInterval(() => refresh().catch(() => {}), interval);
    return () => clearInterval(timer);
  }, []);

  return (
    <Animated.View style={{ transform: [{ translateY: offset }] }}>
      {mainCards}
      {onRefresh && <LastUpdatedLabel {...label} onRefresh={onRefresh} />}
      {discover}
    </Animated.View>
  );
}
