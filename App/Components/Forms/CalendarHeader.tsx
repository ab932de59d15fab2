import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { CALENDAR_NAMES } from '../../Localisation/calendarNames';
import { typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { CompactText } from '../Controls/CompactText';
import { IconButton } from '../Controls/IconButton';

interface Props {
  month: { toString: (pattern: string) => string };
  addMonth: (count: number) => void;
  disableArrowLeft?: boolean;
  disableArrowRight?: boolean;
}

/** Replaces the library's header, whose arrows screen readers can't reach. */
export const CalendarHeader = ({ month, addMonth, disableArrowLeft, disableArrowRight }: Props) => (
  <>
    <View style={styles.header}>
      <IconButton
        label={useAccessibilityLabels().previousMonth}
        disabled={disableArrowLeft}
        onPress={() => addMonth(-1)}
        style={disableArrowLeft && styles.pale}
      >
        <Image source={Images.rightArrow} style={[styles.arrow, styles.back]} />
      </IconButton>
      <CompactText accessibilityRole="header" style={typography.subheading}>
        {month.toString('MMMM yyyy')}
      </CompactText>
      <IconButton
        label={useAccessibilityLabels().nextMonth}
        disabled={disableArrowRight}
        onPress={() => addMonth(1)}
        style={disableArrowRight && styles.pale}
      >
        <Image source={Images.rightArrow} style={styles.arrow} />
      </IconButton>
    </View>
    <View style={styles.week} aria-hidden>
      {FROM_MONDAY.map((day) => (
        <DayName key={day} name={day} />
      ))}
    </View>
  </>
);

/** Grows only a little with the system font, because seven names must fit next to each other. */
const DayName = ({ name }: { name: string }) => (
  <Text style={[styles.day, { fontSize: typography.caption.fontSize * useFontSizeFactor(1.2) }]}>{name}</Text>
);

const [sunday, ...weekdays] = CALENDAR_NAMES.dayNamesShort;
const FROM_MONDAY = [...weekdays, sunday];

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  arrow: { width: 24, height: 24 },
  pale: { opacity: 0.2 },
  back: { transform: [{ rotate: '180deg' }] },
  week: { flexDirection: 'row', marginVertical: 8 },
  day: { ...typography.caption, flex: 1, textAlign: 'center' },
});
