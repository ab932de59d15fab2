import { type ComponentRef, type ReactNode, type Ref, useEffect, useState } from 'react';
import { Easing, ScrollView, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Fonts, getThemeImages, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { IconButton } from 'rn-qlx-foundation/Components/IconButton';
import { QLText } from 'rn-qlx-foundation/Components/QLText';
import { useAccessibilityLabels } from '../../../Localisation/accessibilityLabels';
import { TRAY_DURATIONS_MS, TRAY_INSET, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

interface Props {
  isVisible: boolean;
  title?: string;
  content?: ReactNode;
  toggleModal: () => void;
  headingRef: Ref<ComponentRef<typeof View>>;
}

/** Title and cards of a sub-tray. Slides up over the open panel. */
export function TrayModal({ isVisible, title, content, toggleModal, headingRef }: Props) {
  const labels = useAccessibilityLabels();
  const { name, colors } = useTheme();
  const textOf = useTrayText();
  const { height, barHeight } = useTraySize();
  return (
    <View style={[styles.window, { bottom: barHeight, height: height - barHeight }, !isVisible && styles.leaving]}>
      <AnimationView
        run={isVisible}
        duration={TRAY_DURATIONS_MS.sheet}
        easing={Easing.inOut(Easing.ease)}
        interpolateValues={{ inputRange: [0, 1], outputRange: [height, 0], effect: 'translateY' }}
        style={styles.sheet}
      >
        {title && (
          <>
            <View style={[styles.space, height < SPACIOUS_HEIGHT && styles.little]} />
            <View style={styles.header}>
              <View ref={headingRef} accessible accessibilityRole="header" tabIndex={-1} style={styles.heading}>
                <QLText
                  i18nKey={textOf(title)}
                  testID="subTrayTitle"
                  style={[styles.title, { color: colors.textColor }]}
                />
              </View>
              <IconButton
                label={labels.close}
                testID="closeIcon"
                image={getThemeImages(name).ic_close}
                onPress={() => toggleModal()}
              />
            </View>
            <ScrollView tabIndex={0} alwaysBounceVertical={false} style={styles.content}>
              <AfterFirstFrame key={title}>{content}</AfterFirstFrame>
            </ScrollView>
          </>
        )}
      </AnimationView>
    </View>
  );
}

/** Renders its children one frame later, so that the panel starts moving immediately. */
function AfterFirstFrame({ children }: { children: ReactNode }) {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setReady(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isReady && children;
}

/**
 * Below this height, in points, the space above the title is always small. Otherwise it would shrink only in full tabs,
 * and the title would jump when the user switches tabs.
 */
const SPACIOUS_HEIGHT = 460;

const styles = StyleSheet.create({
  window: { position: 'absolute', left: TRAY_INSET, right: TRAY_INSET, overflow: 'hidden', pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'none' }, // ignore taps during the closing animation
  sheet: { flex: 1 },
  space: { height: 48, minHeight: 14, flexShrink: 1000 }, // shrinks first when there is little room
  little: { height: 14 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 15 },
  heading: { flexShrink: 1, outlineWidth: 0 },
  content: { flexGrow: 0 },
  title: { ...Fonts.type.bold, fontSize: 18, lineHeight: 24 },
});
