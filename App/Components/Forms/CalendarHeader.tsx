import { StyleSheet, Text, View } from 'react-native';
import type { CalendarHeaderProps } from 'react-native-calendars/src/calendar/header';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { CALENDAR_NAMES } from '../../Localisation/calendarNames';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { IconButton } from '../Controls/IconButton';

const { dayNamesShort, monthNames } = CALENDAR_NAMES;

/** The month between its arrows, and the names of its days: the calendar's own is one slider for a screen reader. */
export function CalendarHeader({ month, addMonth, firstDay = 0 }: CalendarHeaderProps) {
  const arrow = (by: 1 | -1) => (
    <IconButton label={by > 0 ? SPOKEN.nextMonth : SPOKEN.previousMonth} onPress={() => addMonth?.(by)}>
      <LineGlyph name={by > 0 ? 'arrow-right' : 'arrow-left'} color={Colors.qlMineshaft} />
    </IconButton>
  );
  return (
    <View>
      <View style={styles.row}>
        {arrow(-1)}
        <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.month}>
          {month && `${monthNames[month.getMonth()]} ${month.getFullYear()}`}
        </Text>
        {arrow(1)}
      </View>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.row}>
        {dayNamesShort.map((_, position) => (
          <Text key={dayNamesShort[position]} maxFontSizeMultiplier={1.2} style={styles.day}>
            {dayNamesShort[(position + firstDay) % 7]}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  month: { ...Fonts.quorvel.bold, fontSize: 18, color: Colors.qlMineshaft },
  day: {
    ...Fonts.quorvel.regular,
    flex: 1,
    marginVertical: 16,
    textAlign: 'center',
    fontSize: 13,
    color: Colors.qlSteel,
  },
});
