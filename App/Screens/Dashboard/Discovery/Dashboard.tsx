import { type ReactNode, useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { hasNativeDriver, useAnimatedValue } from 'rn-qlx-foundation/Components/animation';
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
  const offset = useAnimatedValue({
    toValue: spaceType === 0 ? OFFSET_WITHOUT_HEADER : 0,
    duration: 400,
    useNativeDriver: hasNativeDriver,
  });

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
