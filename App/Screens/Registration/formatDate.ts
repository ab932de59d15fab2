import { formatDate } from '../../Localisation/dates';

export const formatDateSlashFormat = (date: Date) => formatDate(date, 'DD/MM/YYYY');

/** Format of the back end. Uses local time, because midnight in Romania is still the previous day in UTC. */
export const formatDateLineFormat = (date: Date) => formatDate(date, 'YYYY-MM-DD');
