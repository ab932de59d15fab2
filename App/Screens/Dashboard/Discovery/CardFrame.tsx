import { type ComponentType, type Ref, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FoundationTheme, ShimmerPlaceholder } from 'rn-qlx-foundation';
import type { ShimmerRow, ShimmerSettings } from 'rn-qlx-foundation/Components/shimmerConfig';
import { Touchable } from '../../../Components/Controls/Touchable';
import { Spacing, surface } from '../../../Theme/AppTheme';
import { useImageFailure } from '../useImageFailure';
import type { CardInstance, CardLifecycle } from './types';

interface Props {
  componentName?: string;
  // biome-ignore lint/suspicious/noExplicitAny: each card has its own props
  content?: ComponentType<any>;
  type?: keyof typeof boxes;
  style?: StyleProp<ViewStyle>;
  isLoading?: boolean;
  loadingConfig?: readonly ShimmerRow[];
  shimmerPlaceholderConfig?: ShimmerSettings;
  /** `data` contains the additional fields. */
  onPressCard?: (componentName: string | undefined, data: object) => void;
  /** Test ID. */
  accessibilityLabel?: string;
  /** The actual accessibility label. */
  screenReaderLabel?: string;
  ref?: Ref<CardInstance>;
  /** Additional fields, passed to `content`. */
  [field: string]: unknown;
}

/** Frame of a card in the discovery section. Disappears while the card has no image. */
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
  const [isEmpty, reportEmpty] = useImageFailure();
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
        onEmpty={reportEmpty}
      />
    </Touchable>
  );
}

const boxes = StyleSheet.create({
  discover: { ...surface, padding: 0, borderRadius: 10 },
  /** These cards have their own corners and shadows. */
  discover_fixed_component: { width: '100%', aspectRatio: 1 },
});
const styles = StyleSheet.create({
  card: { marginTop: Spacing.page },
  placeholder: { height: 200, borderRadius: 6, overflow: 'hidden' },
});
