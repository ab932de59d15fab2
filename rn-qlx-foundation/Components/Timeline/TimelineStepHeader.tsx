// Used only by the operator's other apps.
import type { ReactNode } from 'react';
import { I18nManager, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Fonts, type Theme } from '../FoundationTheme';
import { QLText } from '../QLText';
import { StepDot } from '../StepDot';

interface Props {
  /** A text key, or a rendered title. */
  title: ReactNode;
  testID: string;
  isActive: boolean;
  isCompleted: boolean;
  titleContainerStyle?: StyleProp<ViewStyle>;
  theme: Theme;
}

export function TimelineStepHeader({ title, testID, isActive, isCompleted, titleContainerStyle, theme }: Props) {
  const { secondryColor, nonCompletedCircle, backgroundColor } = theme.colors;
  return (
    <View style={styles.row}>
      <StepDot
        state={isActive ? 'current' : isCompleted ? 'done' : 'upcoming'}
        color={secondryColor}
        upcomingColor={nonCompletedCircle}
        style={isActive ? { marginLeft: -22, backgroundColor } : styles.dot}
      />
      <View style={[styles.titleBox, titleContainerStyle]}>
        {typeof title === 'string' ? (
          <QLText i18nKey={title} testID={testID} style={[styles.title, isActive && styles.active]} />
        ) : (
          title
        )}
      </View>
    </View>
  );
}

const [start, end] = I18nManager.isRTL ? (['Right', 'Left'] as const) : (['Left', 'Right'] as const);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 24 },
  dot: { marginLeft: -20 },
  titleBox: { flex: 1 },
  title: { fontSize: 18, lineHeight: 18, letterSpacing: 0, [`margin${start}`]: 15, [`margin${end}`]: 5 },
  active: { ...Fonts.type.bold, marginTop: Platform.OS === 'ios' ? 2 : 0 },
});
