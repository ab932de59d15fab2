import { type PropsWithChildren, type ReactElement, useRef, useState } from 'react';
import { Animated, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useToggleAnimation } from 'rn-qlx-foundation/Components/animation';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useScrollSettled } from 'rn-qlx-foundation/Components/useScrollSettled';
import { Dots } from '../../Components/Controls/Dots';
import { IconButton } from '../../Components/Controls/IconButton';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

interface Props<T> {
  data: T[];
  width: number;
  itemWidth: number;
  renderItem: (item: T) => ReactElement;
  onIndexChange?: (index: number) => void;
}

/** Slides of the same width that snap to the centre, with arrows and dots. */
export function Carousel<T>({ data, width, itemWidth, renderItem, onIndexChange }: Props<T>) {
  const [index, setIndex] = useState(0);
  const scrollRef = useRef<ScrollView>(null);
  const last = data.length - 1;
  const updateIndex = (next: number) => {
    if (next === index) return;
    setIndex(next);
    onIndexChange?.(next);
  };
  const labels = useAccessibilityLabels();
  const scrollHandlers = useScrollSettled(({ x }) =>
    updateIndex(Math.max(0, Math.min(last, Math.round(x / itemWidth)))),
  );
  const scrollToIndex = (next: number) => {
    scrollRef.current?.scrollTo({ x: next * itemWidth });
    updateIndex(next);
  };

  return (
    <View style={{ width }}>
      <View>
        <ScrollView
          ref={scrollRef}
          horizontal
          importantForAccessibility="no-hide-descendants" // for TalkBack: the images have no names
          showsHorizontalScrollIndicator={false}
          tabIndex={0}
          snapToInterval={itemWidth}
          decelerationRate="fast"
          {...scrollHandlers}
          style={Platform.OS === 'web' && webSnap.list}
          contentContainerStyle={{ paddingHorizontal: (width - itemWidth) / 2 }}
        >
          {data.map((item, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: slides are identified by their position
            <View key={position} style={[{ width: itemWidth }, Platform.OS === 'web' && webSnap.item]}>
              <Slide isActive={position === index}>{renderItem(item)}</Slide>
            </View>
          ))}
        </ScrollView>
        {index > 0 && (
          <IconButton
            label={labels.previous}
            onPress={() => scrollToIndex(index - 1)}
            style={[styles.arrow, styles.previous]}
          >
            <LineGlyph name="arrow-left" color={Colors.qlMineshaft} />
          </IconButton>
        )}
        {index < last && (
          <IconButton label={labels.next} onPress={() => scrollToIndex(index + 1)} style={[styles.arrow, styles.next]}>
            <LineGlyph name="arrow-right" color={Colors.qlMineshaft} />
          </IconButton>
        )}
      </View>
      <View
        accessible
        accessibilityRole="image"
        style={styles.dots}
        accessibilityLabel={`${index + 1} / ${data.length}`}
      >
        <Dots count={data.length} activeIndex={index} />
      </View>
    </View>
  );
}

function Slide({ isActive, children }: PropsWithChildren<{ isActive: boolean }>) {
  const activeProgress = useToggleAnimation(isActive, 150);
  const opacity = activeProgress.interpolate({ inputRange: [0, 1], outputRange: [0.3, 1] });
  const scale = activeProgress.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] });
  return <Animated.View style={{ opacity, transform: [{ scale }] }}>{children}</Animated.View>;
}

// react-native-web doesn't support `snapToInterval`, so the browser snaps the slides.
const webSnap = {
  list: { scrollSnapType: 'x mandatory' } as object,
  item: { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as object,
};

const styles = StyleSheet.create({
  arrow: { position: 'absolute', top: '50%', marginTop: -22 },
  previous: { left: 4 },
  next: { right: 4 },
  dots: { alignItems: 'center', padding: 8 },
});
