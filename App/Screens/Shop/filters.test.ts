import type { Facet } from '../../Store/catalog';
import { formatFacetValue, getOfferedValues, getSelectedValues, toggleFacetValue } from './filters';

const maker: Facet = {
  fieldName: 'mfg',
  active: true,
  values: [
    { valueKey: 'Zefir', value: 'Zefir', quantity: 0, active: true },
    { valueKey: 'Kaleo', value: 'Kaleo', quantity: 3, active: false },
    { valueKey: 'Orvia', value: 'Orvia', quantity: 0, active: false },
  ],
};
const os: Facet = { fieldName: 'os', active: false, values: [] };
const names = (values: { value?: string | number }[]) => values.map(({ value }) => value);

test('activates a facet while one of its values is selected', () => {
  const [zefir, kaleo] = maker.values ?? [];
  const [makerFacet, osFacet] = toggleFacetValue([maker, os], maker, kaleo);
  expect(names(getSelectedValues(makerFacet))).toEqual(['Zefir', 'Kaleo']);
  expect(osFacet).toBe(os);
  expect(toggleFacetValue([maker], maker, zefir)[0]).toMatchObject({ active: false });
});

test('hides values without results, unless they are selected', () => {
  expect(names(getOfferedValues(maker))).toEqual(['Zefir', 'Kaleo']);
});

test.each([
  ['price', { minValue: 0, maxValue: 200 }, '0 - 200'],
  ['price', { maxValue: 200 }, '0 - 200'],
  ['price', { minValue: 700 }, '700+'],
  ['phoneStorage', { value: '1' }, '1TB'],
  ['phoneStorage', { value: 128 }, '128GB'],
  ['ramType', { value: '8 GB' }, '8 GB'],
])('formats a value of %s: %j', (fieldName, value, name) => expect(formatFacetValue({ fieldName }, value)).toBe(name));
