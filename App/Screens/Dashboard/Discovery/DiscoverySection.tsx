import { type ReactNode, type Ref, type RefObject, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { contentTranslation, FoundationTheme } from 'rn-qlx-foundation';
import { CompactText } from '../../../Components/Controls/CompactText';
import { typography } from '../../../Theme/AppTheme';
import type { ScrollArea } from './scrollArea';
import type { CardInstance } from './types';
import { useCardsInView } from './useCardsInView';

interface Props {
  title: string;
  /** Rendered items, at the same indexes as in `cardsRefs`. */
  dashboardDiscover: ReactNode[];
  cardsRefs: RefObject<(CardInstance | null)[]>;
  /** Scroll area around the section. Without it, visibility isn't updated while the user scrolls. */
  scrollArea?: ScrollArea;
  setDiscoverRef?: Ref<View>;
  /** Whether the screen is focused. Its cards pause while it isn't. */
  isCurrentScreen?: boolean;
  isBackground?: boolean;
}

/** Cards and lists that are notified when they become visible or hidden. */
export function DiscoverySection({
  title,
  dashboardDiscover,
  cardsRefs,
  scrollArea,
  setDiscoverRef,
  isCurrentScreen = false,
  isBackground = false,
}: Props) {
  const { colors } = FoundationTheme.useTheme();
  const itemViewsRef = useRef<(View | null)[]>([]);
  const visibleIndexes = useCardsInView(cardsRefs, itemViewsRef, dashboardDiscover.length, scrollArea);

  const wasCurrent = useRef(isCurrentScreen);
  useEffect(() => {
    const isNew = isCurrentScreen && !wasCurrent.current;
    const hasLeft = !isCurrentScreen && wasCurrent.current;
    wasCurrent.current = isCurrentScreen;
    if (!isCurrentScreen && !hasLeft) return;
    const isActive = isNew || (isCurrentScreen && !isBackground);
    for (const index of visibleIndexes) {
      if (isActive) cardsRefs.current[index]?.init?.();
      else cardsRefs.current[index]?.dispose?.();
    }
  });

  return (
    <View ref={setDiscoverRef}>
      <CompactText
        maxFontScale={2}
        accessibilityRole="header"
        testID="DBdiscoverTitle"
        style={[typography.title, { color: colors.headerTitleColor }]}
      >
        {contentTranslation.translate(title)}
      </CompactText>
      {dashboardDiscover.map((item, position) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: items are identified by their position
          key={position}
          collapsable={false}
          ref={(view) => {
            itemViewsRef.current[position] = view;
          }}
        >
          {item}
        </View>
      ))}
    </View>
  );
}
