// Not from the package's root, which brings 100 KB more.
import Calendar from 'react-native-calendars/src/calendar';
import LocaleConfig from 'xdate'; // what the package exports as LocaleConfig
import { CALENDAR_NAMES } from '../../Localisation/calendarNames';

LocaleConfig.locales.ro = CALENDAR_NAMES;
LocaleConfig.defaultLocale = 'ro';

export { Calendar };
