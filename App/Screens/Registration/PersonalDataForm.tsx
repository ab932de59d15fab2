import { useState } from 'react';
import { View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CityTypeahead } from '../../Components/Forms/CityTypeahead';
import { CountyPicker } from '../../Components/Forms/CountyPicker';
import { DateField } from '../../Components/Forms/DateField';
import { readFirstError } from '../../Components/Forms/formErrors';
import { trimTexts } from '../../Components/Forms/trimTexts';
import type { useScrollToField } from '../../Components/Forms/useScrollToField';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { PaymentStatusNote } from '../../Components/Notices/PaymentStatusNote';
import { parseDate } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegActions, PrepaidRegSelectors, registrationKey } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { CountryPickerField } from './CountryPickerField';
import { FieldMessage, FormField } from './FormField';
import { formatDateLineFormat, formatDateSlashFormat } from './formatDate';
import { PhotoField } from './PhotoField';
import {
  type DocumentInfo,
  type Errors,
  type Field,
  findUnreadFields,
  hasAddress,
  hasBackSide,
  isPassport,
  type PersonalData,
  toPersonalData,
  toRegistrationForm,
  validateField,
  validatePersonalData,
} from './personalData';

const EARLIEST_BIRTH = new Date(1900, 0, 1);

type TextFieldName = { [Name in Field]: PersonalData[Name] extends string ? Name : never }[Field];

interface Props extends Pick<ReturnType<typeof useScrollToField<Field>>, 'getFieldRef' | 'scrollToField'> {
  documentInfo: DocumentInfo;
}

/**
 * Personal data, either recognised from a document or entered by hand. The fields depend on the document and the person
 * type.
 */
