// Used only by the operator's other apps.
import { useEffect, useRef } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { createThemedStyles, Fonts, type Theme, type ThemeOverrides, useTheme } from './FoundationTheme';
import { QLText } from './QLText';
import { StepDot, type StepState } from './StepDot';

interface Step {
  i18nKey: string;
  accessibilityLabel?: string;
}

interface Props extends ViewProps {
  steps?: readonly Step[];
  /** Equals `steps.length` when all steps are done. */
  activeStepIndex?: number;
  onNextStep?: () => void;
  onPreviousStep?: () => void;
  onFinishSteps?: () => void;
  theme?: ThemeOverrides;
}

const stateOf = (position: number, current: number): StepState =>
  position < current ? 'done' : position === current ? 'current' : 'upcoming';

/** Shows the progress through the steps. The callbacks run when `activeStepIndex` changes by one. */
export function Stepper({
  steps = [],
  activeStepIndex = 0,
  onNextStep,
  onPreviousStep,
  onFinishSteps,
  style,
  theme: themeOverrides,
  ...rest
}: Props) {
  const theme = useTheme(themeOverrides);
  const styles = stepperStyles(theme);
  const callbacksRef = useRef({ onNextStep, onPreviousStep, onFinishSteps, count: steps.length });
  callbacksRef.current = { onNextStep, onPreviousStep, onFinishSteps, count: steps.length };
  const previousIndexRef = useRef<number>(undefined);
  useEffect(() => {
    const { count, ...callbacks } = callbacksRef.current;
    const previousIndex = previousIndexRef.current;
    previousIndexRef.current = activeStepIndex;
    if (previousIndex === undefined) return;
    if (activeStepIndex === previousIndex + 1) callbacks.onNextStep?.();
    if (activeStepIndex === previousIndex - 1) callbacks.onPreviousStep?.();
    if (previousIndex === count - 1 && activeStepIndex === count) callbacks.onFinishSteps?.();
  }, [activeStepIndex]);

  return (
    <View {...rest} style={[styles.box, style]}>
      <View style={styles.row}>
        {steps.map(({ i18nKey }, position) => (
          <StepMark key={i18nKey} position={position} count={steps.length} current={activeStepIndex} theme={theme} />
        ))}
      </View>
      <View style={[styles.row, styles.titles]}>
        {steps.map((step, position) => (
          <View key={step.i18nKey} style={styles.share}>
            <QLText {...step} style={[styles.title, styles[stateOf(position, activeStepIndex)]]} />
          </View>
        ))}
      </View>
    </View>
  );
}

interface MarkProps {
  position: number;
  count: number;
  current: number;
  theme: Theme;
}

/** A dot, with half of the line to each of its neighbours. */
function StepMark({ position, count, current, theme }: MarkProps) {
  const { activeTabColorTwo, inActiveDot } = theme.colors;
  const line = (isShown: boolean, isActive: boolean) => (
    <View style={{ flex: 1, height: isShown ? 1 : 0, backgroundColor: isActive ? activeTabColorTwo : inActiveDot }} />
  );
  return (
    <View style={markRow}>
      {line(position > 0, position <= current)}
      <StepDot state={stateOf(position, current)} color={activeTabColorTwo} upcomingColor={inActiveDot} />
      {line(position < count - 1, position < current)}
    </View>
  );
}

const markRow = { flex: 1, flexDirection: 'row', alignItems: 'center', height: 24 } as const;

const stepperStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    box: { marginTop: 30, marginBottom: 20 },
    row: { flexDirection: 'row' },
    titles: { marginTop: 10 },
    share: { flex: 1, alignItems: 'center' },
    title: { fontSize: 16.6, textAlign: 'center' },
    done: { color: colors.headerTitleColor },
    current: { ...Fonts.type.bold, left: -1, top: Platform.OS === 'ios' ? -4 : 0, color: colors.headerTitleColor },
    upcoming: { color: colors.textColorTwo },
  }),
);
