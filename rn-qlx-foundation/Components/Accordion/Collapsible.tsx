// Used only by the operator's other apps.
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, I18nManager, StyleSheet, View } from 'react-native';
import { useToggleAnimation } from '../animation';
import { Blink } from '../Blink';
import { translate } from '../contentTranslation';
import { Colors, Fonts, getThemeImages, Metrics, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { Icon, type ImageSource } from '../Icon';
import { AnimatedQLText } from '../QLText';
import { Accordion } from './Accordion';

export interface CollapsibleSection {
  title: string;
  icon?: ImageSource;
  iconTestID?: string;
  iconAccessibilityLabel?: string;
  content?: ReactNode;
  status?: unknown;
  disabled?: boolean;
  isBlinking?: boolean;
}

/** Status of a section without content yet. Dims its icon. */
const IDLE = 2;

interface Props {
  items?: readonly CollapsibleSection[];
  type?: 'primary' | 'secondary';
  /** Sections to open, counted from 1. A new array overrides what the user has opened. */
  activeSections?: readonly number[];
  theme?: ThemeOverrides;
}

export function Collapsible({ items = [], type = 'primary', activeSections, theme: themeOverrides }: Props) {
  const theme = useTheme(themeOverrides);
  const [openNumbers, setOpenNumbers] = useState<readonly number[]>([]);
  useEffect(() => {
    if (activeSections) setOpenNumbers(activeSections);
  }, [activeSections]);
  const toggle = (number: number) =>
    setOpenNumbers((previous) =>
      previous.includes(number) ? previous.filter((other) => other !== number) : [...previous, number],
    );

  const colorProgress = useToggleAnimation(type === 'primary', 500, false); // 0: white on a dark background, 1: dark on a light one
  const { QLDivider, textColor } = theme.colors;
  const color = colorProgress.interpolate({
    inputRange: [0, 0.85, 1],
    outputRange: [Colors.white, type === 'primary' ? textColor : Colors.white, textColor],
  });
  const borderColor = colorProgress.interpolate({
    inputRange: [0, 1],
    outputRange: [QLDivider.secondary, QLDivider.primary],
  });

  return (
    <Accordion
      sections={items}
      activeSections={openNumbers.map((number) => number - 1)}
      onPressHeader={(index) => toggle(index + 1)}
      touchableProps={({ title, disabled }) => ({ disabled, accessibilityLabel: translate(title) })}
      sectionTestID={(index) => `checkItemLayout${index}`}
      renderSectionContainerStyle={(_, index) => [
        styles.section,
        index === items.length - 1 && styles.last,
        { borderColor },
      ]}
      renderHeader={(
        { title, icon, iconTestID, iconAccessibilityLabel, status, isBlinking = false },
        index,
        isOpen,
      ) => (
        <View style={styles.heading}>
          <View style={styles.start}>
            <Blink disabled={!isBlinking}>
              <Icon
                type="animatedImage"
                name={icon}
                size={32}
                testID={iconTestID}
                accessibilityLabel={iconAccessibilityLabel}
                style={{ tintColor: color, opacity: status === IDLE ? 0.4 : 1 } as object}
              />
            </Blink>
            <AnimatedQLText i18nKey={title} testID={`checkItemTitle${index}`} style={[styles.title, { color }]} />
          </View>
          <Chevron isOpen={isOpen} index={index} image={getThemeImages(theme.name).TImages.ic_chevron_down[type]} />
        </View>
      )}
      renderContent={({ content }) => <View style={styles.content}>{content}</View>}
    />
  );
}

function Chevron({ isOpen, index, image }: { isOpen: boolean; index: number; image: ImageSource }) {
  const rotation = useToggleAnimation(isOpen, 200);
  const rotateX = rotation.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-180deg'] });
  return (
    <Animated.View
      testID={`EIOdetailsArrow${index}`}
      accessibilityLabel={String(isOpen)}
      style={{ transform: [{ perspective: 1000 }, { rotateX }] }}
    >
      <Icon name={image} size={32} />
    </Animated.View>
  );
}

const startSide = I18nManager.isRTL ? 'Right' : 'Left';

const styles = StyleSheet.create({
  section: { marginHorizontal: Metrics.mainContentPadding, paddingVertical: 15, borderTopWidth: 1 },
  last: { borderBottomWidth: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  start: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  title: { flexShrink: 1, [`margin${startSide}`]: 17, ...Fonts.type.bold, fontSize: 20 },
  content: { paddingTop: 20, [`margin${startSide}`]: 2 },
});
