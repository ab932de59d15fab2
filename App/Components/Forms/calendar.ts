// Not imported from the package's root, which adds 100 KB.
import { type ComponentProps, createElement } from 'react';
import MonthCalendar from 'react-native-calendars/src/calendar';
import LocaleConfig from 'xdate'; // the package re-exports it under this name
import { CALENDAR_NAMES } from '../../Localisation/calendarNames';
import { getRomanianDate } from '../../Localisation/dates';
import { CalendarHeader } from './CalendarHeader';

LocaleConfig.locales.ro = CALENDAR_NAMES;
LocaleConfig.defaultLocale = 'ro';
LocaleConfig.today = () => new LocaleConfig(getRomanianDate()); // can always be selected

type Props = ComponentProps<typeof MonthCalendar>;

export const Calendar = (props: Props) =>
  createElement(MonthCalendar, { firstDay: 1, customHeader: CalendarHeader, ...props });
