import { CityTypeahead } from './CityTypeahead';
import { CountyPicker } from './CountyPicker';
import { FieldErrorMessage } from './FormInput';
import type { AddressForm } from './useAddressForm';

interface Props {
  form: Pick<AddressForm<{ county: { code: string; name: string }; city: string; addressLine: string }>, FormMember>;
  /** Their labels. */
  countyLabel: string;
  cityLabel: string;
}
type FormMember = 'values' | 'faults' | 'change' | 'changeCounty';

/** The county, and a city of it. */
export const CountyAndCityFields = ({
  form: { values, faults, change, changeCounty },
  countyLabel,
  cityLabel,
}: Props) => (
  <>
    <CountyPicker label={countyLabel} value={values.county} error={faults.county} onValueChange={changeCounty} />
    <FieldErrorMessage fault={faults.county} />
    <CityTypeahead
      label={cityLabel}
      county={values.county}
      searchString={values.city}
      error={faults.city}
      onChangeText={(text) => change('city', text)}
      onSuggestionTap={({ name }) => change('city', name)}
    />
    <FieldErrorMessage fault={faults.city} />
  </>
);
