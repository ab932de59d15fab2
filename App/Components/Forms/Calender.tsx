import { Image } from 'expo-image';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { Calendar } from '../Frame/heavy';

type CalendarProps = ComponentProps<typeof Calendar>;

/** Days are texts of the form YYYY-MM-DD. */
interface Props extends Pick<CalendarProps, 'maxDate' | 'onDayPress'> {
  /** Today: the first day that can be chosen. */
  currentDate: string;
  selectedDate?: string;
}

const { qlAnotherGrey, qlBlueLagoon, qlMineshaft, qlSteel } = Colors;
const TODAY = {
  customStyles: {
    container: { borderWidth: 1, borderColor: qlBlueLagoon },
    text: { color: qlMineshaft },
  },
};
const CHOSEN = {
  selected: true,
  disableTouchEvent: true,
  accessibilityLabel: SPOKEN.chosen,
  customStyles: {
    container: { backgroundColor: qlBlueLagoon },
    text: { color: '#fff', fontWeight: 'bold' as const },
  },
};

const THEME: CalendarProps['theme'] = {
  monthTextColor: qlMineshaft,
  dayTextColor: qlMineshaft,
  todayTextColor: qlMineshaft,
  textDisabledColor: qlAnotherGrey,
  textSectionTitleColor: qlSteel,
  textMonthFontSize: 18,
  textMonthFontFamily: 'QuorvelRg-Bold',
  textDayFontFamily: 'Quorvel Rg',
  textDayHeaderFontFamily: 'Quorvel Rg',
};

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
    renderArrow={(direction) => (
      <Image source={Images.rightArrow} style={[styles.arrow, direction === 'left' && styles.back]} />
    )}
    theme={THEME}
  />
);

const styles = StyleSheet.create({
  arrow: { width: 24, height: 24 },
  back: { transform: [{ rotate: '180deg' }] },
});
