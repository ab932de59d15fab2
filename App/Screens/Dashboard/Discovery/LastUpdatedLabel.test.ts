import { formatLastUpdated } from './LastUpdatedLabel';

test.each([
  ['2027-01-05T14:04:01', 'Actualizat acum'],
  ['2027-01-05T14:09:00', 'Actualizat acum'], // the phone's clock was set back
  ['2027-01-05T14:04:00', 'Actualizat acum un minut'],
  ['2027-01-05T13:51:00', 'Actualizat acum 14 minute'],
  ['2027-01-05T13:50:00', 'Actualizat: 01:50 pm'],
  ['2027-01-05T00:10:00', 'Actualizat: 12:10 am'],
  ['2027-01-04T20:00:00', 'Actualizat: 4 ianuarie 08:00 pm'],
  ['2026-12-30T12:00:00', 'Actualizat: 30 decembrie 12:00 pm'],
])('formats %s, on 5 January at 14:05, as "%s"', (time, text) => {
  expect(formatLastUpdated(new Date(time), new Date('2027-01-05T14:05:00'))).toBe(text);
});
