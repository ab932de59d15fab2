import { type ReactElement, startTransition, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutRectangle,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';
import { useDelayedCall } from 'rn-qlx-foundation/Components/useDelayedCall';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { useScrollSettled } from 'rn-qlx-foundation/Components/useScrollSettled';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { Touchable } from './Touchable';

interface SwipeableTab {
  key: string;
  title: string;
  /** Tab content. Stays mounted when another tab is shown. */
  scene: ReactElement;
}

interface Props {
  tabs: readonly SwipeableTab[];
  index: number;
  /** Called when the user taps a tab or swipes to it, not when `index` changes. */
  onChange: (index: number) => void;
}

/** Tab bar above the tabs' content, which the user can also swipe through. */
export function SwipeableTabs({ tabs, index, onChange }: Props) {
  return (
    <View style={styles.whole}>
      <TabBar tabs={tabs} index={index} onChange={onChange} />
      <Scenes tabs={tabs} index={index} onChange={onChange} />
    </View>
  );
}

function TabBar({ tabs, index, onChange }: Props) {
  const scrollRef = useRef<ScrollView>(null);
  const tabLayouts = useRef<LayoutRectangle[]>([]).current;
  const [underline] = useState(() => ({ left: new Animated.Value(0), width: new Animated.Value(0) }));
  const isPositionedRef = useRef(false);
  /** `onLayout` may call the handler of an earlier render, so it can't rely on `index`. */
  const activeIndexRef = useRef(index);
  const showActiveTab = () => {
    const layout = tabLayouts[activeIndexRef.current];
    if (!layout) return;
    scrollRef.current?.scrollTo({ x: layout.x - layout.width / 2, animated: isPositionedRef.current });
    const duration = isPositionedRef.current ? 200 : 0;
    isPositionedRef.current = true;
    timing(underline.left, { toValue: layout.x, duration, useNativeDriver: false }).start();
    timing(underline.width, { toValue: layout.width, duration, useNativeDriver: false }).start();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when another tab is selected
  useEffect(() => {
    activeIndexRef.current = index;
    showActiveTab();
  }, [index]);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={scrollRef}
        horizontal
        accessibilityRole="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabs}
      >
        {tabs.map(({ key, title }, i) => (
          <Touchable
            key={key}
            accessibilityRole="tab"
            aria-selected={i === index}
            onPress={() => i !== index && onChange(i)}
            onLayout={({ nativeEvent }) => {
              tabLayouts[i] = nativeEvent.layout;
              if (i === activeIndexRef.current) showActiveTab();
            }}
            style={styles.tab}
          >
            <Text style={[styles.title, i === index && styles.active]}>{title}</Text>
            <Text aria-hidden style={[styles.title, styles.active, styles.room]}>
              {title}
            </Text>
          </Touchable>
        ))}
        <Animated.View testID="underline" style={[styles.line, underline]} />
      </ScrollView>
    </View>
  );
}

function Scenes({ tabs, index, onChange }: Props) {
  const width = useScreenWidth();
  const scrollRef = useRef<ScrollView>(null);
  const shownIndexRef = useRef(index);
  /** Target of an automatic scroll. The tabs that it passes on the way weren't selected by the user. */
  const targetIndexRef = useRef<number>(undefined);
  const contentWidth = useRef(0);
  /** At rest, the other tabs are hidden, so that neither the keyboard nor a screen reader can reach them. */
  const [isMoving, setMoving] = useState(false);

  /** Tabs are mounted when they are selected, and the tabs in between with them, because the content scrolls past. */
  const [firstMounted, setFirstMounted] = useState(index);
  const [lastMounted, setLastMounted] = useState(index);
  const mountTabs = (first: number, last: number) => {
    setFirstMounted((previous) => Math.min(previous, first));
    setLastMounted((previous) => Math.max(previous, last));
  };
  if (index < firstMounted || index > lastMounted) mountTabs(index, index);
  /**
   * Called when the user may start to swipe, and otherwise after a second, because some tabs load their content when they
   * are mounted. Doesn't delay what the touch is meant for.
   */
  const mountAll = () => startTransition(() => mountTabs(0, tabs.length - 1));
  useDelayedCall(mountAll);

  useEffect(() => {
    if (shownIndexRef.current === index) return;
    shownIndexRef.current = index;
    targetIndexRef.current = index;
    scrollRef.current?.scrollTo({ x: index * width });
  }, [index, width]);
  const settleHandlers = useScrollSettled(({ x }) => {
    const next = Math.max(0, Math.min(tabs.length - 1, Math.round(x / width)));
    if (targetIndexRef.current !== undefined && targetIndexRef.current !== next) {
      scrollRef.current?.scrollTo({ x: targetIndexRef.current * width }); // resume a scroll that was interrupted
      return;
    }
    targetIndexRef.current = undefined;
    setMoving(false);
    if (next === shownIndexRef.current) return;
    shownIndexRef.current = next;
    onChange(next);
  });
  /** A touch or the mouse wheel cancels an automatic scroll. */
  const scrollHandlers = {
    ...settleHandlers,
    onTouchStart: () => {
      targetIndexRef.current = undefined;
      setMoving(true);
      mountAll();
      settleHandlers.onTouchStart();
    },
    onWheel: () => {
      targetIndexRef.current = undefined;
      mountAll();
    },
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      setMoving(true);
      settleHandlers.onScroll(event);
    },
  };
  return (
    <ScrollView
      ref={scrollRef}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      {...scrollHandlers}
      onContentSizeChange={(newWidth) => {
        if (newWidth === contentWidth.current) return;
        contentWidth.current = newWidth;
        if (shownIndexRef.current === 0) return;
        targetIndexRef.current = shownIndexRef.current;
        scrollRef.current?.scrollTo({ x: shownIndexRef.current * width, animated: false });
      }}
      style={[styles.scenes, useBottomEdgeStyle()]}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ key, scene }, i) => (
        <View
          key={key}
          aria-hidden={i !== index}
          importantForAccessibility={i === index ? 'auto' : 'no-hide-descendants'}
          style={[styles.scene, { width }, i !== index && !isMoving && hidden]}
        >
          {i >= firstMounted && i <= lastMounted && scene}
        </View>
      ))}
    </ScrollView>
  );
}

const hidden = Platform.OS === 'web' && ({ visibility: 'hidden' } as object);

const styles = StyleSheet.create({
  whole: { flex: 1 },
  bar: { borderBottomWidth: 1, borderBottomColor: Colors.qlLilyWhite, backgroundColor: Colors.qlWhite },
  tabs: { minWidth: '100%' },
  tab: {
    flexGrow: 1,
    minWidth: 100,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
  },
  title: { ...typography.body, color: Colors.qlSteel },
  active: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
  /** Invisible bold copy that keeps the title as wide as when it is selected. Otherwise the other tabs would move. */
  room: { height: 0, opacity: 0 },
  line: { position: 'absolute', bottom: 0, height: 3, backgroundColor: Colors.qlRed },
  scenes: { flex: 1 },
  row: { height: '100%' },
  scene: { height: '100%' },
});
