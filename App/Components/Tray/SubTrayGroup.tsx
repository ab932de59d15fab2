import { type ReactElement, type ReactNode, useState } from 'react';
import { Easing, I18nManager, ScrollView, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Fonts, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { IS_IOS_DEVICE } from '../../Theme/device';
import { TileText } from '../Tiles/TileText';
import { TRAY_DURATIONS_MS, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

interface Props {
  cards: ReactElement[];
  description?: string;
  isVisible: boolean;
  trayAction: TrayAction;
  /** Whether `cards` contains placeholders. */
  isLoading?: boolean;
  footer?: ReactNode;
}

/** The last change. "change" hides the open sub-tray, then "switch" shows the next one. */
export type TrayAction = '' | 'open' | 'change' | 'switch' | 'close';

const FADE_DURATIONS_MS: Record<TrayAction, number> = IS_IOS_DEVICE
  ? { '': 200, open: 200, change: 150, switch: 200, close: 100 }
  : { '': 150, open: 150, change: 100, switch: 150, close: 30 };

/** Description, cards and footer of a sub-tray. */
export function SubTrayGroup({ cards, description, isVisible, trayAction, isLoading, footer }: Props) {
  const { textColor } = useTheme().colors;
  const { width } = useTraySize();
  /** When the tray opens, the cards slide in from the side after the sheet. */
  const [isEntering] = useState(trayAction === 'open' && !isLoading);
  return (
    <AnimationView
      run={isVisible && trayAction !== 'change'}
      duration={FADE_DURATIONS_MS[trayAction]}
      interpolateValues={[
        { inputRange: [0, 1], outputRange: [0, 1], effect: 'opacity' },
        { inputRange: [0, 1], outputRange: [20, 0], effect: 'translateY' },
      ]}
    >
      <TileText maxFontScale={1.4} testID="subtraySubTitle" style={[styles.description, { color: textColor }]}>
        {useTrayText()(description)}
      </TileText>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {cards.map((card, index) => (
          <AnimationView
            key={card.key}
            run
            from={isEntering ? 0 : 1}
            start={TRAY_DURATIONS_MS.sheet}
            duration={TRAY_DURATIONS_MS.cards}
            easing={Easing.out(Easing.ease)}
            interpolateValues={{
              inputRange: [0, 1],
              outputRange: [(I18nManager.isRTL ? -1 : 1) * (width + index * 142), 0],
              effect: 'translateX',
            }}
          >
            {card}
          </AnimationView>
        ))}
      </ScrollView>
      {footer && <View style={styles.footer}>{footer}</View>}
    </AnimationView>
  );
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
  cards: { paddingLeft: 15, paddingRight: 5 },
  footer: { marginTop: 16, marginBottom: 8, marginHorizontal: 15 },
});
