import { StyleSheet, Text, View } from 'react-native';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Colors, Fonts, typography } from '../../Theme/AppTheme';

interface Props {
  /** Index of the current step. Earlier steps are done. */
  current: number;
  /** Whether the current step is done as well. */
  isComplete?: boolean;
}

export function RegistrationTimeline({ current, isComplete }: Props) {
  const texts = useRegistrationLocaleTexts();
  const steps = [
    texts.prepaid_screen_timeline_step1,
    texts.prepaid_screen_timeline_step2,
    texts.prepaid_screen_timeline_step3,
  ];
  return (
    <View role="list">
      {steps.map((name, position) => {
        const isCurrent = position === current;
        const isDone = position < current || isComplete;
        return (
          <View
            key={name}
            role="listitem"
            accessible
            aria-current={isCurrent ? 'step' : undefined}
            accessibilityState={{ selected: isCurrent }} // phones ignore `aria-current`
            style={styles.step}
          >
            {position < steps.length - 1 && <View style={[styles.line, isDone && styles.reached]} />}
            <View style={[styles.ring, isCurrent && styles.currentRing]}>
              <View style={[styles.dot, (isDone || isCurrent) && styles.reached]} />
            </View>
            <Text style={[styles.name, isDone && styles.doneName, isCurrent && styles.currentName]}>{name}</Text>
          </View>
        );
      })}
    </View>
  );
}

const RING = 20;

const styles = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingBottom: 20 },
  line: {
    position: 'absolute',
    left: RING / 2 - 1,
    top: RING / 2,
    bottom: -RING / 2,
    width: 2,
    backgroundColor: Colors.qlIron,
  },
  ring: {
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
  },
  currentRing: { borderColor: Colors.qlRed, backgroundColor: Colors.qlWhite },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: Colors.qlIron },
  reached: { backgroundColor: Colors.qlRed },
  name: { ...typography.body, flex: 1, lineHeight: RING, color: Colors.qlSteel },
  doneName: { color: Colors.qlMineshaft },
  currentName: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
});
