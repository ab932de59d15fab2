import { Image } from 'expo-image';
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CALENDAR_NAMES } from '../../Localisation/calendarNames';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { IconButton } from '../Controls/IconButton';
import { Calendar } from '../Frame/heavy';

type CalendarProps = ComponentProps<typeof Calendar>;

/** Days are texts of the form YYYY-MM-DD. */
interface Props extends Pick<CalendarProps, 'maxDate' | 'onDayPress'> {
  /** Today: the first day that can be chosen. */
  currentDate: string;
  selectedDate?: string;
}

const { qlAnotherGrey, qlBlueLagoon, qlMineshaft } = Colors;
const TODAY = {
  customStyles: {
    container: { borderWidth: 1, borderColor: qlBlueLagoon, borderRadius: 20 },
    text: { color: qlMineshaft },
  },
};
const CHOSEN = {
  selected: true,
  disableTouchEvent: true,
  accessibilityLabel: SPOKEN.chosen,
  customStyles: {
    container: { backgroundColor: qlBlueLagoon, borderRadius: 20 },
    text: { color: '#fff', fontWeight: 'bold' as const },
  },
};

const ROUND = 20;
const THEME = {
  dayTextColor: qlMineshaft,
  todayTextColor: qlMineshaft,
  textDisabledColor: qlAnotherGrey,
  textDayFontFamily: 'Quorvel Rg',
  textDayFontSize: 16,
  weekVerticalMargin: 2,
  'stylesheet.day.basic': {
    base: { width: 2 * ROUND, height: 2 * ROUND, alignItems: 'center', justifyContent: 'center' },
    selected: { borderRadius: ROUND },
  },
  textDayStyle: { marginTop: 0 },
} as CalendarProps['theme'];

/** A month in which a day is chosen. */
export const Calender = ({ currentDate, maxDate, selectedDate, onDayPress }: Props) => (
  <Calendar
    firstDay={1}
    hideExtraDays
    current={currentDate}
    minDate={currentDate}
    maxDate={maxDate}
    markingType="custom"
    markedDates={{
      [currentDate]: TODAY,
      ...(selectedDate && { [selectedDate]: CHOSEN }),
    }}
    onDayPress={onDayPress}
    customHeader={Header}
    theme={THEME}
  />
);

interface HeaderProps {
  month: { toString: (pattern: string) => string };
  addMonth: (count: number) => void;
}

/** The library's own is one slider to a screen reader, which never reaches its arrows. */
const Header = ({ month, addMonth }: HeaderProps) => (
  <>
    <View style={styles.header}>
      <IconButton label={SPOKEN.previousMonth} onPress={() => addMonth(-1)}>
        <Image source={Images.rightArrow} style={[styles.arrow, styles.back]} />
      </IconButton>
      <Text accessibilityRole="header" style={typography.subheading}>
        {month.toString('MMMM yyyy')}
      </Text>
      <IconButton label={SPOKEN.nextMonth} onPress={() => addMonth(1)}>
        <Image source={Images.rightArrow} style={styles.arrow} />
      </IconButton>
    </View>
    <View style={styles.week} aria-hidden>
      {FROM_MONDAY.map((day) => (
        <Text key={day} maxFontSizeMultiplier={1.2} style={styles.day}>
          {day}
        </Text>
      ))}
    </View>
  </>
);

const [sunday, ...weekdays] = CALENDAR_NAMES.dayNamesShort;
const FROM_MONDAY = [...weekdays, sunday];

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  arrow: { width: 24, height: 24 },
  back: { transform: [{ rotate: '180deg' }] },
  week: { flexDirection: 'row', marginVertical: 8 },
  day: { ...typography.caption, flex: 1, textAlign: 'center' },
});
