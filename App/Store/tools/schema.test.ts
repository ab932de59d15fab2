import { boolean, date, record } from './schema';

test('accepts switches that are text, and converts milliseconds to Romanian time', () => {
  const schema = record({ isOn: boolean, isOff: boolean, start: date, end: date });
  const values = { isOn: 'true', isOff: 'false', start: Date.UTC(2026, 11, 31, 22), end: '2027-01-31' };
  expect(schema(values, 'offer')).toEqual({
    isOn: true,
    isOff: false,
    start: '2027-01-01T00:00:00',
    end: '2027-01-31',
  });
  expect(() => date(20261231, 'a day')).toThrow();
});
