// Used only by the operator's other apps.
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Accordion, type AccordionProps } from '../Accordion/Accordion';
import { createThemedStyles, type ThemeOverrides, useTheme } from '../FoundationTheme';
import { TimelineEvents } from './TimelineEvents';
import { TimelineStepHeader } from './TimelineStepHeader';

export { TimelineEvents };

export const StepStatuses = { NEW: 'NEW', SKIPPED: 'SKIPPED', COMPLETED: 'COMPLETED' } as const;
export type StepStatus = (typeof StepStatuses)[keyof typeof StepStatuses];

export interface TimelineStep {
  status?: StepStatus;
  [field: string]: unknown;
}

export interface StepBodyProps {
  step: TimelineStep;
  index: number;
  isActive: boolean;
  isFinalStep: boolean;
  onNextStep: () => void;
  onSkipStep: () => void;
  onPreviousStep: () => void;
  additionalProps: object;
  stepsImages?: object;
}

interface Handle {
  startTimeLine: () => void;
}

interface Props extends Pick<AccordionProps<TimelineStep>, 'onPressHeader' | 'touchableProps'> {
  /** Only read on mount. After that, the component keeps each step's status itself. */
  steps: readonly TimelineStep[];
  initialActiveSections?: readonly number[];
  onStart?: () => void;
  onStepUpdate?: (step: TimelineStep, index: number, status: StepStatus) => void;
  onTimeLineFinish?: () => void;
  renderSectionTitle?: (step: TimelineStep, index: number, isActive: boolean) => ReactNode;
  renderStepBody: (props: StepBodyProps) => ReactNode;
  renderStepTitle?: (step: TimelineStep, isActive: boolean) => ReactNode;
  /** Name of the field that contains a step's title. */
  stepTitlePropName?: string;
  /** Name of the field that is used as a step's test ID. */
  accessibilityLabelPropName?: string;
  stepTitleContainerStyle?: StyleProp<ViewStyle>;
  stepBodyProps?: object;
  stepsImages?: object;
  getActiveSectionYPosition?: (y: number | undefined) => void;
  containerStyle?: StyleProp<ViewStyle>;
  theme?: ThemeOverrides;
  ref?: Ref<Handle>;
}

/** Steps below each other. The body of a step completes it, skips it or goes back. */
export function DynamicTimeLine({
  steps: initialSteps,
  initialActiveSections = [],
  onStart,
  onStepUpdate,
  onTimeLineFinish,
  renderSectionTitle,
  renderStepBody,
  renderStepTitle,
  stepTitlePropName = 'title',
  accessibilityLabelPropName = 'id',
  stepTitleContainerStyle,
  stepBodyProps = {},
  stepsImages,
  getActiveSectionYPosition,
  containerStyle,
  theme: themeOverrides,
  ref,
  ...accordion
}: Props) {
  const theme = useTheme(themeOverrides);
  const styles = lineStyles(theme);
  const [openSections, setOpenSections] = useState(initialActiveSections);
  const [steps, setSteps] = useState<readonly TimelineStep[]>(() =>
    initialSteps.map((step) => ({ ...step, status: step.status ?? StepStatuses.NEW })),
  );
  const activeY = useRef<number>(undefined);
  const isFirstLayout = useRef(true);

  useImperativeHandle(ref, () => ({
    startTimeLine: () => {
      setOpenSections([0]);
      onStart?.();
    },
  }));

  const createStepHandler = (from: number, to: number, status: StepStatus) => () => {
    const isFinished = to === steps.length && onTimeLineFinish !== undefined;
    if (isFinished) onTimeLineFinish();
    onStepUpdate?.(steps[from], from, status);
    setOpenSections([...openSections.filter((index) => index !== from), ...(isFinished ? [] : [to])]);
    setSteps(steps.map((step, index) => (index === from ? { ...step, status } : step)));
  };

  const lineStyle = ({ status }: TimelineStep, index: number, isActive: boolean) => {
    if (index === steps.length - 1) return styles.last;
    if (isActive) return styles.active;
    return status === StepStatuses.COMPLETED ? styles.completed : styles.ahead;
  };

  return (
    <View style={[{ flex: 1 }, containerStyle]}>
      <Accordion
        {...accordion}
        sections={steps}
        activeSections={openSections}
        style={{ marginBottom: 10 }}
        renderSectionTitle={renderSectionTitle}
        renderSectionContainerStyle={(step, index, isActive) => [styles.section, lineStyle(step, index, isActive)]}
        renderHeader={(step, _, isActive) => (
          <TimelineStepHeader
            title={renderStepTitle?.(step, isActive) ?? String(step[stepTitlePropName] ?? '')}
            testID={String(step[accessibilityLabelPropName] ?? '')}
            isActive={isActive}
            isCompleted={step.status === StepStatuses.COMPLETED}
            titleContainerStyle={stepTitleContainerStyle}
            theme={theme}
          />
        )}
        renderContent={(step, index, isActive) =>
          renderStepBody({
            step,
            index,
            isActive,
            isFinalStep: index === steps.length - 1,
            onNextStep: createStepHandler(index, index + 1, StepStatuses.COMPLETED),
            onSkipStep: createStepHandler(index, index + 1, StepStatuses.SKIPPED),
            onPreviousStep: createStepHandler(index, index - 1, StepStatuses.NEW),
            additionalProps: stepBodyProps,
            stepsImages,
          })
        }
        onSectionContainerLayout={({ nativeEvent }, _, __, isActive) => {
          if (!isActive) return;
          activeY.current = nativeEvent.layout.y;
          TimelineEvents.emit(activeY.current);
          if (isFirstLayout.current) getActiveSectionYPosition?.(activeY.current);
          isFirstLayout.current = false;
        }}
        onAnimationEnd={(_, __, isActive) => {
          TimelineEvents.emit(activeY.current);
          if (isActive) getActiveSectionYPosition?.(activeY.current);
        }}
      />
    </View>
  );
}

const lineStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    section: { marginLeft: 22, paddingHorizontal: 10, borderLeftWidth: 1 },
    active: { borderLeftColor: colors.secondryColor },
    completed: { borderLeftColor: colors.secondryColor, paddingBottom: 40 },
    ahead: { borderLeftColor: colors.borderColor, paddingBottom: 40 },
    last: { borderLeftColor: colors.transparentColor },
  }),
);
