import { type ReactElement, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutRectangle,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';
import { Touchable } from './Touchable';
import { useScrollSettled } from './useScrollSettled';

interface SwipedTab {
  key: string;
  title: string;
  /** What stands below the tab. All scenes are built, and stay when another one is shown. */
  scene: ReactElement;
}

interface Props {
  tabs: readonly SwipedTab[];
  index: number;
  /** Told what the customer has chosen: pressed in the bar, or swiped to. */
  onChange: (index: number) => void;
}

/** A bar of tabs over scenes side by side, through which a finger leafs. */
export function SwipedTabs({ tabs, index, onChange }: Props) {
  return (
    <View style={styles.whole}>
      <Bar tabs={tabs} index={index} onChange={onChange} />
      <Scenes tabs={tabs} index={index} onChange={onChange} />
    </View>
  );
}

function Bar({ tabs, index, onChange }: Props) {
  const strip = useRef<ScrollView>(null);
  const [places, setPlaces] = useState<Record<number, LayoutRectangle>>({});
  const [line] = useState(() => ({ left: new Animated.Value(0), width: new Animated.Value(0) }));
  const place = places[index];
  const isPlaced = useRef(false);
  useEffect(() => {
    if (!place) return;
    strip.current?.scrollTo({ x: place.x - place.width / 2, animated: isPlaced.current });
    const duration = isPlaced.current ? 200 : 0;
    isPlaced.current = true;
    const move = Animated.parallel([
      timing(line.left, { toValue: place.x, duration, useNativeDriver: false }),
      timing(line.width, { toValue: place.width, duration, useNativeDriver: false }),
    ]);
    move.start();
    return () => move.stop();
  }, [place, line]);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={strip}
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
            onLayout={({ nativeEvent }) => setPlaces((known) => ({ ...known, [i]: nativeEvent.layout }))}
            style={styles.tab}
          >
            <Text style={[styles.title, i === index && styles.active]}>{title}</Text>
            <Text aria-hidden style={[styles.title, styles.active, styles.room]}>
              {title}
            </Text>
          </Touchable>
        ))}
        <Animated.View style={[styles.line, line]} />
      </ScrollView>
    </View>
  );
}

function Scenes({ tabs, index, onChange }: Props) {
  const { width } = useWindowDimensions();
  const pages = useRef<ScrollView>(null);
  const shown = useRef(index);
  /** The scene to which it moves by itself: those that it passes on the way weren't chosen. */
  const goal = useRef<number>(undefined);
  const contentWidth = useRef(0);
  /** While it rests, neither the keyboard nor a screen reader may enter the scenes beside the one that is shown. */
  const [isMoving, setMoving] = useState(false);

  /** The others are built while nobody waits for the first. */
  const [first] = useState(index);
  const [areAllBuilt, setAllBuilt] = useState(false);
  if (!areAllBuilt && (isMoving || index !== first)) setAllBuilt(true);
  useEffect(() => {
    const timer = setTimeout(() => setAllBuilt(true), 500);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (shown.current === index) return;
    shown.current = index;
    goal.current = index;
    pages.current?.scrollTo({ x: index * width });
  }, [index, width]);
  const settled = useScrollSettled(({ x }) => {
    const next = Math.max(0, Math.min(tabs.length - 1, Math.round(x / width)));
    if (goal.current !== undefined && goal.current !== next) {
      pages.current?.scrollTo({ x: goal.current * width }); // something has stopped it on its way
      return;
    }
    goal.current = undefined;
    setMoving(false);
    if (next === shown.current) return;
    shown.current = next;
    onChange(next);
  });
  /** A finger or a mouse wheel ends a movement that was begun by the bar. */
  const held = {
    ...settled,
    onTouchStart: () => {
      goal.current = undefined;
      setMoving(true);
      settled.onTouchStart();
    },
    onWheel: () => {
      goal.current = undefined;
    },
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      setMoving(true);
      settled.onScroll(event);
    },
  };
  return (
    <ScrollView
      ref={pages}
      horizontal
      pagingEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      {...held}
      onContentSizeChange={(newWidth) => {
        if (newWidth === contentWidth.current) return;
        contentWidth.current = newWidth;
        if (shown.current === 0) return;
        goal.current = shown.current;
        pages.current?.scrollTo({ x: shown.current * width, animated: false });
      }}
      style={styles.scenes}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ key, scene }, i) => (
        <View
          key={key}
          aria-hidden={i !== index}
          importantForAccessibility={i === index ? 'auto' : 'no-hide-descendants'}
          style={[styles.scene, { width }, i !== index && !isMoving && hidden]}
        >
          {(areAllBuilt || i === first) && scene}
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
  /** An unseen bold copy keeps the title as wide as it is when chosen: else the other tabs would move. */
  room: { height: 0, opacity: 0 },
  line: { position: 'absolute', bottom: 0, height: 3, backgroundColor: Colors.qlRed },
  scenes: { flex: 1 },
  row: { height: '100%' },
  scene: { height: '100%' },
});
