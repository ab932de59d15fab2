import { StyleSheet, Text, View } from 'react-native';
import { StepDot } from 'rn-qlx-foundation/Components/StepDot';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { flexTexts } from '../../Localisation/flexTexts';
import { Colors, Fonts } from '../../Theme/AppTheme';
import type { Step } from './steps';

const STATES = ['done', 'current', 'upcoming'] as const;

export function FlexCheckoutStepper({ screens }: { screens: readonly Step[] }) {
  const fontSize = 16 * useFontSizeFactor(1.05); // because five titles share a row
  const currentIndex = screens.findIndex(({ status }) => status === 1);
  return (
    <View
      accessible
      accessibilityRole="header"
      accessibilityLabel={flexTexts.step(currentIndex + 1, screens.length, screens[currentIndex]?.title)}
      style={styles.band}
    >
      {screens.map(({ title, status }, index) => {
        const isLast = index === screens.length - 1;
        return (
          <View key={title} style={isLast ? styles.last : styles.step}>
            {!isLast && <View style={[styles.line, status === 0 && styles.done]} />}
            <View style={styles.dot}>
              <StepDot state={STATES[status]} color={Colors.qlRed} upcomingColor={Colors.qlIron} style={styles.mark} />
            </View>
            <Text numberOfLines={1} style={[styles.title, { fontSize }, status === 1 && styles.current]}>
              {title}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const RING = 24;
const TITLE = 68;

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    paddingTop: 18,
    paddingHorizontal: 40,
    paddingBottom: 5,
    backgroundColor: Colors.qlWhite,
  },
  step: { flex: 1 },
  last: { width: 0 },
  line: { position: 'absolute', top: RING / 2, left: 0, right: 0, height: 1, backgroundColor: Colors.qlIron },
  done: { backgroundColor: Colors.qlRed },
  dot: { width: RING, height: RING, marginLeft: -RING / 2, alignItems: 'center', justifyContent: 'center' },
  mark: { backgroundColor: Colors.qlWhite },
  title: {
    ...Fonts.quorvel.regular,
    width: TITLE,
    maxWidth: TITLE, // the last title is wider than its step
    marginLeft: -TITLE / 2,
    marginTop: 4,
    textAlign: 'center',
    color: Colors.qlSteel,
  },
  current: { ...Fonts.quorvel.bold, color: Colors.qlMineshaft },
});
