import { boolean, date, record } from './schema';

test('accepts switches that are text, and dates in milliseconds', () => {
  const schema = record({ isOn: boolean, isOff: boolean, start: date, end: date });
  const values = { isOn: 'true', isOff: 'false', start: Date.UTC(2026, 11, 31), end: '2027-01-31' };
  expect(schema(values, 'offer')).toEqual({
    isOn: true,
    isOff: false,
    start: '2026-12-31T00:00:00.000Z',
    end: '2027-01-31',
  });
});
