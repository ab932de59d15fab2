import { CityTypeahead } from '../../Components/Forms/CityTypeahead';
import { CountyPicker } from '../../Components/Forms/CountyPicker';
import { FieldFault } from '../../Components/Forms/FormInput';
import type { County } from '../../Localisation/counties';
import { flexTexts } from '../../Localisation/flexTexts';
import type { Faults } from './validation';

interface Props {
  form: {
    values: { county: County; city?: string };
    faults: Faults;
    changeCounty: (county?: County) => void;
    change: (field: 'city', value: string) => void;
  };
}

/** County and city of an address. */
export const PlaceFields = ({ form: { values, faults, changeCounty, change } }: Props) => (
  <>
    <CountyPicker label={flexTexts.county} value={values.county} error={faults.county} onValueChange={changeCounty} />
    <FieldFault fault={faults.county} />
    <CityTypeahead
      label={flexTexts.city}
      county={values.county}
      searchString={values.city ?? ''}
      error={faults.city}
      onChangeText={(text) => change('city', text)}
      onSuggestionTap={({ name }) => change('city', name)}
    />
    <FieldFault fault={faults.city} />
  </>
);
