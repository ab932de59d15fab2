import { type ComponentType, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FoundationTheme, ShimmerPlaceholder } from 'rn-qlx-foundation';
import type { ShimmerRow, ShimmerSettings } from 'rn-qlx-foundation/Components/shimmerConfig';
import { Spacing, surface } from '../../Theme/AppTheme';
import { Touchable } from '../Controls/Touchable';
import type { CardInstance, CardLifecycle } from './types';

interface Props {
  componentName?: string;
  // biome-ignore lint/suspicious/noExplicitAny: each card knows its own fields
  content?: ComponentType<any>;
  type?: keyof typeof boxes;
  style?: StyleProp<ViewStyle>;
  isLoading?: boolean;
  loadingConfig?: readonly ShimmerRow[];
  shimmerPlaceholderConfig?: ShimmerSettings;
  /** Is told the card's name and the fields of its data. */
  onPressCard?: (componentName: string | undefined, data: object) => void;
  /** Names the card to tests. */
  accessibilityLabel?: string;
  /** What the screen reader says. */
  screenReaderLabel?: string;
  ref?: Ref<CardInstance>;
  /** Further fields of the card's data. */
  [field: string]: unknown;
}

/** The box of a card in the discovery section. One that has nothing to show takes no room. */
export function CardFrame({
  componentName,
  content: Content,
  type = 'discover',
  style,
  isLoading = false,
  loadingConfig,
  shimmerPlaceholderConfig,
  onPressCard,
  accessibilityLabel,
  screenReaderLabel,
  ref,
  ...data
}: Props) {
  const { colors } = FoundationTheme.useTheme();
  const [isEmpty, setEmpty] = useState(false);
  const card = useRef<CardLifecycle>(null);
  const parallax = useRef<Pick<CardInstance, 'onScroll'>>(null);
  useImperativeHandle(ref, () => ({
    init: () => componentName && card.current?.init?.(),
    dispose: () => componentName && card.current?.dispose?.(),
    onScroll: (offset) => parallax.current?.onScroll?.(offset),
  }));
  if (isEmpty) return null;
  if (isLoading || !Content)
    return (
      <View testID={accessibilityLabel} style={[styles.card, !isLoading && boxes[type], style]}>
        <View style={[styles.placeholder, { backgroundColor: colors.cardBackgroundColor }]}>
          <ShimmerPlaceholder config={loadingConfig} shimmerPlaceholderConfig={shimmerPlaceholderConfig} />
        </View>
      </View>
    );
  return (
    <Touchable
      onPress={() => onPressCard?.(componentName, data)}
      accessibilityLabel={screenReaderLabel}
      testID={accessibilityLabel}
      style={[styles.card, boxes[type], style]}
    >
      <Content
        {...data}
        ref={card}
        setParallaxRef={(listener: Pick<CardInstance, 'onScroll'>) => {
          parallax.current = listener;
        }}
        onEmpty={() => setEmpty(true)}
      />
    </Touchable>
  );
}

const boxes = StyleSheet.create({
  discover: { ...surface, padding: 0, borderRadius: 10 },
  /** Its cards have corners and shadows of their own. */
  discover_fixed_component: { aspectRatio: 1 },
});
const styles = StyleSheet.create({
  card: { marginTop: Spacing.page },
  placeholder: { height: 200, borderRadius: 6, overflow: 'hidden' },
});
