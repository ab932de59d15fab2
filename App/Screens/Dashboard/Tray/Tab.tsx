import { type ComponentRef, memo, type RefObject, use, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { createCollapsedProps } from 'rn-qlx-foundation/Components/collapsedState';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { Icon, type ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { useIsLayerOpen } from 'rn-qlx-foundation/Components/openLayers';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { useAccidentalPressGuard } from 'rn-qlx-foundation/Components/useAccidentalPressGuard';
import { moveScreenReader } from '../../../Platform/accessibility';
import { Badge, getBadgeSize } from './Badge';
import { TRAY_DURATIONS_MS, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

export interface TabProps {
  title: string;
  icon?: ImageSource;
  notification?: number;
  onPress: () => void;
}

interface Props extends TabProps {
  index: number;
  /** Whether this tab's sub-tray is open. */
  isActive: boolean;
  /** Whether any sub-tray is open. */
  isVisible: boolean;
  /** Also true while the tray closes. */
  isShown: boolean;
  numberOfLines: number;
}

export function Tab({
  index,
  title,
  icon,
  notification = 0,
  onPress,
  isActive,
  isVisible,
  isShown,
  numberOfLines,
}: Props) {
  const { barHeight } = useTraySize();
  const isMultiline = numberOfLines > 1;
  // The same for all tabs, so that the icons line up even if only some titles need two lines.
  const paddingTop = (barHeight - ICON - numberOfLines * getLineHeight(isMultiline)) / (isMultiline ? 4 : 2);
  const name = useTrayText()(title);
  // The second tap of a double tap would close the tray.
  const { isOpen, ...guard } = useAccidentalPressGuard(`${isActive}`, onPress);
  useScreenReaderReturn(guard.ref, isActive, isVisible);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={notification ? `${name}, ${notification}` : name}
      aria-expanded={isActive}
      {...createCollapsedProps(isActive)}
      testID={`trayItem${index}`}
      {...guard}
      style={({ pressed }) => [
        styles.tab,
        { paddingTop },
        pressed && styles.pressed,
        isActive && !isOpen && styles.closed,
      ]}
    >
      <Content title={name} {...{ index, icon, notification, isActive, isVisible, isShown, numberOfLines }} />
    </Pressable>
  );
}

/** Moves the screen reader back to the tab whose sub-tray was open, once nothing covers it any more. */
function useScreenReaderReturn(
  tab: RefObject<ComponentRef<typeof View> | null>,
  isActive: boolean,
  isTrayOpen: boolean,
) {
  const isCovered = use(IsCoveredContext);
  const isLayerOpen = useIsLayerOpen();
  const isCurrent = useRef(false);
  useEffect(() => {
    if (isTrayOpen) isCurrent.current = isActive;
    if (isTrayOpen || isCovered || isLayerOpen || !isCurrent.current) return;
    const timer = setTimeout(() => {
      isCurrent.current = false;
      if (tab.current) moveScreenReader(tab.current);
    }, TRAY_DURATIONS_MS.panel.closing);
    return () => clearTimeout(timer);
  }, [tab, isActive, isTrayOpen, isCovered, isLayerOpen]);
}

/** A separate component, because the guard often re-renders the tab. */
const Content = memo(function Content({
  index,
  title,
  icon,
  notification = 0,
  isActive,
  isVisible,
  isShown,
  numberOfLines,
}: Omit<Props, 'onPress'>) {
  const { inactiveTrayItemColor, activeTabColorTwo } = useTheme().colors;
  const fontScale = useFontSizeFactor(1.1);
  const isMultiline = numberOfLines > 1;
  const fontSize = isMultiline ? 12.5 : 13.5;
  const lineHeight = getLineHeight(isMultiline);
  const highlight = { run: isActive, duration: 100 };
  return (
    <>
      <View>
        <Icon testID={`trayItemIcon${index}`} name={icon} size={ICON} style={{ tintColor: inactiveTrayItemColor }} />
        {isShown && (
          <AnimationView {...highlight} effect="opacity" style={styles.active}>
            <Icon name={icon} size={ICON} style={{ tintColor: activeTabColorTwo }} />
          </AnimationView>
        )}
        {notification > 0 && !isVisible && (
          <Badge text={String(notification)} containerStyle={{ left: 18, width: getBadgeSize(notification) }} />
        )}
      </View>
      <AnimationView
        type="text"
        testID={`trayItemTitle${index}`}
        numberOfLines={numberOfLines}
        style={[styles.title, { fontSize: fontSize * fontScale, lineHeight: lineHeight * fontScale }]}
        {...highlight}
        interpolateValues={{
          inputRange: [0, 1],
          outputRange: [inactiveTrayItemColor, activeTabColorTwo],
          effect: 'color',
        }}
        {...{ localize: false, i18nKey: title }}
      />
    </>
  );
});

const getLineHeight = (isMultiline: boolean) => (isMultiline ? 14 : 15);

const ICON = 29;

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center' },
  pressed: { opacity: 0.5 },
  closed: { pointerEvents: 'none' },
  active: { position: 'absolute' },
  title: { paddingHorizontal: 4, textAlign: 'center' },
});
