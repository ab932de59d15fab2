export const CALENDAR_NAMES = {
  monthNames: 'ianuarie februarie martie aprilie mai iunie iulie august septembrie octombrie noiembrie decembrie'.split(
    ' ',
  ),
  monthNamesShort: 'Ian. Feb. Mar. Apr. Mai Iunie Iulie Aug. Sept. Oct. Noiem. Dec.'.split(' '),
  dayNames: 'duminică luni marți miercuri joi vineri sâmbătă'.split(' '),
  dayNamesShort: 'Dum. Lun. Mar. Mier. Joi Vin. sâm.'.split(' '),
  today: 'astăzi',
};
