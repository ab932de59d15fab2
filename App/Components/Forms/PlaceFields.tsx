import { CityTypeahead } from './CityTypeahead';
import { CountyPicker } from './CountyPicker';
import { FieldFault } from './FormInput';
import type { AddressForm } from './useAddressForm';

interface Props {
  form: Pick<AddressForm<{ county: { code: string; name: string }; city: string; addressLine: string }>, Needed>;
  /** Their labels. */
  county: string;
  city: string;
}
type Needed = 'values' | 'faults' | 'change' | 'changeCounty';

/** The county, and a city of it. */
export const PlaceFields = ({ form: { values, faults, change, changeCounty }, county, city }: Props) => (
  <>
    <CountyPicker label={county} value={values.county} error={faults.county} onValueChange={changeCounty} />
    <FieldFault fault={faults.county} />
    <CityTypeahead
      label={city}
      county={values.county}
      searchString={values.city}
      error={faults.city}
      onChangeText={(text) => change('city', text)}
      onSuggestionTap={({ name }) => change('city', name)}
    />
    <FieldFault fault={faults.city} />
  </>
);
