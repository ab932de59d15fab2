import { type ComponentProps, useState } from 'react';
import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Calendar } from '../Frame/lazyLibraries';

type CalendarProps = ComponentProps<typeof Calendar>;

/** Days have the format YYYY-MM-DD. */
interface Props extends Pick<CalendarProps, 'maxDate' | 'onDayPress'> {
  /** Today, the first day that can be selected. */
  currentDate: string;
  selectedDate?: string;
}

const { qlAnotherGrey, qlBlueLagoon, qlMineshaft, qlWhite } = Colors;
const TODAY = {
  customStyles: {
    container: { borderWidth: 1, borderColor: qlBlueLagoon, borderRadius: 20 },
    text: { color: qlMineshaft },
  },
};
const SELECTED = {
  selected: true,
  disableTouchEvent: true,
  customStyles: {
    container: { backgroundColor: qlBlueLagoon, borderRadius: 20 },
    text: { ...Fonts.quorvel.bold, color: qlWhite },
  },
};

const DAY_RADIUS = 20;
const THEME = {
  dayTextColor: qlMineshaft,
  todayTextColor: qlMineshaft,
  textDisabledColor: qlAnotherGrey,
  textDayFontFamily: 'Quorvel Rg',
  weekVerticalMargin: 2,
  'stylesheet.day.basic': {
    base: { width: 2 * DAY_RADIUS, height: 2 * DAY_RADIUS, alignItems: 'center', justifyContent: 'center' },
    selected: { borderRadius: DAY_RADIUS },
  },
  textDayStyle: { marginTop: 0 },
  dotStyle: { height: 0, marginTop: 0 }, // unused, but its space would push the number up
} as CalendarProps['theme'];

const monthOf = (day = '') => day.slice(0, 'YYYY-MM'.length);

export const Calender = ({ currentDate, maxDate, selectedDate, onDayPress }: Props) => {
  const [month, setMonth] = useState(monthOf(currentDate));
  const accessibilityLabel = useAccessibilityLabels().chosen;
  const theme = { ...THEME, textDayFontSize: 16 * useFontSizeFactor(1.4) }; // larger numbers would touch
  return (
    <Calendar
      hideExtraDays
      disableAllTouchEventsForDisabledDays
      current={currentDate}
      minDate={currentDate}
      maxDate={maxDate}
      disableArrowLeft={month <= monthOf(currentDate)}
      disableArrowRight={maxDate !== undefined && month >= monthOf(maxDate)}
      onMonthChange={({ dateString }) => setMonth(monthOf(dateString))}
      markingType="custom"
      markedDates={{
        [currentDate]: TODAY,
        ...(selectedDate && { [selectedDate]: { ...SELECTED, accessibilityLabel } }),
      }}
      onDayPress={onDayPress}
      theme={theme}
    />
  );
};
