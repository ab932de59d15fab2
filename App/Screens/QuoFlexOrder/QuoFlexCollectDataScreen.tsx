import { StyleSheet, View } from 'react-native';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { flexNewCustomerTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { CountyAndCityFields } from '../../Components/Forms/CountyAndCityFields';
import { FormInput } from '../../Components/Forms/FormInput';
import { type FormField, ID_NUMBER_PROPS, ID_SERIES_PROPS } from '../../Components/Forms/getFieldError';
import { useOrderForm } from '../../Components/Forms/useOrderForm';
import { flexTexts } from '../../Localisation/flexTexts';
import { portInTexts as texts } from '../../Localisation/portInTexts';
import { getFlexEmail } from '../../Services/quoFlex';
import { type PersonForm, PREPAID_TO_FLEX, QuoFlexActions } from '../../Store/quoFlex';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { Spacing } from '../../Theme/AppTheme';
import { FormStepLayout } from './FormStepLayout';
import { STEPPER_CONFIG } from './steps';
import { FLEX_FORM } from './validation';

const FIELDS: readonly FormField[] = [
  'firstName',
  'lastName',
  'cnp',
  'idSeries',
  'idNumber',
  'addressLine',
  'county',
  'city',
  'email',
];

const getSavedPerson = (state: RootState): PersonForm => {
  const { personData } = state.quoFlex;
  return { ...personData, city: personData.city ?? '', email: getFlexEmail(state) };
};

/** Asks users who port a number for the data on their identity card. */
export const QuoFlexCollectDataScreen = withPageTracker(function QuoFlexCollectDataScreen() {
  const form = useOrderForm('flexPerson', getSavedPerson, FIELDS, FLEX_FORM);
  const { getInputProps } = form;
  const isLarge = useFontScale() > MAX_ROW_FONT_SCALE;
  const handleContinue = () => {
    const { flowType, selectedFlexOffer } = store.getState().quoFlex;
    const data = form.validate();
    if (data) {
      const navigationScreen = flowType === PREPAID_TO_FLEX ? 'QuoFlexSummaryScreen' : 'QuoFlexDeliveryScreen';
      store.dispatch(
        QuoFlexActions.continueOnBoardingAttempt({ ...data, navigationScreen, boardingFlow: 'PORT_IN_EXPANDED' }),
      );
      store.dispatch(QuoFlexActions.setFlexProps('personData', data));
    }
    flexNewCustomerTagging.onContinuePersonalInfoButtonClick(selectedFlexOffer, flowType);
  };
  return (
    <FormStepLayout
      steps={STEPPER_CONFIG.COLLECT_DATA_SCREEN}
      title={texts.personTitle}
      text={texts.personHelp}
      hasErrors={form.hasErrors}
      onContinue={handleContinue}
    >
      <FormInput {...getInputProps('firstName')} maxLength={50} label={flexTexts.firstName} />
      <FormInput {...getInputProps('lastName')} maxLength={50} label={flexTexts.lastName} />
      <FormInput {...getInputProps('cnp')} maxLength={13} label={texts.cnp} keyboardType="numeric" />
      <View style={!isLarge && styles.card}>
        <View style={!isLarge && styles.series}>
          <FormInput {...getInputProps('idSeries')} {...ID_SERIES_PROPS} label={texts.idSeries} />
        </View>
        <View style={!isLarge && styles.number}>
          <FormInput {...getInputProps('idNumber')} {...ID_NUMBER_PROPS} label={texts.idNumber} />
        </View>
      </View>
      <FormInput {...getInputProps('addressLine')} maxLength={200} label={texts.address} />
      <CountyAndCityFields form={form} countyLabel={flexTexts.county} cityLabel={flexTexts.city} />
      <FormInput {...getInputProps('email')} maxLength={150} label={flexTexts.email} keyboardType="email-address" />
    </FormStepLayout>
  );
}, 'QuoFlexCollectDataScreen');

const MAX_ROW_FONT_SCALE = 1.3;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: Spacing.tiles },
  series: { flex: 5 }, // just enough for its label with large text
  number: { flex: 7 },
});
