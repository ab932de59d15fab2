import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Images, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { trayTexts } from '../../../Localisation/trayTexts';
import { Tab, type TabProps } from './Tab';
import { KIRU_BOTTOM, TRAY_INSET, useTraySize } from './trayMeasures';

export interface BottomBarProps {
  trayItems: TabProps[];
  isVisible: boolean;
  /** Also true while the tray closes. */
  isShown: boolean;
  activeSubTray: number;
  onPressKiru: () => void;
  trayIcon?: ReactNode;
}

/**
 * Tabs on both sides of the assistant's button. They stay visible while a sub-tray is open, so that the user can switch
 * to another one.
 */
export function BottomBar({ trayItems, isVisible, isShown, activeSubTray, onPressKiru, trayIcon }: BottomBarProps) {
  const { barHeight, kiru } = useTraySize();
  const { tintColor } = useTheme().colors;
  const half = trayItems.length / 2;
  const tabs = trayItems.map((item, index) => (
    <Tab
      {...item}
      key={item.title}
      index={index}
      isActive={index === activeSubTray}
      isVisible={isVisible}
      isShown={isShown}
      numberOfLines={half}
    />
  ));
  const circle = { width: kiru, height: kiru, borderRadius: kiru / 2 };
  return (
    <View testID="trayView" style={[styles.row, { height: barHeight }, isVisible && styles.open]}>
      {tabs.slice(0, half)}
      <View style={[styles.middle, isVisible && styles.covered, { width: 1.5 * kiru }]}>
        <AnimationView
          run={isVisible}
          duration={isVisible ? 350 : 150}
          interpolateValues={[
            { inputRange: [0, 0.5, 1], outputRange: [1, 0.5, 0], effect: 'opacity' },
            { inputRange: [0, 0.5, 1], outputRange: [0, -35, 0], effect: 'translateY' },
            { inputRange: [0, 0.5, 1], outputRange: [1, 0.5, 0], effect: 'scale' },
          ]}
          style={[styles.kiru, circle, { backgroundColor: tintColor }]}
        >
          <Pressable
            disabled={isVisible}
            aria-hidden={isVisible}
            accessibilityRole="button"
            accessibilityLabel={trayTexts.assistant}
            testID="trayKiru"
            onPress={onPressKiru}
          >
            {trayIcon ?? <Image source={Images.kiru} style={circle} />}
          </Pressable>
        </AnimationView>
      </View>
      {tabs.slice(half)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: 0,
    left: TRAY_INSET,
    right: TRAY_INSET,
    flexDirection: 'row',
    pointerEvents: 'box-none',
  },
  open: { pointerEvents: 'auto' }, // otherwise a tap beside the tabs would reach the overlay and close the tray
  // In the style sheet, because browsers ignore 'box-none' in inline styles.
  middle: { alignItems: 'center', pointerEvents: 'box-none' },
  covered: { pointerEvents: 'none' },
  kiru: { position: 'absolute', bottom: KIRU_BOTTOM },
});
