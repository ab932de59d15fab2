import { formatStorage } from '../../Components/Shop/skuDetails';
import type { Facet, FacetValue } from '../../Store/catalog';

/** Facets that users can filter by. The catalogue has others for its own use. */
const VISIBLE_FACETS = [
  'mfg',
  'price',
  'os',
  'displayTechnology',
  'phoneStorage',
  'phoneColor',
  'ramType',
  'processorType',
];
export const getVisibleFacets = (facets: Facet[]) =>
  facets.filter(({ fieldName }) => VISIBLE_FACETS.includes(fieldName));

/** Returns "200 - 400", "700+", "128GB", or the value itself. */
export function formatFacetValue(
  { fieldName }: Facet,
  { value, minValue = 0, maxValue }: Omit<FacetValue, 'valueKey'>,
) {
  if (fieldName === 'phoneStorage' && value) return formatStorage(value);
  if (fieldName !== 'price') return `${value ?? ''}`;
  return maxValue ? `${minValue} - ${maxValue}` : `${minValue}+`;
}

/** Returns the values that have results. Selected ones stay visible, so that the user can deselect them. */
export const getOfferedValues = ({ values = [] }: Facet) =>
  values.filter(({ quantity = 0, active }) => quantity > 0 || active);

export const getSelectedValues = ({ active, values = [] }: Facet) =>
  active ? values.filter((value) => value.active) : [];

export const toggleFacetValue = (facets: Facet[], facet: Facet, value: FacetValue) =>
  facets.map((other) => {
    if (other !== facet) return other;
    const values = other.values?.map((one) => (one === value ? { ...one, active: !one.active } : one));
    return { ...other, values, active: values?.some(({ active }) => active) };
  });