export function PersonalDataForm({ documentInfo, getFieldRef, scrollToField }: Props) {
  const texts = useRegistrationLocaleTexts();
  const isBusy = useAppSelector(({ prepaidReg }) => prepaidReg.loading || prepaidReg.isRegistering);
  const [data, setData] = useState(() =>
    trimTexts(toPersonalData(PrepaidRegSelectors.selectUserData(store.getState()))),
  );
  const [errors, setErrors] = useState<Errors>({});
  const { isEditable } = documentInfo;
  const [unreadFields] = useState(() => findUnreadFields(data, documentInfo));
  const canEdit = (field: Field) => isEditable || unreadFields.includes(field);
  const paymentKey = registrationKey(data.firstname, data.lastname, useAppSelector(PrepaidRegSelectors.selectMsisdn));

  const updateData = (changes: Partial<PersonalData>, checkedFields = Object.keys(changes) as Field[]) => {
    const next = { ...data, ...changes };
    setData(next);
    setErrors({
      ...errors,
      ...Object.fromEntries(checkedFields.map((field) => [field, validateField(field, next, documentInfo)])),
    });
  };
  const confirm = () => {
    const sentData = trimTexts(data);
    const newErrors = validatePersonalData(sentData, documentInfo);
    setErrors(newErrors);
    const [invalidField] = Object.keys(newErrors) as Field[];
    if (invalidField) {
      scrollToField(invalidField);
      readFirstError();
    } else store.dispatch(PrepaidRegActions.finishRegistrationAttempt(toRegistrationForm(sentData, documentInfo)));
  };

  const renderField = (name: TextFieldName, label: string, inputProps = {}) => (
    <View ref={getFieldRef(name)}>
      <FormField
        label={label}
        value={data[name]}
        error={errors[name]}
        disabled={!canEdit(name)}
        onChangeText={(text) => updateData({ [name]: text })}
        {...inputProps}
      />
    </View>
  );
  const birthday = data.formattedDob ? parseDate(data.formattedDob) : undefined;
  const dayOfBirth = birthday && formatDateSlashFormat(birthday);
  const renderReadOnly = (label: string, value?: string) => <FormField label={label} value={value ?? ''} disabled />;

  const renderAddress = () => (
    <>
      {renderField('address', texts.address.field.label, { autoComplete: 'street-address', multiline: true })}
      <View ref={getFieldRef('county')}>
        {canEdit('county') ? (
          <CountyPicker
            isTranslated
            label={texts.prepaid_screen_county_input_label}
            value={data.county}
            error={errors.county}
            onValueChange={(county) =>
              updateData(county.code === data.county?.code || !canEdit('city') ? { county } : { county, city: '' }, [
                'county',
              ])
            }
          />
        ) : (
          renderReadOnly(texts.prepaid_screen_county_input_label, data.county?.name)
        )}
        <FieldMessage error={errors.county} />
      </View>
      {canEdit('city') ? (
        <View ref={getFieldRef('city')}>
          <CityTypeahead
            isTranslated
            label={texts.prepaid_screen_city_input_label}
            county={data.county}
            searchString={data.city}
            error={errors.city}
            onSuggestionTap={({ name }) => updateData({ city: name })}
            onChangeText={(city) => updateData({ city })}
          />
          <FieldMessage error={errors.city} />
        </View>
      ) : (
        renderField('city', texts.prepaid_screen_city_input_label)
      )}
    </>
  );

  const renderPassport = () => (
    <>
      {renderField('idSeries', texts.prepaid_screen_series_input_label, {
        autoCorrect: false,
        autoCapitalize: 'characters',
      })}
      <View ref={getFieldRef('formattedDob')}>
        {canEdit('formattedDob') ? (
          <DateField
            label={texts.prepaid_screen_dob_input_label}
            value={dayOfBirth}
            hasError={errors.formattedDob !== undefined}
            date={birthday ?? new Date()}
            minimumDate={EARLIEST_BIRTH}
            maximumDate={new Date()}
            confirm={texts.prepaid_screen_confirm_cta}
            onChange={(date) => updateData({ formattedDob: formatDateLineFormat(date) })}
          />
        ) : (
          renderReadOnly(texts.prepaid_screen_dob_input_label, dayOfBirth)
        )}
        <FieldMessage error={errors.formattedDob} />
      </View>
      <View ref={getFieldRef('issuerCountry')}>
        {canEdit('issuerCountry') ? (
          <CountryPickerField
            value={data.issuerCountry}
            error={errors.issuerCountry !== undefined}
            onValueChange={(issuerCountry) => updateData({ issuerCountry })}
          />
        ) : (
          renderReadOnly(texts.prepaid_screen_issuer_country_input_label, data.issuerCountry?.name)
        )}
        <FieldMessage error={errors.issuerCountry} />
      </View>
    </>
  );

  return (
    <>
      {renderField('lastname', texts.prepaid_screen_surname_input_label, { autoComplete: 'family-name' })}
      {renderField('firstname', texts.prepaid_screen_firstname_input_label, { autoComplete: 'given-name' })}
      {isPassport(documentInfo)
        ? renderPassport()
        : renderField('cnp', texts.prepaid_screen_cnp_input_label, { keyboardType: 'numeric' })}
      {hasAddress(documentInfo) && renderAddress()}
      <FormField
        label={
          documentInfo.personType === 'CS'
            ? texts.address.field.labelSimple
            : texts.prepaid_screen_additional_address_input_label
        }
        value={data.additionalAddress}
        onChangeText={(additionalAddress) => setData({ ...data, additionalAddress })}
      />
      {isEditable && (
        <>
          <PhotoField
            text={texts.prepaid_screen_upload_document_cta}
            photo={data.fileName}
            onChange={(fileName) => updateData({ fileName })}
          />
          {hasBackSide(documentInfo) && data.fileName && (
            <>
              <PhotoField
                text={texts.prepaid_screen_upload_document_cta_back}
                photo={data.fileNameBack}
                onChange={(fileNameBack) => updateData({ fileNameBack })}
              />
              <FieldMessage error={errors.fileNameBack} />
            </>
          )}
        </>
      )}
      <PaymentStatusNote paymentKey={paymentKey} texts={texts.lastRegistration} marginTop={20} />
      {(!isEditable || data.fileName) && (
        <ActionButton
          text={texts.prepaid_screen_personal_data_cta}
          loading={isBusy}
          loadingText={texts.is_loading}
          onPress={confirm}
        />
      )}
    </>
  );
}
