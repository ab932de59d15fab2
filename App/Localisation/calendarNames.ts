import { MONTHS } from 'rn-qlx-foundation/Components/dates';

export const CALENDAR_NAMES = {
  monthNames: MONTHS,
  monthNamesShort: 'Ian. Feb. Mar. Apr. Mai Iunie Iulie Aug. Sept. Oct. Noiem. Dec.'.split(' '),
  dayNames: 'duminică luni marți miercuri joi vineri sâmbătă'.split(' '),
  dayNamesShort: 'Dum. Lun. Mar. Mier. Joi Vin. sâm.'.split(' '),
  today: 'astăzi',
};
