import { type ReactElement, type ReactNode, useEffect, useMemo, useRef } from 'react';
import { Easing, FlatList, I18nManager, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Fonts, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { CompactText } from '../../../Components/Controls/CompactText';
import type { SubTrayItem } from '../../../Customer/trayContent';
import { IS_IOS_DEVICE } from '../../../Theme/device';
import { Loading } from './Loading';
import { TRAY_DURATIONS_MS, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

interface Props {
  items: SubTrayItem[];
  renderCard: (item: SubTrayItem, index: number) => ReactElement;
  description?: string;
  isVisible: boolean;
  trayAction: TrayAction;
  /** Shows placeholders instead of the items. */
  isLoading?: boolean;
  footer?: ReactNode;
}

/**
 * The tray's last action. To switch between sub-trays, "change" hides the open one, then "switch" shows the next one.
 */
export type TrayAction = '' | 'open' | 'change' | 'switch' | 'close';

const FADE_DURATIONS_MS: Record<TrayAction, number> = IS_IOS_DEVICE
  ? { '': 200, open: 200, change: 150, switch: 200, close: 100 }
  : { '': 150, open: 150, change: 100, switch: 150, close: 30 };

/** Width of a card with its margin. */
const CARD_WIDTH = 152;
const LEFT_INSET = 15;

/**
 * Description, cards and footer of a sub-tray. Cards are rendered as they scroll into view, because a company may have
 * hundreds of lines.
 */
export function SubTrayGroup({
  items,
  renderCard,
  description,
  isVisible,
  trayAction,
  isLoading = false,
  footer,
}: Props) {
  const { textColor } = useTheme().colors;
  const { width } = useTraySize();
  const cards = useStableOrder(isLoading ? NONE : items);
  // When the tray opens, the first cards slide in. Those that are rendered later must already be in place.
  const isEntering = useRef(trayAction === 'open' && !isLoading);
  useEffect(() => {
    isEntering.current = false;
  }, []);
  return (
    <AnimationView
      run={isVisible && trayAction !== 'change'}
      duration={FADE_DURATIONS_MS[trayAction]}
      interpolateValues={[
        { inputRange: [0, 1], outputRange: [0, 1], effect: 'opacity' },
        { inputRange: [0, 1], outputRange: [20, 0], effect: 'translateY' },
      ]}
    >
      <CompactText maxFontScale={1.4} testID="subtraySubTitle" style={[styles.description, { color: textColor }]}>
        {useTrayText()(description)}
      </CompactText>
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cards}
        data={cards}
        keyExtractor={({ itemTitle }, index) => `${itemTitle} ${index}`}
        getItemLayout={(_, index) => ({ length: CARD_WIDTH, offset: LEFT_INSET + CARD_WIDTH * index, index })}
        ListEmptyComponent={isLoading ? Loading : undefined}
        renderItem={({ item, index }) => (
          <AnimationView
            run
            from={isEntering.current ? 0 : 1}
            start={TRAY_DURATIONS_MS.sheet}
            duration={TRAY_DURATIONS_MS.cards}
            easing={Easing.out(Easing.ease)}
            interpolateValues={{
              inputRange: [0, 1],
              outputRange: [(I18nManager.isRTL ? -1 : 1) * (width + index * 142), 0],
              effect: 'translateX',
            }}
          >
            {renderCard(item, index)}
          </AnimationView>
        )}
      />
      {footer && <View style={styles.footer}>{footer}</View>}
    </AnimationView>
  );
}

const NONE: SubTrayItem[] = [];

/** Puts cards that load while the tray is open at the end, so that no other card moves under the user's finger. */
function useStableOrder(items: SubTrayItem[]) {
  const positions = useRef(new Map<string, number>()).current;
  return useMemo(() => {
    const getKey = ({ itemTitle, itemSubTitle }: SubTrayItem) => `${itemTitle} ${itemSubTitle}`;
    for (const key of items.map(getKey)) if (!positions.has(key)) positions.set(key, positions.size);
    const getPosition = (item: SubTrayItem) => positions.get(getKey(item)) ?? 0;
    return [...items].sort((one, other) => getPosition(one) - getPosition(other));
  }, [items, positions]);
}

const styles = StyleSheet.create({
  description: {
    fontFamily: Fonts.type.QuorvelLt,
    fontSize: 25,
    lineHeight: 30,
    marginTop: 18,
    marginBottom: 16,
    marginHorizontal: 15,
  },
  cards: { paddingLeft: LEFT_INSET, paddingRight: 5 },
  footer: { marginTop: 16, marginBottom: 8, marginHorizontal: 15 },
});
