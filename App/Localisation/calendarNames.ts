import { MONTHS } from 'rn-qlx-foundation/Components/dates';
import { capitalize } from './dates';

export const CALENDAR_NAMES = {
  monthNames: MONTHS.map(capitalize),
  monthNamesShort: 'Ian Feb Mar Apr Mai Iun Iul Aug Sep Oct Noi Dec'.split(' '),
  dayNames: 'Duminica Luni Marti Miercuri Joi Vineri Sambata'.split(' '),
  dayNamesShort: 'Du Lu Ma Mie Jo Vi Sâ'.split(' '),
  today: 'Astazi',
};
