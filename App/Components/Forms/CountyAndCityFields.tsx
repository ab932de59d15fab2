import { CityTypeahead } from './CityTypeahead';
import { CountyPicker } from './CountyPicker';
import { FieldErrorMessage } from './FormInput';
import type { AddressForm } from './useAddressForm';

interface Props {
  form: Pick<AddressForm<{ county: { code: string; name: string }; city: string; addressLine: string }>, FormMember>;
  countyLabel: string;
  cityLabel: string;
}
type FormMember = 'values' | 'errors' | 'change' | 'changeCounty';

export const CountyAndCityFields = ({
  form: { values, errors, change, changeCounty },
  countyLabel,
  cityLabel,
}: Props) => (
  <>
    <CountyPicker label={countyLabel} value={values.county} error={errors.county} onValueChange={changeCounty} />
    <FieldErrorMessage error={errors.county} />
    <CityTypeahead
      label={cityLabel}
      county={values.county}
      searchString={values.city}
      error={errors.city}
      onChangeText={(text) => change('city', text)}
      onSuggestionTap={({ name }) => change('city', name)}
    />
    <FieldErrorMessage error={errors.city} />
  </>
);
