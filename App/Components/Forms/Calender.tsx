import type { ComponentProps } from 'react';
import { SPOKEN } from '../../Localisation/spoken';
import { Colors } from '../../Theme/AppTheme';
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
  dayTextColor: qlMineshaft,
  todayTextColor: qlMineshaft,
  textDisabledColor: qlAnotherGrey,
  textDayFontFamily: 'Quorvel Rg',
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
    theme={THEME}
  />
);
