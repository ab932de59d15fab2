import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Heading } from '../../Components/Controls/Heading';
import { Touchable } from '../../Components/Controls/Touchable';
import { changeYourNumberTexts as texts } from '../../Localisation/changeYourNumberTexts';
import { ChangeYourNumberActions, formatOfferedNumber, type OfferedNumber } from '../../Store/changeYourNumber';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

export function NumberChips({ numbers }: { numbers: OfferedNumber[] }) {
  const selectedMsisdn = useAppSelector(({ changeYourNumber }) => changeYourNumber.selectedNumber?.msisdnLocked);
  return (
    <>
      <View style={styles.line} />
      <Heading>{texts.choose}</Heading>
      {numbers.length === 0 && <Text style={typography.body}>{texts.noNumbers}</Text>}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.chips}
      >
        {numbers.map((number) => (
          <Touchable
            key={number.msisdnLocked}
            accessibilityRole="radio"
            aria-checked={number.msisdnLocked === selectedMsisdn}
            onPress={() => store.dispatch(ChangeYourNumberActions.selectNumber(number))}
            style={[styles.chip, number.msisdnLocked === selectedMsisdn && styles.chosen]}
          >
            <Text style={typography.body}>{formatOfferedNumber(number)}</Text>
          </Touchable>
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  line: { height: 1, backgroundColor: Colors.qlBorder },
  // Lets the chips scroll to the edge of the screen.
  scroll: { flexGrow: 0, marginHorizontal: -Spacing.screen },
  chips: { gap: 8, paddingHorizontal: Spacing.screen },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: Spacing.box,
    borderWidth: 2,
    borderRadius: 22,
    borderColor: Colors.qlBorder,
  },
  chosen: { borderColor: Colors.qlBlueLagoon },
});
