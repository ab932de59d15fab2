import { CityTypeahead } from '../../Components/Forms/CityTypeahead';
import { CountyPicker } from '../../Components/Forms/CountyPicker';
import { PHONE_LENGTH } from '../../Customer/msisdn';
import { assistanceTexts as texts } from '../../Localisation/assistanceTexts';
import { Choice, FormSection, Input, type SectionProps } from './fields';

export function CustomerSection(props: SectionProps) {
  const { form } = props;
  const { values, errors } = form;
  return (
    <FormSection title={texts.customer}>
      <Input {...props} field="name" maxLength={35} />
      <Input {...props} field="email" keyboardType="email-address" maxLength={50} />
      <Input {...props} field="phone" keyboardType="numeric" maxLength={PHONE_LENGTH} />
      <Choice {...props} field="county">
        <CountyPicker
          simpleMode
          label={texts.labels.county}
          value={values.county}
          error={errors.county}
          onValueChange={form.changeCounty}
        />
      </Choice>
      <Choice {...props} field="city">
        <CityTypeahead
          label={texts.labels.city}
          county={values.county}
          searchString={values.city}
          error={errors.city}
          onSuggestionTap={({ name }) => form.change('city', name)}
          onChangeText={(city) => form.change('city', city)}
        />
      </Choice>
      <Input {...props} field="zipCode" keyboardType="numeric" maxLength={10} />
      <Input {...props} field="streetName" maxLength={100} />
      <Input {...props} field="streetNumber" maxLength={10} />
      <Input {...props} field="restOfAddress" maxLength={100} />
    </FormSection>
  );
}
