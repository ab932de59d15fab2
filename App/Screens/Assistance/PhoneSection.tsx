import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceField } from '../../Components/Forms/ChoiceField';
import { DateField } from '../../Components/Forms/DateField';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { assistanceTexts as texts } from '../../Localisation/assistanceTexts';
import { useAppSelector } from '../../Store/hooks';
import { RequireServiceActions } from '../../Store/requireService';
import { store } from '../../Store/store';
import { Choice, FormSection, Input, type SectionProps } from './fields';

const EARLIEST_PURCHASE = new Date(1900, 0, 1);
const nameOf = (name: string) => name;
const rowOf = (title: string) => ({ title });

export const loadManufacturers = () => store.dispatch(RequireServiceActions.getManufacturersAttempt());

export function PhoneSection(props: SectionProps) {
  const { form } = props;
  const { values, errors } = form;
  const { loading, manufacturers, models } = useAppSelector(({ requireService }) => requireService);
  // Loads the models for a phone that was selected on a previous visit, once the manufacturers have loaded.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `chooseVendor` already loads the models when the user selects a manufacturer
  useLayoutEffect(() => {
    if (manufacturers && values.phoneVendor) form.chooseVendor(values.phoneVendor);
  }, [manufacturers]);
  const isMissing = !manufacturers || (values.phoneVendor !== '' && !models);
  const reload = () => (manufacturers ? form.chooseVendor(values.phoneVendor) : loadManufacturers());

  const getChoiceProps = (field: 'phoneVendor' | 'model') => ({
    label: texts.labels[field],
    value: values[field],
    selectedKey: values[field],
    hasError: Boolean(errors[field]),
    keyOf: nameOf,
    rowOf,
  });
  return (
    <FormSection title={texts.phone}>
      <Choice {...props} field="phoneVendor">
        {manufacturers && (
          <ChoiceField
            {...getChoiceProps('phoneVendor')}
            placeholder={texts.chooseVendor}
            title={texts.chooseVendor}
            items={manufacturers}
            onChoose={form.chooseVendor}
          />
        )}
      </Choice>
      <Choice {...props} field="model">
        {models && (
          <ChoiceField
            {...getChoiceProps('model')}
            placeholder={texts.chooseModel}
            title={texts.chooseModel}
            searchPlaceholder={texts.searchModel}
            items={models}
            onChoose={(model) => form.change('model', model)}
          />
        )}
      </Choice>
      {loading === false && isMissing && (
        <View style={styles.missing}>
          <ErrorCard
            isFrameless
            message={ALERT_ERRORS.alert_all_data_not_loaded}
            retryText={appStrings.COMMON.tryAgainNetwork}
            onRetry={reload}
          />
        </View>
      )}
      <Input {...props} field="imei" keyboardType="numeric" maxLength={15} hint={texts.aboutImei} />
      <Choice {...props} field="formattedPurDate">
        <DateField
          label={texts.labels.formattedPurDate}
          value={values.formattedPurDate}
          hasError={Boolean(errors.formattedPurDate)}
          date={form.purchaseDate}
          minimumDate={EARLIEST_PURCHASE}
          maximumDate={new Date()}
          onChange={form.setDate}
          acceptsInitialDate
        />
      </Choice>
      <Input
        {...props}
        field="invoiceAcquisitionNumber"
        keyboardType="numeric"
        maxLength={20}
        hint={texts.aboutInvoice}
      />
    </FormSection>
  );
}

const styles = StyleSheet.create({ missing: { marginTop: 20 } });
